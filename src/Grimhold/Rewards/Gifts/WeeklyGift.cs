using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Four weeks of seven gifts for seasoned players, over and over. It counts its days apart from the other gifts.</summary>
public static class WeeklyGift
{
    public const int Weeks = 4, DaysOfWeek = 7;

    /// <summary>The days of a week that hold more than money.</summary>
    public const int SetDay = 2, EpicDay = 5, AllyDay = 7;

    /// <summary>Whether the gift of the day waits.</summary>
    internal static readonly Stored<bool> Waits = Stored.Switch("DailyGiftLogin");
    static readonly Stored<int> claimed = Stored.Int("weekly.gift.claimed");

    /// <summary>The ids of the weapon, armour and artifact of each set.</summary>
    static readonly int[][] rareSets = [[12, 209, 408], [3, 203, 408], [21, 217, 408]];

    static int Place => Math.Max(claimed.Value, 0) % (Weeks * DaysOfWeek);

    /// <summary>The week of the gift whose turn it is, from 1.</summary>
    public static int Week => Place / DaysOfWeek + 1;
    public static int Day => Place % DaysOfWeek + 1;

    public static bool CanClaim => Waits.Value;

    public static GiftState StateOf(int week, int day) => GiftList.StateAt((week, day).CompareTo((Week, Day)), CanClaim);

    public static IEnumerable<Reward> RareSet(int set) => rareSets[set].Select(Item);

    /// <summary>The gift of a day; none on the days of the set, which is chosen, and of the ally who is drawn.</summary>
    public static Reward? RewardOf(int week, int day) => day switch
    {
        1 => SomeCoins(week * Remote.day1CoinsGift, week),
        4 => SomeCoins(250_000, 5),
        EpicDay => Item(EpicItem(week)),
        6 => new(Gem, 0, 500),
        AllyDay => new(AllyHero, week switch { 1 => 8, 2 => 9, 3 => 7, _ => 6 }, 1),
        _ => null
    };

    static Reward SomeCoins(long least, int battles) => new(Coins, 0, Math.Max(least, (long)(battles * BattlePay.Coins)));

    /// <summary>The epic item of a week. Armour and weapons suit the main hero.</summary>
    static int EpicItem(int week) => week switch
    {
        1 => Player.mainHero switch { 3 => 218, 2 => 204, _ => 211 },
        3 => 403,
        _ => Player.mainHero switch { 3 => 25, 2 => 5, _ => 13 }
    };

    static Reward Item(int id) => Reward.Of(Definitions.Item(id)!);

    static Reward DrawAlly() => new(AllyHero, Rand.Range(3, Player.zoneID switch { <= 3 => 5, <= 7 => 6, _ => 8 } + 1), 1);

    /// <summary>Grants today's gift and shows it.</summary>
    /// <param name="set">The player's choice, on the day that has one.</param>
    public static bool Claim(int? set = null)
    {
        if (!CanClaim || (Day == SetDay) != set.HasValue) return false;
        var rewards = set is { } chosen ? RareSet(chosen) : [RewardOf(Week, Day) ?? DrawAlly()];
        new Payout(CurrencySource.DailyGift).Give(rewards).Show();
        claimed.Value = Place + 1;
        Waits.Value = false;
        return true;
    }
}
