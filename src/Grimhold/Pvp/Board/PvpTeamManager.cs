using static Grimhold.PvpHistoryDBModel;

namespace Grimhold;

/// <summary>
/// The player's team, and his matches. A match stays in the history until the server has answered its report, so that no result is
/// lost: one that the player left, or that found no connection, is reported at a later visit.
/// </summary>
public sealed class PvpTeamManager : Store<PvpTeamManager>
{
    const int FirstEnergy = 10;

    /// <summary>How many duels the history keeps. The cloud takes no table of thousands, and without one no copy at all.</summary>
    const int MostKept = 200;

    /// <summary>Raised when the server has counted a match, and all that comes of it is saved.</summary>
    public Signal<EndMatchData> Settled { get; } = new();

    /// <summary>The match whose result popup is yet to open. It shows a prize itself; other prizes get a popup of their own.</summary>
    public string? matchOnScreen;

    PvpTeamDBModel? curPvpTeam;
    PvpStatDBModel? _pvpStatDBModel;
    List<PvpHistoryDBModel> _listHistoryPvp = [];

    protected override void Load()
    {
        curPvpTeam = Db.First<PvpTeamDBModel>();
        _listHistoryPvp = Db.Table<PvpHistoryDBModel>();
        Forget(_listHistoryPvp.Count - MostKept);
        PvpAPIManager.GetInstance().onRevDataEnd += OnRevDataEnd;
        PvpAPIManager.GetInstance().onMatchRefused += matchID => Close(GetHistoryWithID(matchID), 0);
    }

    // ---------------------------------------------------------------- the team

    public PvpTeamDBModel GetPvpTeam()
    {
        if (curPvpTeam is not null) return curPvpTeam;
        Db.Save(curPvpTeam = new() { id = 1, name = "", heroSlot = GetStartTeamPVP() });
        if (Player is { pvpEnergy: 0, pvpPoint: 0 }) Player.IncreasePvpEnergy(FirstEnergy, CurrencySource.Other);
        return curPvpTeam;
    }

    /// <summary>The first team of a player: the squad of the wall in a zigzag, in which nobody hides another's face.</summary>
    static string GetStartTeamPVP()
    {
        var squad = CastleManager.GetInstance().curCastleDBModel.Squad().Index();
        return TextOf(squad.Where(place => place.Item > 0).Select(place => (1 + place.Index * 4 + place.Index % 2, place.Item)));
    }

    public void SavePvpTeam(Dictionary<int, HeroPvpInGameControl> board)
    {
        var team = GetPvpTeam();
        team.heroSlot = TextOf(board.Select(place => (place.Key, place.Value.CurHero!.charID)));
        Db.Save(team);
    }

    static string TextOf(IEnumerable<(int Slot, int Hero)> places) =>
        string.Join('#', places.Select(place => $"{place.Slot}_{place.Hero}"));

    /// <summary>The rank and points that were last written down; -1 before the first.</summary>
    public PvpStatDBModel GetPvpStatData()
    {
        _pvpStatDBModel ??= Db.First<PvpStatDBModel>();
        if (_pvpStatDBModel is null) SavePvpStat(_pvpStatDBModel = new() { id = 1, rank = -1, point = -1 });
        return _pvpStatDBModel;
    }

    public void SavePvpStat(PvpStatDBModel row) => Db.Save(row);

    // ---------------------------------------------------------------- the history

    /// <summary>The last duels, for a screen that lists them.</summary>
    public List<PvpHistoryDBModel> GetPvpHistory() => _listHistoryPvp;

    public PvpHistoryDBModel? GetHistoryWithID(string matchID) => _listHistoryPvp.Find(row => row.matchID == matchID);

    int GetHistoryCounterID() => _listHistoryPvp.Select(row => row.id).DefaultIfEmpty().Max() + 1;

    /// <summary>Writes the row of this opponent's match, anew if it has one.</summary>
    public void AddNewHistory(PvpOpponentDataModel opponent, int status, int win, int winpoint)
    {
        if (GetHistoryWithID(opponent.matchId) is not { } row)
            _listHistoryPvp.Add(row = new() { id = GetHistoryCounterID(), matchID = opponent.matchId });
        row.status = status;
        row.win = win;
        row.winPoint = winpoint;
        row.opponentName = opponent.name;
        row.opponentRank = opponent.rank;
        row.opponentID = opponent.id;
        Db.Save(row);
    }

    /// <summary>Forgets so many of the oldest matches, but none that the server has still to count.</summary>
    void Forget(int oldest)
    {
        if (_listHistoryPvp.RemoveAll(row => oldest-- > 0 && row.status == Answered) > 0)
            Db.ReplaceRows(typeof(PvpHistoryDBModel), [.. _listHistoryPvp]);
    }

    public void RemoveHistory(string matchID)
    {
        if (GetHistoryWithID(matchID) is not { } row) return;
        _listHistoryPvp.Remove(row);
        Db.Delete(row);
    }

    /// <summary>
    /// Clears the history for another account. Matches without an answer stay until the next visit: else whoever unlinks his account and
    /// links it again would never have lost the duel that he left.
    /// </summary>
    public void ClearHistory() => Forget(_listHistoryPvp.Count);

    // ---------------------------------------------------------------- results

    /// <summary>Ends a match: pays what the season gives for it, in one save with the winner, and tells the server.</summary>
    public void EndMatch(PvpOpponentDataModel opponent, bool isWin)
    {
        var standing = PvpManager.GetInstance();
        int winner = isWin ? standing.User.id : opponent.id;
        AddNewHistory(opponent, Ended, winner, 0);
        var (energy, points) = standing.Season.PayFor(isWin);
        var source = isWin ? CurrencySource.PVPWin : CurrencySource.PVPLose;
        PvpEnergy.Add(energy, source);
        if (points > 0) GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.PVPPoint, 0, points), source);
        PvpAPIManager.GetInstance().SendEndMatch(opponent.matchId, winner);
        if (isWin) FireBaseReportManager.GetInstance().WinPVP();
        else FireBaseReportManager.GetInstance().LosePVP();
    }

    /// <summary>Reports the oldest match without an answer once more. One that never ended here is lost.</summary>
    public void CheckLastMatch()
    {
        if (_listHistoryPvp.Find(row => row.status != Answered) is not { } row) return;
        if (row.status == Begun)
        {
            row.status = Ended;
            row.win = row.opponentID;
            row.winPoint = 0;
            Db.Save(row);
        }
        PvpAPIManager.GetInstance().SendEndMatch(row.matchID ?? "", row.win);
    }

    void OnRevDataEnd(EndMatchData result)
    {
        var standing = PvpManager.GetInstance();
        if (GetHistoryWithID(result.matchId) is not { status: not Answered } row) return;
        Close(row, result.endMatchResultModel.winPoint);
        standing.TakeOver(result);
        if (standing.ClaimPrize(result) is { } prize)
        {
            if (result.matchId != matchOnScreen) Main.ShowPopupClaimItemPVP(prize, CurrencySource.PVPRankUp, Texts.Get("pvp_rank_up"));
            else foreach (var entry in result.prize = prize)
                GameItemManager.GetInstance().ClaimBonusItemModel(entry, CurrencySource.PVPRankUp);
        }
        Settled.Raise(result);
    }

    static void Close(PvpHistoryDBModel? row, int winPoint)
    {
        if (row is not { status: not Answered }) return;
        row.status = Answered;
        row.winPoint = winPoint;
        Db.Save(row);
    }
}
