namespace Grimhold;

/// <summary>The result of a match.</summary>
public sealed class EndMatchData
{
    public string matchId = "";
    public EndMatchResultModel endMatchResultModel = new();
    /// <summary>The player's record after the match, and before it.</summary>
    public PvpUserModel pvpUserModel = new(), before = new();
    /// <summary>The things that were granted for a rise; empty if that league's prize was given earlier.</summary>
    public List<LevelBonusItemModel> prize = [];

    // What the server will most likely say, while it says nothing.
    public static EndMatchData FakeDataWin(PvpUserModel user) => Fake(user, 30);
    public static EndMatchData FakeDataLose(PvpUserModel user) => Fake(user, -10);

    static EndMatchData Fake(PvpUserModel user, int points)
    {
        var after = user.Copy();
        after.point = Math.Max(0, after.point + points);
        var change = new EndMatchResultModel { currLeague = user.league, winPoint = after.point - user.point };
        return new() { pvpUserModel = after, endMatchResultModel = change };
    }
}
