namespace Grimhold;

/// <summary>How a battle stands.</summary>
public enum GameStatus
{
    /// <summary>Not running: before the start, and while a tutorial explains.</summary>
    Idle = 1,
    Play,
    Pause,
    /// <summary>Over without a win.</summary>
    GameOver,
    Win
}
