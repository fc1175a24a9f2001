namespace Grimhold;

/// How a battle stands.
public enum GameStatus
{
    /// Not running: before the start, and while a tutorial explains.
    Idle = 1,
    Play,
    Pause,
    /// Over without a win.
    GameOver,
    Win
}
