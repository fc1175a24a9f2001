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
    /// <summary>
    /// The end of each subscription by <see cref="PassedTime"/>, by its id. One that the store has never spoken of has no end.
    /// </summary>
    readonly Dictionary<int, DateTime> ends = [];

    public Signal Changed { get; } = new();

    protected override void Load()
    {
        var stored = Db.Table<SubscriptionDBModel>();
        listSubDBModel = [Kept(SubscriptionDBModel.CreateSubLazy()), Kept(SubscriptionDBModel.CreateSubAFK())];
        listSubDBModel[0].GetDataLazy();
        listSubDBModel[1].GetDataAFK();
        foreach (var row in listSubDBModel)
            if (Clock.TryRead(Property.GetText(EndKey(row)), out var end)) ends[row.id] = end;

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

    static string EndKey(SubscriptionDBModel row) => $"subscription.ends.{row.id}";
    static int DaysOf(SubscriptionDBModel row) => row.id == 1 ? 7 : 30;

    public DateTime? EndOf(SubscriptionDBModel row) => ends.TryGetValue(row.id, out var end) ? end : null;
    public bool IsActive(SubscriptionDBModel row) => row.unlock == 1 && !(EndOf(row) <= PassedTime.Now);

    /// <summary>The number of the first subscription that doesn't run, from 1; 0 if both do.</summary>
    public int GetSubPage() => listSubDBModel.FindIndex(row => !IsActive(row)) + 1;

    /// <summary>Begins a subscription that was paid for: until the end that the store names, else for its whole time.</summary>
    /// <param name="bought">The day of one that another castle of the player's had: of its time only the rest is left.</param>
    public void Begin(SubscriptionDBModel row, DateTime? bought = null)
    {
        var end = bought is { } day ? PassedTime.Of(day).AddDays(DaysOf(row))
            : Platform.Now.Store.Subscriptions().Where(info => info.ProductId == row.packageID && info.IsSubscribed)
                .Select(info => info.Ends).DefaultIfEmpty(PassedTime.Now.AddDays(DaysOf(row))).First();
        if (!IsActive(row))
        {
            row.unlock = 1;
            row.dailyBonus = 1;
            row.dayActive = 0;
            row.isGet1StGift = 0;
        }
        else if (bought is not null && !(EndOf(row) < end)) return; // what runs here runs longer
        SaveUntil(row, end);
    }

    /// <summary>
    /// Takes over what the store says of a subscription. It has the last word, unless it speaks of a time before the one that runs, or does
    /// not know of the last purchase, which was made on another machine.
    /// </summary>
    public void CheckSubScription(SubscriptionInfo info)
    {
        if (listSubDBModel.Find(row => row.packageID == info.ProductId) is not { } row) return;
        bool isEarlier = info.Ends <= EndOf(row)?.AddDays(-DaysOf(row)) || info.Bought?.AddDays(1) <= LastBought(row);
        if (isEarlier && info.Ends < EndOf(row)) return;
        row.unlock = info.IsSubscribed ? 1 : 0;
        SaveUntil(row, info.Ends);
        CheckDailyBonus();
    }

    DateTime? LastBought(SubscriptionDBModel row)
    {
        var days = IAPStoreManager.GetInstance().DaysOf(Tariff.WeekSubscription + listSubDBModel.IndexOf(row)).ToList();
        return days.Count > 0 ? PassedTime.Of(days.Max()) : null;
    }

    void SaveUntil(SubscriptionDBModel row, DateTime end)
    {
        Property.SetText(EndKey(row), Clock.Write(ends[row.id] = end));
        Db.Save(row);
        Changed.RaiseLater();
    }

    // ---------------------------------------------------------------- gifts

    /// <summary>Locks subscriptions that are over, and lays out the gift of a day that hasn't had one.</summary>
    public void CheckDailyBonus()
    {
        foreach (var row in listSubDBModel)
        {
            var now = !IsActive(row) ? (0, 0) : (1, row.dailyBonus == 1 || !HadTodaysGift(row) ? 1 : 0);
            if ((row.unlock, row.dailyBonus) == now) continue;
            (row.unlock, row.dailyBonus) = now;
            Db.Save(row);
            Changed.RaiseLater();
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
            .Select(index => Reward.Of(gifts[index % gifts.Count]));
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
        Db.Save(row);
        Property.SetInt(ClaimedKey(row), Days.Number);
        Changed.RaiseLater();
        return given;
    }
}
