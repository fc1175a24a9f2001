namespace Grimhold.Engine;

/// A moment on a curve: the time in percent of the clip, how the value gets there, and the value.
readonly record struct ClipKey(float At, char Way, float Value)
{
    public const string Ways = ":><=|";
}

/// How one change of one part runs through a clip.
sealed class ClipCurve(string part, ClipChange change, ClipKey[] keys)
{
    public readonly string Part = part;
    public readonly ClipChange Change = change;

    /// at: 0 to 100. A loop goes on from its last key to its first.
    public float Value(float at, bool loop)
    {
        int next = Array.FindIndex(keys, k => k.At > at);
        if (!loop && next == 0) return keys[0].Value;
        if (!loop && next < 0) return keys[^1].Value;
        int to = next < 0 ? keys.Length : next; // counted on into the next round
        float begin = At(to - 1), length = At(to) - begin, t = (at - begin) / length;
        float a = Of(to - 1).Value, b = Of(to).Value;
        switch (Of(to).Way)
        {
            case '|': return a;
            case '=': return a + (b - a) * t;
            case '>': return a + (b - a) * t * t * t;
            case '<': return b + (a - b) * (1 - t) * (1 - t) * (1 - t);
        }
        float slopeA = Slope(to - 1, loop) * length, slopeB = Slope(to, loop) * length, t2 = t * t, t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a + (t3 - 2 * t2 + t) * slopeA + (3 * t2 - 2 * t3) * b + (t3 - t2) * slopeB;
    }

    ClipKey Of(int i) => keys[(i % keys.Length + keys.Length) % keys.Length];
    float At(int i) => Of(i).At + 100 * (int)MathF.Floor((float)i / keys.Length);

    /// Flat at every turning point, else between the slopes on both sides: smooth, and never beyond the keys.
    float Slope(int i, bool loop)
    {
        if (!loop && (i <= 0 || i >= keys.Length - 1) || Of(i).Way != ':' || Of(i + 1).Way != ':') return 0;
        float a = (Of(i).Value - Of(i - 1).Value) / (At(i) - At(i - 1)), b = (Of(i + 1).Value - Of(i).Value) / (At(i + 1) - At(i));
        return a * b is > 0 and < float.PositiveInfinity ? 2 * a * b / (a + b) : 0;
    }
}
