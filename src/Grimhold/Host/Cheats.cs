namespace Grimhold;

/// <summary>Short cuts for developers. They exist only after the start option <c>--cheats</c>.</summary>
public static class Cheats
{
    [Lasting("asked for at the start of the program")]
    public static bool AreOn { get; set; }
}
