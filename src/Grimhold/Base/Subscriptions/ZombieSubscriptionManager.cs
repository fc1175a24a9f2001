using System.Globalization;
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The subscriptions of a week and of a month: how long they run, their gifts, and what they add meanwhile.</summary>
public sealed class ZombieSubscriptionManager : Store<ZombieSubscriptionManager>
{
    const string ClaimFormat = Clock.Format + " tt";

    static string ClaimedKey(SubscriptionDBModel row) => $"subscription.claimed.{row.id}";

    /// <summary>The rows of the subscriptions: the week, then the month.</summary>
    public List<SubscriptionDBModel> listSubDBModel = [];
    /// <summary>How long each runs, by its id. One that was never bought has no end, if it is unlocked.</summary>
    readonly Dictionary<int, PaidTime> times = [];

    public Signal Changed { get; } = new();

    protected override void Load()
    {
        var stored = Db.Table<SubscriptionDBModel>();
        listSubDBModel = [Kept(SubscriptionDBModel.CreateSubLazy()), Kept(SubscriptionDBModel.CreateSubAFK())];
        listSubDBModel[0].GetDataLazy();
        listSubDBModel[1].GetDataAFK();
        foreach (var row in listSubDBModel) times[row.id] = TimeOf(row);

        SubscriptionDBModel Kept(SubscriptionDBModel fresh)
        {
            if (stored.Find(row => row.id == fresh.id) is { } kept) return kept;
            Db.Save(fresh);
            return fresh;
        }
    }

    public SubscriptionDBModel OfPack(int packID) => listSubDBModel[packID - Tariff.WeekSubscription];

    // ---------------------------------------------------------------- what they add

    IEnumerable<SubscriptionDBModel> Active => listSubDBModel.Where(IsActive);

    public float GetPercentBonusCoins() => Active.Sum(row => row.bonusGold);
    public float GetPercentBonusScrap() => Active.Sum(row => row.bonusScrap);
    public float GetPercentBonusToken() => Active.Sum(row => row.bonusToken);
    public float GetPercentRPPrestige() => Active.Sum(row => row.bonusRPPrestige);
    public float GetCashBonus() => Active.Sum(row => row.bonusCash);
    public int GetBossTicketBonus() => Active.Sum(row => row.bonusBossTicket);

    // ---------------------------------------------------------------- how long they run

    static int DaysOf(SubscriptionDBModel row) => row.id == 1 ? 7 : 30;

    /// <summary>The key of the end that the store has told last, by <see cref="PassedTime"/>.</summary>
    static string EndKey(SubscriptionDBModel row) => $"subscription.ends.{row.id}";
    static DateTime? ToldEnd(SubscriptionDBModel row) => Clock.TryRead(Property.GetText(EndKey(row)), out var end) ? end : null;

    PaidTime TimeOf(SubscriptionDBModel row)
    {
        var time = new PaidTime($"subscription.time.{row.id}");
        if (time.IsNoted || ToldEnd(row) is not { } told) return time;
        // In a save of an earlier build that mark is lost if the clock once stood in another year; the days of the purchases are not.
        if (row.unlock == 1) time.TakeOver(told, DaysOf(row), Bought(row).Count());
        time.RunUntil(Bought(row).Where(day => day < Clock.Now.Date).Select(day => day.AddDays(DaysOf(row))).DefaultIfEmpty().Max());
        return time;
    }

    IEnumerable<DateTime> Bought(SubscriptionDBModel row) =>
        IAPStoreManager.GetInstance().DaysOf(Tariff.WeekSubscription + listSubDBModel.IndexOf(row));

    /// <summary>The end, as the clock will show it; none for one that doesn't run, or has no end.</summary>
    public DateTime? EndOf(SubscriptionDBModel row) => times.GetValueOrDefault(row.id)?.End;

    bool WasBought(SubscriptionDBModel row) => times.GetValueOrDefault(row.id) is { IsBought: true };
    public bool IsActive(SubscriptionDBModel row) => WasBought(row) ? times[row.id].IsRunning : row.unlock == 1;

    /// <summary>The number of the first subscription that doesn't run, from 1; 0 if both do.</summary>
    public int GetSubPage() => listSubDBModel.FindIndex(row => !IsActive(row)) + 1;

    /// <summary>Goes with the clock to another date.</summary>
    public void Follow()
    {
        foreach (var time in times.Values) time.Follow();
    }

    /// <summary>Begins a subscription that was paid for.</summary>
    /// <param name="bought">The day of one that another castle of the player's had: of its time only the rest is left.</param>
    public void Begin(SubscriptionDBModel row, DateTime? bought = null)
    {
        if (!IsActive(row)) Renew(row);
        if (bought is { } day) times[row.id].RunUntil(day.AddDays(DaysOf(row)));
        else
        {
            times[row.id].Add(Clock.Now, DaysOf(row));
            var told = Platform.Now.Store.Subscriptions().FirstOrDefault(info => info.ProductId == row.packageID && info.IsSubscribed);
            Note(row, told?.Ends ?? PassedTime.Now.AddDays(DaysOf(row)));
        }
        Keep(row);
    }

    void Keep(SubscriptionDBModel row)
    {
        Db.Save(row);
        Changed.RaiseLater();
    }

