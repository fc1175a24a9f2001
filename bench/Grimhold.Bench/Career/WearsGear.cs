namespace Grimhold.Bench;

/// <summary>
/// The habit of seeing to armour and artifacts: equal ones are fused, everybody wears the best that is left, and levels cost a little of
/// the coins.
/// </summary>
sealed class WearsGear : Habit
{
    const double ForALevel = 0.03;

    public static readonly ItemType[] Kinds = [ItemType.Armor, ItemType.Artifact];

    public override void Follow()
    {
        foreach (var hero in Squad.Heroes.OrderByDescending(Squad.Talent))
            foreach (var kind in Kinds)
            {
                if (GameItemManager.GetInstance().GetStrongestItem(hero, kind) is { } better) Equipment.Wear(hero, better);
                if (Equipment.WornBy(hero, kind) is { } worn) Raise(worn);
            }
    }

    static void Raise(ItemModel item)
    {
        while (!Fusion.IsTop(item) && new QuickFusion(item) is var quick && quick.Progress(item.evolutionLevel + 1) >= 1
            && Fusion.Fuse(item, quick.CopiesFor(item.evolutionLevel + 1), item.evolutionLevel + 1)) { }
        while (!ItemUpgrade.IsTop(item) && Price.Coins(item.lvUpGold * item.level) is var price && IsSmall(price, ForALevel)
            && Wallet.CanPay(ItemUpgrade.GemsToHold(item))
            && ItemUpgrade.TryRaise(item, price)) { }
    }
}
