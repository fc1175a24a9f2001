using SQLite;

namespace Grimhold;

/// <summary>The row of a subscription: 1 is paid by the week, 2 by the month.</summary>
public sealed class SubscriptionDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    /// <summary>The time at which the daily gift was last claimed, "" if never.</summary>
    public string? lastTimeClaimBonus { get; set; }
    /// <summary>The id under which the platform's store sells the subscription.</summary>
    public string? packageID { get; set; }
    public string? realPrice { get; set; }
    /// <summary>1 while today's gift waits.</summary>
    public int dailyBonus { get; set; }
    /// <summary>1 while the subscription is active.</summary>
    public int unlock { get; set; }
    public int isGet1StGift { get; set; }
    /// <summary>How many daily gifts were claimed so far.</summary>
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

    /// <summary>Copies all of a definition but what a player's row keeps when it changes: who it is, and its state.</summary>
    static readonly FieldCopy<SubscriptionDBModel> gifts =
        new(nameof(id), nameof(lastTimeClaimBonus), nameof(packageID), nameof(realPrice), nameof(dailyBonus), nameof(unlock),
            nameof(isGet1StGift), nameof(dayActive));

    static SubscriptionDBModel Definition(int id) => Definitions.Get<SubscriptionData>().listSubDBModel.Single(row => row.id == id);

    public static SubscriptionDBModel CreateSubLazy() => Create(1);
    public static SubscriptionDBModel CreateSubAFK() => Create(2);

    static SubscriptionDBModel Create(int id)
    {
        var definition = Definition(id);
        var row = new SubscriptionDBModel { id = id, packageID = definition.packageID, lastTimeClaimBonus = "" };
        gifts.Copy(definition, row);
        return row;
    }

    /// <summary>Takes over what the first subscription gives today; its state stays.</summary>
    public void GetDataLazy() => gifts.Copy(Definition(1), this);
    public void GetDataAFK() => gifts.Copy(Definition(2), this);
}
