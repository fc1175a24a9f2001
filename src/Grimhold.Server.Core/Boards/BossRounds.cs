namespace Grimhold.Server;

/// <summary>Serves the boss event: each round is a board of the damage that players have dealt in it.</summary>
static class BossRounds
{
    const int BoardBeforeFirst = 100, SecondsOfFight = 150, SecondsForFirstBoss = 8;
    const string TimeFormat = "yyyyMMddHHmm";

    static readonly BossEventFile file = Content.Read<BossEventFile>("BossEventAssetData");
    static readonly Rounds rounds = Rounds.From(file.StartDate, file.RoundDays);

    public static async Task<object> Post(Visit visit)
    {
        var round = visit.Form.Amount("eventId");
        var damage = visit.Form.Amount("damage");
        var dps = visit.Form.Amount("totalDPS");
        Refusal.Unless(visit.Now >= rounds.First && round == rounds.At(visit.Now), Status.NothingThere);
        await BoardOf(visit).Post(visit.Account, damage, visit.Now, dps);
        return Servlet.Done;
    }

    /// <summary>
    /// Shows the board of the present round. Never refuses: the game takes whatever comes back for a round. Before
    /// the first one it tells of that.
    /// </summary>
    public static async Task<object> Show(Visit visit)
    {
        int round = rounds.At(visit.Now), status = visit.Now < rounds.First ? -1 : 1;
        var board = BoardOf(visit);
        var own = await board.Of((await Sessions.Find(visit.Sql, visit.Form.Find("userId")))?.Account);

        // Rivals are as strong as the player was when he began the round, and spread their fights over it.
        double dps = own.Dps > 0 ? own.Dps : file.BossEventModel.ListTiger[0].BaseBlood / SecondsForFirstBoss;
        var rivals = Rival.Lines(visit, rival => (long)(SecondsOfFight * rival.Fights * rounds.PartGone(visit.Now) * dps));
        return new
        {
            round,
            eventStatus = status,
            status,
            rank = (await board.RankOf(own.Point, rivals))?.Number ?? -1,
            startDate = rounds.StartOf(round, TimeFormat),
            endDate = rounds.StartOf(round + 1, TimeFormat),
            name = "boss_event",
            topList = (await board.Top(rivals)).Select(top => new
            {
                damage = top.Line.Point,
                rank = top.Rank,
                fbToken = Names.Portrait(top.Line.Hero),
                locale = top.Line.Flag,
                userName = top.Line.Name,
            }),
        };
    }

    static Board BoardOf(Visit visit) => new(visit.Sql, BoardBeforeFirst + rounds.At(visit.Now));

    sealed record BossEventFile(string StartDate, int RoundDays, Tiers BossEventModel);
    sealed record Tiers(Tier[] ListTiger);
    sealed record Tier(double BaseBlood);
}
