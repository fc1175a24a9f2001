namespace Grimhold;

/// <summary>The boards of a system's own games service.</summary>
public interface IGamesBoards
{
    bool IsSignedIn { get; }

    void SignIn(Action<bool> done);
    void Report(TopUserType board, long score);
    void Show();
}
