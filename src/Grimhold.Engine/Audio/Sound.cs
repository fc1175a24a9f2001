namespace Grimhold.Engine;

/// <summary>A sound by its name, with all its takes: "zombie_die", "zombie_die~2" …</summary>
sealed class Sound(Take[] takes)
{
    // Not the game's draws: those must come out the same whether sound is on or off.
    static readonly Random random = new();
    int last = -1;

    /// <summary>In which frame it was last asked for as an effect.</summary>
    public int Frame { get; set; } = -1;

    public IReadOnlyList<Take> Takes => takes;

    /// <summary>Never the same twice running.</summary>
    public Take Next()
    {
        if (takes.Length == 1) return takes[0];
        int next = random.Next(last < 0 ? takes.Length : takes.Length - 1);
        if (last >= 0 && next >= last) next++;
        return takes[last = next];
    }
}
