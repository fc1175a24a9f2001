using System.Runtime.Intrinsics;

namespace Grimhold.Engine;

/// <summary>
/// The parts that a figure wears, ready for posing. Figures that wear the same share one. All lengths are units of the
/// drawing, whose y points down, as in the clips.
/// </summary>
sealed class Skeleton
{
    /// <summary>
    /// The places in a pose before those of the parts: the whole figure, everything but the legs, and what the weapon shoots.
    /// </summary>
    public const int All = 0, Hip = 1, Ammo = 2, First = 3;
    const float Gravity = 8000; // a second, a second; lively rather than true

    struct Bone
    {
        public int Parent, Hanging; // Hanging: its number among those that swing, else -1
        public float X, Y, Hang;
        public bool IsLeg;
    }

    readonly Bone[] bones; // parents first; by place in the pose, the first three are no parts
    readonly Dictionary<string, int> places = [];
    readonly Dictionary<Clip, int[]> where = [];
    readonly float middle, ground;

    /// <summary>The parts in drawing order; PlaceOf has the place of each in a pose.</summary>
    public readonly RigPart[] Parts;
    public readonly int[] PlaceOf;
    public readonly int HangingCount;
    public int Count => bones.Length;

    public static readonly Skeleton None = new([], default);

    public Skeleton(IReadOnlyList<RigPart> parts, Vector2 feet)
    {
        middle = feet.X;
        ground = feet.Y;
        Parts = [.. parts];
        places["all"] = All;
        places["hip"] = Hip;
        places["ammo"] = Ammo;
        bones = new Bone[First + Parts.Length];
        int next = First;
        while (next < bones.Length)
        {
            int before = next;
            foreach (var p in Parts)
            {
                if (places.ContainsKey(p.Id) || !places.TryGetValue(p.Parent, out int parent)) continue;
                places[p.Id] = next;
                bones[next++] = new()
                {
                    Parent = parent,
                    X = p.Pivot.X,
                    Y = p.Pivot.Y,
                    Hang = p.Hang,
                    IsLeg = p.Id.StartsWith("leg"),
                    Hanging = p.Hang > 0 ? HangingCount++ : -1
                };
            }
            if (next == before)
                throw new InvalidDataException("parts that hang on nothing: "
                    + string.Join(", ", Parts.Where(p => !places.ContainsKey(p.Id)).Select(p => p.Id)));
        }
        PlaceOf = [.. Parts.Select(p => places[p.Id])];
    }

    readonly Dictionary<string, PartLook[]> looks = [];

    /// <summary>The picture of each part in a skin, or the usual one.</summary>
    public PartLook[] LooksOf(string skin)
    {
        if (looks.TryGetValue(skin, out var found)) return found;
        return looks[skin] =
            [.. Parts.Select(p => (p.Looks.GetValueOrDefault(skin) ?? p.Looks.GetValueOrDefault("")) is { PixelWidth: > 0 } found
                ? new PartLook(Sprites.Get(found.Name), p.Pivot) : default)];
    }

    public int Find(string part) => places.GetValueOrDefault(part, -1);

    /// <summary>Where the parts that a clip moves lie in a pose.</summary>
    public int[] Where(Clip clip)
    {
        if (where.TryGetValue(clip, out var found)) return found;
        return where[clip] = [.. clip.Parts.Select(Find)];
    }

    // ---------------------------------------------------------------- the pose

    /// <summary>Turns the changes of a pose into a transformation for each part. Without seconds hanging parts keep their swing.</summary>
    public void Place(ReadOnlySpan<Vector256<float>> pose, Span<Affine> at, Span<Bob> bobs, float seconds)
    {
        at[All] = Turned(Affine.Identity, pose[All], middle, ground);
        var hip = Turned(Affine.Identity, pose[Hip], middle, ground);
        at[Hip] = at[All] * hip;
        for (int i = First; i < bones.Length; i++)
        {
            ref var b = ref bones[i];
            if (b.IsLeg) at[i] = Leg(b, pose[i], hip, at[All]);
            else if (pose[i] * Clip.Blended == Vector256<float>.Zero) at[i] = at[b.Parent]; // many parts only follow
            else at[i] = Turned(at[b.Parent], pose[i], b.X, b.Y);
            if (b.Hanging >= 0) Swing(b, ref at[i], ref bobs[b.Hanging], seconds);
        }
    }

    static Affine Turned(in Affine parent, Vector256<float> change, float x, float y)
    {
        float turn = change[(int)ClipChange.Turn], size = change[(int)ClipChange.Size], tall = change[(int)ClipChange.Tall];
        float toX = x + change[(int)ClipChange.X], toY = y + change[(int)ClipChange.Y];
        float wide = 1 + size, high = wide;
        if (tall != 0)
        {
            wide /= MathF.Sqrt(1 + tall); // taller is thinner
            high *= 1 + tall;
        }
        float a = wide, b = 0, c = 0, d = high;
        if (turn != 0)
        {
            var (sin, cos) = MathF.SinCos(turn);
            a = cos * wide;
            b = sin * wide;
            c = -sin * high;
            d = cos * high;
        }
        return parent * new Affine(a, b, c, d, toX - a * x - c * y, toY - b * x - d * y);
    }

    /// <summary>
    /// The transformation of a leg. It stands where the clip puts its foot, and reaches up to the hip wherever that goes. Its upper
    /// end may slide a little under the body; beyond that it stretches.
    /// </summary>
    Affine Leg(in Bone b, Vector256<float> change, in Affine hip, in Affine all)
    {
        const float give = 10, steepest = 0.5f;
        var top = hip.Apply(new(b.X, b.Y));
        float footX = b.X + change[(int)ClipChange.X], footY = ground + change[(int)ClipChange.Y], length = ground - b.Y;
        float stretch = MathF.Max(1, (footY - top.Y - give) / length), lean = Math.Clamp((footX - top.X) / length, -steepest, steepest);
        var leg = new Affine(1, 0, lean, stretch, footX - b.X - lean * ground, footY - stretch * ground);
        float turn = change[(int)ClipChange.Turn];
        return turn == 0 ? all * leg : all * leg * Turned(Affine.Identity, Vector256.Create(0, 0, turn, 0, 0, 0, 0, 0), b.X, ground);
    }

    /// <summary>The heavy end of something that dangles, and its speed.</summary>
    public struct Bob
    {
        public Vector2 At, Speed;
        public bool IsThere;
    }

    /// <summary>Lets a part follow its plumb line, which lags behind and swings on.</summary>
    static void Swing(in Bone b, ref Affine at, ref Bob bob, float seconds)
    {
        const float widest = 75 * MathF.PI / 180;
        var top = at.Apply(new(b.X, b.Y));
        if (!bob.IsThere) bob = new() { At = top + new Vector2(0, b.Hang), IsThere = true };
        while (seconds > 0.0001f)
        {
            float step = MathF.Min(seconds, 1f / Clip.Rate);
            seconds -= step;
            bob.Speed = bob.Speed * MathF.Exp(-8 * step) + new Vector2(0, Gravity * step);
            var line = bob.At + bob.Speed * step - top;
            var next = top + line * (b.Hang / MathF.Max(line.Length(), 0.01f));
            bob.Speed = (next - bob.At) / step;
            bob.At = next;
        }
        var plumb = bob.At - top;
        float turn = Math.Clamp(MathF.IEEERemainder(-MathF.Atan2(plumb.X, plumb.Y) - MathF.Atan2(at.B, at.A), MathF.Tau), -widest, widest);
        at = Turned(at, Vector256.Create(0, 0, turn, 0, 0, 0, 0, 0), b.X, b.Y);
    }
}
