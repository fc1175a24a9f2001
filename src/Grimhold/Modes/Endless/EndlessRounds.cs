using System.Globalization;
using System.Text;
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The prize rounds of the endless road: three days each, in which the best distance climbs a ladder.</summary>
public sealed class EndlessRounds : Store<EndlessRounds>
{
    static readonly TimeSpan length = TimeSpan.FromDays(3);

    /// <summary>Tells whether the server's ladder is in place.</summary>
    public bool isLoadEndlessPrize;

    /// <summary>The rungs that each round has paid: a clock that is set back begins a round again, but pays none of them again.</summary>
    static readonly NumberSet paid = new("endless.paid");
    const int RungsOfARound = 256;

    ServerCall? asking;

    /// <summary>Raised when another ladder has come.</summary>
    public Signal LadderChanged { get; } = new();

    public List<StarRewardModel> Ladder => EndlessManager.Tuning.listEndlessPrizeModel;

    static EndlessDBModel Row => EndlessManager.Row;

    protected override void Load()
    {
        var cached = EndlessPrizeDBAsset.GetEndlessPrize();
        if (cached == "" || Take(ServerReply.Parse(Encoding.UTF8.GetBytes(cached))) is not null) return;
        Log.Once("the saved ladder of the endless road can't be read, and is asked for again");
        EndlessPrizeDBAsset.SetEndlessPrize("");
    }

    // ---------------------------------------------------------------- the clock

    /// <summary>The beginning of round 0, in local time.</summary>
    static DateTime Start => DateTime.ParseExact(GameConstant.endlessStartTime, GameConstant.dateTimeFormat2, CultureInfo.InvariantCulture,
        DateTimeStyles.AssumeUniversal);

    /// <summary>The number of the round that runs now.</summary>
    public static int numbEndlessCounter => Math.Max(0, (int)((Clock.Now - Start) / length));

    /// <summary>The end of the round that the player is in.</summary>
    public static DateTime End => Start + length * (Math.Clamp(Row.endlessCounter, 0, MostRounds) + 1);

    /// <summary>
    /// The moment to which a countdown runs: a clock that stands before the first round shows no more than a round's length.
    /// </summary>
    public static DateTime ShownEnd => End - Clock.Now > length ? Clock.Now + length : End;

    /// <summary>The number of the last round: beyond it there are no dates.</summary>
    const int MostRounds = 900_000;

    public bool HasPrizes => Clock.Now >= End && Row.lastKmGo >= Ladder[0].star;

    /// <summary>Tells whether prizes wait to be claimed. A round that has ended without any gives way to the present one.</summary>
    public bool CheckCounterTime()
    {
        FollowClock();
        if (Clock.Now < End) return false;
        if (HasPrizes) return true;
        Row.endlessCounter = numbEndlessCounter;
        Row.numbKm = 0;
        Row.lastKmGo = 0;
        Row.levelWave = 0;
        EndlessManager.SaveRow();
        return false;
    }

    /// <summary>
    /// Takes the player into the present round after the clock was set back, and his own lies ahead. His run goes on there.
    /// </summary>
    static void FollowClock()
    {
        if (Row.endlessCounter <= numbEndlessCounter) return;
        Row.endlessCounter = numbEndlessCounter;
        EndlessManager.SaveRow();
    }

    /// <summary>
    /// Ends the player's round with a new dawn, if he has come far enough, and begins the present one. Answers all that it has given:
    /// nothing while the round runs.
    /// </summary>
    public List<(Reward, GameItemManager.HeroGift)> Claim()
    {
        if (Clock.Now < End) return [];
        int round = Math.Clamp(Row.endlessCounter, 0, MostRounds);
        var given = Ladder.TakeWhile(rung => rung.star <= Row.lastKmGo).Where((_, rung) => paid.Add(round * RungsOfARound + rung))
            .SelectMany(PrizesOf).Select(Reward.Of)
            .Select(prize => (prize, GameItemManager.GetInstance().Grant(prize, CurrencySource.EndLess))).ToList();
        var endless = EndlessManager.GetInstance();
        if (endless.Prestige(CurrencySource.EndLess) is > 0 and var points) given.Insert(0, (new(ResearchPoint, 0, (long)points), default));
        Row.endlessCounter = numbEndlessCounter;
        Row.numbKm = 0;
        Row.lastKmGo = 0;
        Row.timePlay = 0;
        endless.ResetRun();
        isLoadEndlessPrize = false;
        GetEndlessConfig();
        return given;
    }

    // ---------------------------------------------------------------- the ladder

    /// <summary>The most prizes of luck that a rung is worth in coins, scrap or research points, which follow the campaign.</summary>
    const int MostPrizes = 16;

    public static IEnumerable<LevelBonusItemModel> PrizesOf(StarRewardModel rung) => rung.listbonusItem.Select(listed =>
    {
        var prize = listed.Copy();
        if (prize.bonusItemTypes is Coins or Scrap or ResearchPoint)
            prize.bonusValue = Math.Min(prize.bonusValue, MostPrizes * BattlePay.PrizeOf(prize.bonusItemTypes));
        return prize;
    });

    /// <summary>Asks the server for its ladder, unless that is in place. Without an answer of use the present one holds.</summary>
    public void GetEndlessConfig()
    {
        if (isLoadEndlessPrize || asking is { IsDone: false } || !OstrelHelper.checkInternetAvail()) return;
        asking = GameServer.Get(SaveGameConfig.ENDLESS_CONFIG).Then(reply =>
        {
            if (Take(reply) is not { } config) return;
            EndlessPrizeDBAsset.SetEndlessPrize(Json.Write(config));
            LadderChanged.RaiseLater();
        });
    }

    EndlessConfig? Take(ServerReply? reply)
    {
        if (reply?.Read<EndlessConfig>() is not { } config || config.Checked() is not { } ladder) return null;
        EndlessManager.Tuning.listEndlessPrizeModel = ladder;
        isLoadEndlessPrize = true;
        return config;
    }
}
