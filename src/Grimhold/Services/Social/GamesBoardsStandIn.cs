namespace Grimhold;

/// <summary>
/// Stands in for a games service: it keeps the three scores and shows them in an alert. It signs in as the social stand-in does.
/// </summary>
public sealed class GamesBoardsStandIn : IGamesBoards
{
    public readonly List<(TopUserType Board, long Score)> reported = [];

    public bool IsSignedIn { get; private set; }

    public void SignIn(Action<bool> done) =>
        MainThread.Post(() => done(IsSignedIn = Platform.Now.Social is not SocialStandIn { mood: not SocialStandIn.Mood.Ok }));

    public void Report(TopUserType board, long score) => reported.Add((board, score));

    public void Show() => Main.ShowAlert(Texts.Get("ranking"),
        $"{Line("ranking_stars", TopUserType.Star)}\n{Line("ranking_level", TopUserType.Level)}\n"
            + $"{Line("ranking_power", TopUserType.CombatPower)}");

    string Line(string term, TopUserType board) => $"{Texts.Get(term)}: {reported.FindLast(one => one.Board == board).Score}";
}
