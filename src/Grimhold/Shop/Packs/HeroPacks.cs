namespace Grimhold;

/// <summary>Packs that promise a hero. They are for those only who lack him.</summary>
static class HeroPacks
{
    static bool IsHero(BonusItems entry) => entry.bonusItemTypes == BonusItems.BonusItemType.MainHero;

    public static bool HoldsOwnedHero(InAppModel pack) =>
        pack.listBonusItems.Exists(entry => IsHero(entry) && Profile.listMainHeroesDB.ContainsKey(entry.itemID));

    public static bool HoldsOwnedHero(int pack) =>
        ListIAPManager.GetInstance().GetInAppModelWithPackID(pack) is { } model && HoldsOwnedHero(model);

    /// <summary>Tells whether a pack has nothing new: it is bought, or its hero is with the player already.</summary>
    public static bool IsOwned(int pack) => IAPStoreManager.GetInstance().CheckIAPPackage(pack) || HoldsOwnedHero(pack);

    /// <summary>The stage after which the hero of a pack joins for nothing; none if the pack brings nobody.</summary>
    public static int? JoinsAt(InAppModel pack) => pack.listBonusItems.Find(IsHero) is { } hero ? JoinsAt(Reward.Of(hero)) : null;

    /// <summary>The same of a single reward, whatever it is sold for.</summary>
    public static int? JoinsAt(Reward reward) =>
        reward.Kind == BonusItems.BonusItemType.MainHero && GameItemManager.CardsFor(reward) is null
            ? HeroUIController.JoinsAt(reward.Id) : null;

    /// <summary>Tells whether somebody joins with a pack who would not do so anyway once a stage is won.</summary>
    public static bool BringsHero(int pack, StagePlace stage) =>
        ListIAPManager.GetInstance().GetInAppModelWithPackID(pack) is { } model && JoinsAt(model) is { } joins && joins != stage.Index;

    /// <summary>Lets an offer show itself anew after each purchase, and when a hero has joined in another way.</summary>
    public static void FollowOffers(this Component offer, Action show)
    {
        offer.Listen(IAPMoneyController.Instance().OnIapSuccess, _ => show());
        offer.Listen(GameItemManager.HeroJoined, show);
    }
}
