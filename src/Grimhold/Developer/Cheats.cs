namespace Grimhold;

/// <summary>The tools of developers. They exist only after the start option <c>--cheats</c>, or <c>cheats on</c> in a script.</summary>
public static class Cheats
{
    [Lasting("asked for at the start of the program")]
    public static bool AreWanted { get; set; }

    public static bool AreOn => Scene.Single<DeveloperTools>() is not null;

    /// <summary>Switches the tools on until the world ends.</summary>
    public static void SwitchOn() => Persistent.Get<DeveloperTools>();
}
