namespace Grimhold;

/// <summary>Knows what the server has said of the season and of the player, and which leagues' prizes he has had.</summary>
public sealed class PvpManager : Store<PvpManager>
{
    sealed class NewAccount : AccountChange
    {
        public override void Run() => GetInstance().ResetData();
    }

    /// <summary>How many hits a team needs, roughly, to fell one like itself, before armour and the clock.</summary>
    const double HitsToFall = 300;
    const int Given = 1;

    /// <summary>The season; none until the server has answered.</summary>
    public SeasonInfoModel? seasonInfoModel;
    public PvpUserModel? pvpUserModel;
    /// <summary>The damage a second and the HP of the team that is about to fight.</summary>
    public double totalDps, totalHP;

    /// <summary>Raised when the season or the player's standing has changed.</summary>
    public Signal Changed { get; } = new();

    readonly SeasonInfoModel noSeason = new();
    List<PvpRankPrizeDBModel> listPvpRankPrize = [];

    /// <summary>The season and the player's record; empty ones while none is held.</summary>
    public SeasonInfoModel Season => seasonInfoModel ?? noSeason;
    public PvpUserModel User => pvpUserModel ?? new();

    public bool HasSeason => seasonInfoModel is { id: not 0, isEnd: false };

    protected override void Load()
    {
        listPvpRankPrize = Db.Table<PvpRankPrizeDBModel>();
        PvpAPIManager.GetInstance().onRevSeasonInfo += answer => onRevSeasonInfo(answer.Season, answer.User);
    }

    // ---------------------------------------------------------------- the season

    /// <summary>Asks the server, unless a season is held that still runs.</summary>
    public void GetSessionData()
    {
        if (!HasSeason) PvpAPIManager.GetInstance().GetSeasonInfo();
    }

    void onRevSeasonInfo(SeasonInfoModel season, PvpUserModel user)
    {
        season.dmgFactor = Season.dmgFactor;
        season.dmgTimeFactor = Season.dmgTimeFactor; // a fight may be under way
        seasonInfoModel = season;
        pvpUserModel = user;
        Changed.RaiseLater();
    }

    /// <summary>Forgets season and player, after the account was unlinked. Prizes that were given stay given.</summary>
    public void ResetData()
    {
        seasonInfoModel = null;
        pvpUserModel = null;
        PvpTeamManager.GetInstance().ClearHistory();
        Changed.RaiseLater();
    }

    /// <summary>
    /// Scales all hits of the coming fight to the player's team, so that fights take as long for the strong as for the weak.
    /// </summary>
    public void CalculatorDmgFactor(IEnumerable<HeroDataModel> team)
    {
        List<HeroData> stats = [.. team.Select(bundle => bundle._heroData!)];
        (totalDps, totalHP) = (Math.Max(1, stats.Sum(hero => hero.GetHeroDamage())), Math.Max(1, stats.Sum(hero => hero.GetHeroBlood())));
        Season.dmgFactor = (float)(totalDps * HitsToFall / totalHP);
    }

    // ---------------------------------------------------------------- results

    /// <summary>Takes over a result. The new standing counts at once; the result keeps the old one for its popup.</summary>
    public void TakeOver(EndMatchData result)
    {
        result.before = User.Copy();
        if (pvpUserModel is not { } user) return;
        var after = result.pvpUserModel;
        user.point = after.point;
        user.win = after.win;
        user.lose = after.lose;
        user.league = after.league;
        user.rank = after.rank;
        Changed.RaiseLater();
    }

    /// <summary>Guesses a result in place of the server's answer. It holds until that comes.</summary>
    public EndMatchData GuessResult(bool isWin)
    {
        var guess = isWin ? EndMatchData.FakeDataWin(User) : EndMatchData.FakeDataLose(User);
        TakeOver(guess);
        return guess;
    }

    public PvpRankPrizeDBModel? GetPvpRankPrizeDBModel(int rank) => listPvpRankPrize.Find(row => row.rank == rank);

    /// <summary>Takes the prize of a rise, once for each league; none otherwise. It is marked as given: grant it in this frame.</summary>
    public List<LevelBonusItemModel>? ClaimPrize(EndMatchData result)
    {
        var change = result.endMatchResultModel;
        // A rise whose first answer was lost may be known already from the season's.
        bool hasRisen = change.increaseLeague > 0 || result.pvpUserModel.league > result.before.league;
        if (!hasRisen || change.list.Count == 0 || GetPvpRankPrizeDBModel(change.currLeague) is { status: Given }) return null;
        AddRankPrizeData(change.currLeague, Given);
        return change.list;
    }

    /// <summary>Notes what has become of a league's prize.</summary>
    public PvpRankPrizeDBModel AddRankPrizeData(int rank, int status)
    {
        if (GetPvpRankPrizeDBModel(rank) is not { } row) listPvpRankPrize.Add(row = new() { rank = rank });
        row.status = status;
        Db.Save(row);
        return row;
    }
}
