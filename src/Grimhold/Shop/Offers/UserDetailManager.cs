using static Grimhold.UserDetailManager.UserCatalogDetail;
using static Grimhold.UserDetailManager.UserGroupTypeDetail;

namespace Grimhold;

/// <summary>Sorts the player by what he spends, watches and lacks, and by how fast he gets on.</summary>
public sealed class UserDetailManager : Store<UserDetailManager>
{
    public enum UserCatalogDetail
    {
        VipUser, IAPUser, AdsUser, HardCodeUSer, PlayLessUser, LowDevice, HightDevice, TableUser, TrendIAP, TrendADS,
        NewUser, OldUser, Normal, Other, NoGem, NoCoins, LessAllies, LessItems
    }

    public enum UserGroupTypeDetail { NoPaySub1, NoPaySub2, NoPaySub3, PaySub1, PaySub2, PaySub3, MuchPaySub1, MuchPaySub2, MuchPaySub3 }

    static readonly string[] adCounters = ["luckySpinNumb", "x2CoinsOnWin", "x2CoinsOnLose", "x2CoinsOffline", "x2CoinsPush"];

    /// <summary>The player's kind by what he spends, by the ads that he watches, and by how fast he gets on.</summary>
    public UserCatalogDetail userCatalog1 = Other, userCatalog2 = Other, userCatalog3 = Other;
    /// <summary>Whether the player is often in the shop, often without gems, and often without coins.</summary>
    public UserCatalogDetail userCatalog4 = Other, userCatalog5 = Other, userCatalog6 = Other;
    public UserGroupTypeDetail userGroupTypeDetail;
    public int totalUserAds;

    protected override void Load() => GetUserDetail();

    /// <summary>Sorts the player anew.</summary>
    public void GetUserDetail()
    {
        var spent = Prefs.GetFloat("totalMoneyBuy");
        var isVip = Player.vipLevel >= 2;
        var days = LoginCalendar.LoginDay;
        var zone = Player.zoneID;
        totalUserAds = adCounters.Sum(counter => Prefs.GetInt(counter));
        if (isVip) userCatalog1 = VipUser;
        else if (spent > 0) userCatalog1 = IAPUser;
        else if (days >= 5) userCatalog1 = OldUser;
        else if (days >= 3) userCatalog1 = Normal;
        else userCatalog1 = NewUser;
        userCatalog2 = totalUserAds switch { > 30 => AdsUser, > 15 => TrendADS, _ => Normal };
        if (zone >= 3 || zone == 2 && Player.stageID >= 8 && days <= 2) userCatalog3 = HardCodeUSer;
        else if (days > zone) userCatalog3 = PlayLessUser;
        else userCatalog3 = Normal;
        if (Habits.IsOften(Habits.ShopOpenings)) userCatalog4 = TrendIAP;
        if (Habits.IsOften(Habits.GemRefusals)) userCatalog5 = NoGem;
        if (Habits.IsOften(Habits.CoinRefusals)) userCatalog6 = NoCoins;
        userGroupTypeDetail = (isVip, spent) switch
        {
            (true, >= 20) or (_, >= 40) => MuchPaySub3,
            (true, > 10) or (_, >= 20) => MuchPaySub2,
            (true, _) or (_, >= 10) => MuchPaySub1,
            (_, >= 5) => PaySub3,
            (_, >= 2) => PaySub2,
            (_, > 0) => PaySub1,
            _ when totalUserAds > 5 => NoPaySub3,
            _ when totalUserAds > 0 => NoPaySub2,
            _ => zone == 1 ? (UserGroupTypeDetail)(Save._gameStatsDBModel?.userSubGroup ?? 0) : NoPaySub1
        };
    }

    /// <summary>The wheel's factor for a player of this kind. It has no effect: the wheel draws alike for everybody.</summary>
    public float GetLuckySpinValue()
    {
        GetUserDetail();
        return (userCatalog1, userCatalog2, userCatalog3) switch
        {
            (VipUser or IAPUser, _, _) => Remote.LuckySpinPurchaseUser,
            (_, AdsUser, _) => Remote.LuckySpinADSUser,
            (_, _, PlayLessUser) => Remote.LuckySpinPlayLessUser,
            (_, _, HardCodeUSer) => Remote.LuckySpinHardCoreUser,
            _ => Remote.LuckySpinNormalUser
        };
    }
}
