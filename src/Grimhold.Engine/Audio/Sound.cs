namespace Grimhold.Engine;

/// <summary>A sound by its name, with all its takes: "zombie_die", "zombie_die~2" …</summary>
sealed class Sound(Take[] takes)
{
    // Not the game's draws: those must come out the same whether sound is on or off.
    static readonly Random random = new();
    const float Bend = 0.5f, Recent = 3; // semitones; seconds

    int last = -1;
    float often;
    double lastOften;

    /// <summary>The frame in which this sound was last asked for as an effect.</summary>
    public int Frame { get; set; } = -1;

    /// <summary>
    /// The factor on speed and height for a take that begins now: what is heard again and again is a little higher or lower each
    /// time, mostly a very little. To be asked before the beginning is counted.
    /// </summary>
    public float NextBend()
    {
        bool isRecent = often > 0 && GameTime.Real - lastOften < Recent;
        return isRecent ? MathF.Pow(2, (random.NextSingle() - random.NextSingle()) * Bend / 12) : 1;
    }

    /// <summary>
    /// Counts a beginning of this sound and answers the factor on its volume. The ear tires: blows that rain down are together
    /// hardly louder than one a second.
    /// </summary>
    public float Tire()
    {
        often *= (float)Math.Exp(lastOften - GameTime.Real);
        lastOften = GameTime.Real;
        return 1 / MathF.Sqrt(MathF.Max(1, often++));
    }

    public void Restart()
    {
        Frame = -1;
        often = 0;
        lastOften = 0;
    }

    public IReadOnlyList<Take> Takes => takes;

    /// <summary>Picks the take to play now, never the same twice running.</summary>
    public Take Next()
    {
        if (takes.Length == 1) return takes[0];
        int next = random.Next(last < 0 ? takes.Length : takes.Length - 1);
        if (last >= 0 && next >= last) next++;
        return takes[last = next];
    }
}
