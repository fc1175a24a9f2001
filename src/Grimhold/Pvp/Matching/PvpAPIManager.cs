namespace Grimhold;

/// <summary>Puts the three questions of duels to the game server. A player without an account asks none of them.</summary>
public sealed class PvpAPIManager : Store<PvpAPIManager>
{
    const int LongestRecord = 32 * 1024;

    public Signal<(SeasonInfoModel Season, PvpUserModel User)> onRevSeasonInfo { get; set; } = new();

    /// <summary>
    /// Raised with the opponent who was found; with none if the server has answered, but with nobody whom one could fight.
    /// </summary>
    public Signal<PvpOpponentDataModel?> onRevDataMatching { get; set; } = new();

    public Signal<EndMatchData> onRevDataEnd { get; set; } = new();

    /// <summary>Raised with the id of a match that the server will never count.</summary>
    public Signal<string> onMatchRefused { get; set; } = new();

    /// <summary>The requests whose answers are wanted.</summary>
    ServerCall? search, season;

    public static bool HasAccount => !string.IsNullOrEmpty(Save.playerSaveLoginDBModel?.userId);

    public bool IsAskingForSeason => season is { IsDone: false };

    // ---------------------------------------------------------------- the season

    public void GetSeasonInfo()
    {
        if (!HasAccount || IsAskingForSeason) return;
        season = GameServer.Ask(SaveGameConfig.PVP_GET_SEASON_INFO, Request.PvpGetSeason).Then(reply =>
        {
            if (reply is null) return;
            var (info, user) = (new SeasonInfoModel(), new PvpUserModel());
            if (info.PasterData(reply.Object("season")) && user.PasterData(reply.Object("pvpUser"))) onRevSeasonInfo.Raise((info, user));
            else Complain("season", reply);
        });
    }

    // ---------------------------------------------------------------- an opponent

    /// <summary>
    /// Looks for an opponent for the saved team, with the totals that PvpManager holds. It takes the place of an earlier search.
    /// </summary>
    public void FindOpponent()
    {
        if (!HasAccount) return;
        var (team, totals) = (PvpTeamManager.GetInstance().GetPvpTeam().heroSlot ?? "", PvpManager.GetInstance());
        var call = search = GameServer.Ask(SaveGameConfig.PVP_FIND_OPPONENT,
            userId => Request.PvPMatchingRequest(userId, team, Text(totals.totalDps), Text(totals.totalHP)));
        call.Then(reply =>
        {
            if (reply is not null && call == search) onRevDataMatching.Raise(OpponentIn(reply));
        });

        static string Text(double total) => total.ToString("G15", System.Globalization.CultureInfo.InvariantCulture);
    }

    /// <summary>Gives up the search. Whatever is answered after this is not read.</summary>
    public void CancelSearch() => search = null;

    static PvpOpponentDataModel? OpponentIn(ServerReply reply)
    {
        if (reply.Status is not null && reply.Text("matchId") is { Length: > 0 } matchId && reply.Text("data", LongestRecord) is { } record
            && PvpOpponentDataModel.Read(ServerReply.Parse(System.Text.Encoding.UTF8.GetBytes(record))) is { } opponent
            && opponent.PasterPvpData())
        {
            opponent.matchId = matchId;
            return opponent;
        }
        Complain("opponent", reply);
        return null;
    }

    // ---------------------------------------------------------------- the result

    /// <summary>
    /// Reports the end of a match. It runs on its own: nothing else that is asked meanwhile, and no change of scene, loses its answer.
    /// </summary>
    public void SendEndMatch(string matchId, int winID)
    {
        if (!HasAccount) return;
        GameServer.Ask(SaveGameConfig.PVP_END_MATCH, userId => Request.PvpUpdateMatchResult(userId, matchId, $"{winID}")).Then(reply =>
        {
            if (reply is null) return;
            var result = new EndMatchData { matchId = matchId };
            if (result.endMatchResultModel.PasterData(reply.Object("result")) && result.pvpUserModel.PasterData(reply.Object("pvpUser")))
                onRevDataEnd.Raise(result);
            else if (reply.Status is ServerReply.BadRequest or ServerReply.NothingThere) onMatchRefused.Raise(matchId);
            else Complain("result", reply);
        });
    }

    static void Complain(string about, ServerReply reply) =>
        Log.Line($"PVP error==> the server's answer holds no {about} of use (status {reply.Status})");
}
