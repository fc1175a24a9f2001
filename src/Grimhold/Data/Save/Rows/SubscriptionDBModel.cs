using SQLite;

namespace Grimhold;

/// <summary>A store subscription: 1 is paid by the week, 2 by the month.</summary>
public sealed class SubscriptionDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    /// <summary>When the daily gift was last claimed, "" if never.</summary>
    public string? lastTimeClaimBonus { get; set; }
    /// <summary>The store's product.</summary>
    public string? packageID { get; set; }
    public string? realPrice { get; set; }
    /// <summary>1 while today's gift waits.</summary>
    public int dailyBonus { get; set; }
    /// <summary>1 while the subscription is active.</summary>
    public int unlock { get; set; }
    public int isGet1StGift { get; set; }
    /// <summary>Daily gifts claimed so far.</summary>
    public int dayActive { get; set; }
    // The first gift: VIP tokens, and keys of two cases.
    public int goldernStar1St { get; set; }
    public int case1stID { get; set; }
    public int case1stNumb { get; set; }
    public int heroCase1StID { get; set; }
    public int heroCase1StNumb { get; set; }
    // The daily gift: the same, and draws from the mystery gifts.
    public int goldernStarDaily { get; set; }
    public int caseDailyID { get; set; }
    public int caseDailyNumb { get; set; }
    public int heroCaseDailyID { get; set; }
    public int heroCaseDailyNumb { get; set; }
    public int caseMysteryID { get; set; }
    public int caseMysteryNumb { get; set; }
    // Standing bonuses: percents, but for the boss tickets and gems of each new day.
    public float bonusGold { get; set; }
    public float bonusScrap { get; set; }
    public float bonusToken { get; set; }
    public int bonusBossTicket { get; set; }
    public float bonusRPPrestige { get; set; }
    public float bonusCash { get; set; }

    public static SubscriptionDBModel CreateSubLazy()
    {
        var row = new SubscriptionDBModel { id = 1, packageID = "grimhold.subscription1", lastTimeClaimBonus = "" };
        row.GetDataLazy();
        return row;
    }

    public static SubscriptionDBModel CreateSubAFK()
    {
        var row = new SubscriptionDBModel { id = 2, packageID = "grimhold.subscription2", lastTimeClaimBonus = "" };
        row.GetDataAFK();
        return row;
    }

    /// <summary>What the first subscription gives today; its state stays.</summary>
    public void GetDataLazy()
    {
        Give(tokens: 10, keys: 2, dailyTokens: 10, dailyKeys: 2, mysteryGifts: 1);
        (bonusGold, bonusBossTicket, bonusCash) = (5, 5, 0);
    }

    public void GetDataAFK()
    {
        Give(tokens: 20, keys: 4, dailyTokens: 15, dailyKeys: 3, mysteryGifts: 2);
        (bonusGold, bonusBossTicket, bonusCash) = (10, 10, 100);
    }

    void Give(int tokens, int keys, int dailyTokens, int dailyKeys, int mysteryGifts)
    {
        (goldernStar1St, goldernStarDaily) = (tokens, dailyTokens);
        (case1stID, heroCase1StID, caseDailyID, heroCaseDailyID, caseMysteryID) = (12, 13, 12, 13, 1);
        case1stNumb = heroCase1StNumb = keys;
        caseDailyNumb = heroCaseDailyNumb = dailyKeys;
        caseMysteryNumb = mysteryGifts;
        bonusScrap = bonusToken = bonusRPPrestige = 0;
    }
}