    static void Renew(SubscriptionDBModel row)
    {
        row.unlock = 1;
        row.dailyBonus = 1;
        row.dayActive = 0;
        row.isGet1StGift = 0;
    }

    static void Note(SubscriptionDBModel row, DateTime toldEnd) => Property.SetText(EndKey(row), Clock.Write(toldEnd));

    /// <summary>
    /// Takes over what the store says of a subscription. Its news have the last word, unless they speak of a time before the one that runs,
    /// or it does not know of the last purchase, which was made on another machine.
    /// </summary>
    public void CheckSubScription(SubscriptionInfo info)
    {
        if (listSubDBModel.Find(row => row.packageID == info.ProductId) is not { } row || info.Ends == ToldEnd(row)) return;
        var lastBegan = ToldEnd(row)?.AddDays(-DaysOf(row));
        bool isEarlier = info.Ends <= lastBegan || info.Bought < lastBegan
            || info.Bought?.AddDays(1) <= Bought(row).Select(PassedTime.Of).DefaultIfEmpty().Max();
        var (end, latest) = (PassedTime.OnClock(info.Ends), Clock.Now.AddDays(DaysOf(row)));
        if (end > latest) end = latest; // that time was another save's
        bool addsTime = EndOf(row) is { } runsUntil && end > runsUntil;
        if (isEarlier && !addsTime) return;
        if (info.IsSubscribed && !IsActive(row)) Renew(row);
        times[row.id].Set(end);
        Note(row, info.Ends);
        Keep(row);
        CheckDailyBonus();
    }

    // ---------------------------------------------------------------- gifts

    /// <summary>Locks subscriptions that are over, and lays out the gift of a day that hasn't had one.</summary>
    public void CheckDailyBonus()
    {
        foreach (var row in listSubDBModel)
        {
            bool isActive = IsActive(row);
            if (!isActive && WasBought(row)) Property.SetInt(ClaimedKey(row), Days.Number); // such a day has no gift, also afterwards
            var now = (isActive ? 1 : 0, row.dailyBonus == 1 || isActive && !HadTodaysGift(row) ? 1 : 0);
            if ((row.unlock, row.dailyBonus) == now) continue;
            (row.unlock, row.dailyBonus) = now;
            Keep(row);
        }
    }

    /// <summary>Tells whether the day's gift was claimed. A save of an earlier build has noted only when the last one was.</summary>
    static bool HadTodaysGift(SubscriptionDBModel row)
    {
        if (Property.GetInt(ClaimedKey(row)) is > 0 and var day) return day == Days.Number;
        return DateTime.TryParseExact(row.lastTimeClaimBonus, ClaimFormat, CultureInfo.InvariantCulture, default, out var last)
            && last.Date == Clock.Now.Date;
    }

    public bool HasGift(SubscriptionDBModel row) => IsActive(row) && row.dailyBonus == 1;

    /// <summary>The number of the first subscription whose gift waits, from 1; 0 if none does.</summary>
    public int GetCurrentDailyBonus() => listSubDBModel.FindIndex(HasGift) + 1;

    /// <summary>How many gifts can be fetched now.</summary>
    public int GetNotifiDailyGift() => OstrelHelper.checkInternetAvail() ? listSubDBModel.Count(HasGift) : 0;

    public static List<Reward> FirstGift(SubscriptionDBModel row) => new List<Reward>
    {
        new(Gem, 0, (long)row.bonusCash), new(HolyBalm, 0, row.goldernStar1St), new(Treasure, row.case1stID, row.case1stNumb),
        new(Treasure, row.heroCase1StID, row.heroCase1StNumb)
    }.FindAll(reward => reward.Amount > 0);

    /// <summary>A subscription's gift of the day, without the mystery gifts.</summary>
    public static List<Reward> DailyGift(SubscriptionDBModel row) =>
        [new(HolyBalm, 0, row.goldernStarDaily), new(Treasure, row.caseDailyID, row.caseDailyNumb),
            new(Treasure, row.heroCaseDailyID, row.heroCaseDailyNumb)];

    /// <summary>The mystery gifts of a claim. They are no draw: each claim takes the next of the list.</summary>
    static IEnumerable<Reward> MysteryGifts(SubscriptionDBModel row)
    {
        var gifts = Definitions.Get<SubscriptionData>().listMysteryGift;
        return Enumerable.Range(Math.Max(row.dayActive, 0) * row.caseMysteryNumb, row.caseMysteryNumb)
            .Select(index => BattlePay.Of(gifts[index % gifts.Count]));
    }

    /// <summary>Gives today's gift and answers it; nothing if none waits.</summary>
    public List<(Reward, GameItemManager.HeroGift)> Claim(SubscriptionDBModel row)
    {
        if (!HasGift(row)) return [];
        var given = DailyGift(row).Concat(MysteryGifts(row))
            .Select(gift => (gift, GameItemManager.GetInstance().Grant(gift, CurrencySource.Subscription))).ToList();
        row.dailyBonus = 0;
        row.dayActive++;
        row.lastTimeClaimBonus = Clock.Now.ToString(ClaimFormat, CultureInfo.InvariantCulture);
        Property.SetInt(ClaimedKey(row), Days.Number);
        Keep(row);
        return given;
    }
}
