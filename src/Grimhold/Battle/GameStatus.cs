namespace Grimhold;

/// <summary>The states of a battle.</summary>
public enum GameStatus
{
    /// <summary>The battle does not run: before the start, and while a tutorial explains.</summary>
    Idle = 1,
    Play,
    Pause,
    /// <summary>The battle is over without a win.</summary>
    GameOver,
    Win
}
