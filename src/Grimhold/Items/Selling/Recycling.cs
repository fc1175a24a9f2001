namespace Grimhold;

/// <summary>Turns weapons into scrap.</summary>
public static class Recycling
{
    const float Growth = 1.07f, ShareOfLevels = 0.3f;
    const int LevelsOfTheWeapon = 5, MostWins = 2;

    /// <summary>
    /// The scrap of a weapon. Every level counts at the price of the next one; the content check keeps level caps below where that would
    /// pay. For a weapon of a later age, which gifts and gems bring, the scrap of a few wins is the most: it would buy all levels of the
    /// others.
    /// </summary>
    public static double ScrapFor(ItemModel weapon)
    {
        double win = BattlePay.Scrap, level = Math.Min(MathF.Pow(Growth, weapon.level - 1) * (double)weapon.lvUpGold, win);
        return (Math.Min(LevelsOfTheWeapon * (double)weapon.lvUpGold, MostWins * win) + ShareOfLevels * (weapon.level - 1) * level)
            * GameConstant.recycleScrapFactor[weapon.evolutionLevel - 1];
    }

    /// <summary>Takes the weapons; the popup that shows the scrap gives it in the same frame.</summary>
    public static void Recycle(IEnumerable<ItemModel> weapons)
    {
        var spare = weapons.Where(GameItemManager.IsSpare).ToList();
        if (spare.Count == 0) return;
        var scrap = new LevelBonusItemModel { bonusItemTypes = BonusItems.BonusItemType.Scrap, bonusValue = (long)spare.Sum(ScrapFor) };
        foreach (var weapon in spare) GameItemManager.GetInstance().RemoveItem(weapon, 1);
        ItemUpgrade.Changed.Raise();
        Main.ShowPopupClaimItemNEW([scrap], CurrencySource.SellItem);
    }
}
