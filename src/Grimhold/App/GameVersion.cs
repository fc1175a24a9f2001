namespace Grimhold;

static class GameVersion
{
    /// <summary>The game's version, such as "1.0.0".</summary>
    public static string Number { get; } = typeof(GameVersion).Assembly.GetName().Version!.ToString(3);
}
