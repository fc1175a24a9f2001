/*
 * Signs the player in to the platform's games service, sends it scores and opens its boards. Each
 * score passes through Post, which compares it with a mark held in memory; Load fills these marks
 * from TopUserManager's bests. ShowLeaderBoard hands itself to Authenticate as the callback, so
 * after a successful sign-in it runs again and goes on to post and show.
 */
namespace Grimhold;

/// <summary>The boards of the system's games service, where there is one.</summary>
public sealed class LeaderBoardControl : Store<LeaderBoardControl>
{
    sealed class SignIn : FacadeStep
    {
        public override void Run()
        {
            if (Service is { IsSignedIn: false }) GetInstance().Authenticate();
        }
    }

    /// <summary>
    /// True from the request until the service answers; a call in between is dropped together with
    /// its callback.
    /// </summary>
    bool mAuthenticating;
    long mHighestPostedLevel, mHighestPostedStar, mHighestPostedCombatPower;

    static IGamesBoards? Service => Platform.Now.GamesBoards;

    public bool Authenticated => Service is { IsSignedIn: true };

    protected override void Load()
    {
        var bests = TopUserManager.GetInstance();
        mHighestPostedLevel = bests.topLevel;
        mHighestPostedStar = bests.topStar;
        mHighestPostedCombatPower = bests.topCombatPower;
    }

    public void Authenticate(Action? signedIn = null)
    {
        if (Service is not { } service || !OstrelHelper.checkInternetAvail()) return;
        if (Authenticated || mAuthenticating)
        {
            Log.Line("Ignoring repeated call to Authenticate().");
            return;
        }
        mAuthenticating = true;
        service.SignIn(succeeded =>
        {
            mAuthenticating = false;
            Log.Line(succeeded ? "Login successful!" : "the games service has refused the sign-in");
            if (succeeded) signedIn?.Invoke();
        });
    }

    public void PostHighLevel(int level) => Post(TopUserType.Level, level, least: 2, ref mHighestPostedLevel);
    public void PostHighStar(int star) => Post(TopUserType.Star, star, least: 1, ref mHighestPostedStar);
    public void PostHighCombatPower(long combatPower) =>
        Post(TopUserType.CombatPower, combatPower, least: 2, ref mHighestPostedCombatPower);

    void Post(TopUserType board, long score, int least, ref long highest)
    {
        // A score equal to the mark is sent again, a lower one is not: with a mark of 7, 7 goes
        // out and 6 stays. The mark rises while the arguments are evaluated, before Report runs.
        if (Authenticated && score >= least && score >= highest) Service!.Report(board, highest = score);
    }

    /// <summary>Opens the boards with the player's values, linked or not.</summary>
    public void ShowLeaderBoard()
    {
        if (!Authenticated) Authenticate(ShowLeaderBoard);
        else if (OstrelHelper.checkInternetAvail())
        {
            PostHighLevel(StagePlace.Cleared.Index);
            PostHighStar(GameStageManager.GetInstance().GetTotalStar());
            // The line-up may be weaker now than at its best, and Post would drop a value below
            // the mark.
            PostHighCombatPower(Math.Max(LineUp.Power, TopUserManager.GetInstance().topCombatPower));
            Service!.Show();
        }
    }
}
