namespace Grimhold;

/// <summary>Sells the castle's levels. The first upgrade is free, and brings an ally to a player who has none.</summary>
public static class CastleUpgrade
{
    const int FirstAlly = 1;

    public static int Level => CastleManager.GetInstance().curCastleModel.level;
    public static CastleLevelupModel Now => CastleManager.GetInstance().curCastleModel.listLevelUp[Level - 1];

    /// <summary>What the next level brings; none at the last one.</summary>
    public static CastleLevelupModel? Next => CastleManager.GetInstance().curCastleModel.listLevelUp.ElementAtOrDefault(Level);

    public static Price Coins => Price.Coins(Level > 1 ? Next?.coinUpgrade ?? 0 : 0);
    public static Price Gems => Price.Gems(Level > 1 ? Next?.gemUpgrade ?? 0 : 0);

    /// <summary>What the wall withstands when it goes into battle: the squad adds to the castle's own values.</summary>
    public static (double Blood, double Armor, double Regain) Strength
    {
        get
        {
            var blood = (double)Now.blood;
            var armor = (double)Now.armor;
            var regain = (double)Now.regain;
            var stats = new HeroData();
            foreach (var hero in CastleManager.GetInstance().Squad)
            {
                stats.SetHeroModel(hero);
                blood += Math.Truncate(stats.GetHeroBlood());
                armor += Math.Truncate(stats.GetHeroArmor());
                regain += Math.Truncate(stats.GetHeroRegain());
            }
            return (blood, armor, regain);
        }
    }

    public static bool TryUpgrade()
    {
        if (Next is null || !Wallet.TryPay([Gems, Coins], CurrencySpendSource.Other)) return false;
        if (Level == 1)
        {
            if (AllyRoster.All.Count == 0)
                GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.AllyHero, FirstAlly, 1), CurrencySource.Other);
            UnlockFirstAlliesUI.Announce();
        }
        var castle = CastleManager.GetInstance();
        castle.curCastleDBModel.level = Level + 1;
        castle.UpdateCastle(castle.curCastleDBModel);
        Deeds.WallUpgraded();
        return true;
    }
}
