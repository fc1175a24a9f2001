namespace Grimhold.Bench;

/// <summary>
/// The habit of keeping everybody armed: the best weapons go to the heroes and the next best to the allies, copies that nobody would rather
/// wear are fused, scrap and VIP tokens raise them, and what nobody needs becomes scrap.
/// </summary>
sealed class KeepsWeapons : Habit
{
    const double WorthAChange = 1.05, WorthGems = 1.15, ForAllies = 0.05;
    const int GemsKept = 100;

    static List<ItemModel> Weapons => Profile.listItemWeapontModel.listItemModel;

    public override void Follow()
    {
        foreach (var hero in Squad.Heroes.OrderByDescending(Squad.Talent)) Arm(hero);
        Fuse();
        foreach (var ally in CastleManager.GetInstance().listSupportHero.Values)
            if (GameItemManager.GetInstance().GetStrongestItem(ally, ItemType.Weapon) is { } better) Equipment.Wear(ally, better);
        Forge();
        Recycle();
    }

    static ItemModel WornBy(CharacterModel hero) => Equipment.WornBy(hero, ItemType.Weapon)!;

    /// <summary>Tells whether some hero will change to it as soon as the scrap reaches.</summary>
    static bool IsWanted(ItemModel weapon) =>
        Squad.Heroes.Exists(hero => Equipment.Fits(weapon, hero)
            && Worth(hero, weapon, double.MaxValue) > Worth(hero, WornBy(hero), double.MaxValue) * WorthAChange);

    /// <summary>
    /// Turns spare weapons into scrap, but for those that could still be fused into a hero's weapon or are of a later age.
    /// </summary>
    static void Recycle()
    {
        var worn = Squad.Heroes.ConvertAll(WornBy);
        var spare = Weapons.FindAll(weapon => GameItemManager.IsSpare(weapon) && weapon.lvUpGold < worn.Max(best => best.lvUpGold)
            && !worn.Exists(best => best.itemID == weapon.itemID) && !IsWanted(weapon));
        if (spare.Count > 0) Recycling.Recycle(spare);
    }

    static void Fuse()
    {
        foreach (var weapon in Weapons.OrderByDescending(weapon => weapon.equip).ThenByDescending(weapon => weapon.evolutionLevel).ToList())
            while (weapon.numb > 0 && !Fusion.IsTop(weapon) && new QuickFusion(weapon) is var quick
                && quick.Progress(weapon.evolutionLevel + 1) >= 1 && !quick.Copies.Any(IsWanted)
                && Fusion.Fuse(weapon, quick.CopiesFor(weapon.evolutionLevel + 1), weapon.evolutionLevel + 1)) { }
    }

    /// <summary>Fuses all spare copies into a weapon.</summary>
    public static void Fuse(ItemModel weapon)
    {
        while (Fusion.IsPaid(weapon)
            && Fusion.Fuse(weapon, new QuickFusion(weapon).CopiesFor(weapon.evolutionLevel + 1), weapon.evolutionLevel + 1)) { }
    }

    /// <summary>What one more weapon of that kind would add to the squad's power, in parts of it.</summary>
    public static double GainOf(ItemModel model) => Squad.Heroes.Where(hero => Equipment.Fits(model, hero))
        .Select(hero => Worth(hero, model, Player.scrap) / Worth(hero, WornBy(hero), Player.scrap) - 1).Append(0).Max()
        / Squad.Heroes.Count;

    /// <summary>
    /// Gives the hero a better weapon, if there is one. It is judged by what the scrap would make of it that no comrade can use. If one
    /// that a comrade has is much better than all spare ones, a copy of it is bought.
    /// </summary>
    static void Arm(CharacterModel hero)
    {
        var worn = WornBy(hero);
        double purse = Player.scrap / Math.Max(1, Squad.Heroes.Count(other => other == hero || !ItemUpgrade.IsTop(WornBy(other))));
        var best = Weapons.Where(weapon => GameItemManager.IsSpare(weapon) && Equipment.Fits(weapon, hero)).MaxBy(Value);
        if (Squad.Heroes.Select(other => Game.GetItemWithId(WornBy(other).itemID)!)
            .Where(model => model.gemUnlock <= Player.diamond - GemsKept && Equipment.Fits(model, hero)).MaxBy(Value) is { } model
            && Value(model) > Math.Max(Value(worn), best is null ? 0 : Value(best)) * WorthGems
            && Wallet.TryPay(Price.Gems(model.gemUnlock), CurrencySpendSource.UpgradeItem))
        {
            GameItemManager.GetInstance().Grant(Reward.Of(model), CurrencySource.Other);
            best = Weapons.Last(weapon => weapon.itemID == model.itemID && GameItemManager.IsSpare(weapon));
        }
        if (best is null || Value(best) <= Value(worn) * WorthAChange) return;
        Equipment.Wear(hero, best);
        while (!ItemUpgrade.IsTop(best) && ItemUpgrade.ScrapPrice(best) is var price && price.Amount <= purse
            && ItemUpgrade.TryRaise(best, price)) purse -= price.Amount;

        double Value(ItemModel weapon) => Worth(hero, weapon, purse + (weapon == worn ? 0 : Recycling.ScrapFor(worn) / 2));
    }

    /// <summary>A hero's damage a second with that weapon, when so much scrap has gone into it.</summary>
    static double Worth(CharacterModel hero, ItemModel weapon, double scrap)
    {
        int own = weapon.level, last = ItemStats.MaxLevel(weapon);
        weapon.level = Math.Max(own, 1);
        while (weapon.level < last && (scrap -= ItemUpgrade.ScrapPrice(weapon).Amount) >= 0) weapon.level++;
        double rate = hero.CurrentEvolution.atkRate + weapon.GetItemAtkRate(weapon.level, hero);
        if (weapon.numbBullet > 0) rate = weapon.numbBullet / (weapon.numbBullet / rate + weapon.reloadTime);
        double worth = (1 + weapon.GetItemDamage(weapon.level, hero) / 100) * rate * Squad.Crowd(weapon.weaponType);
        weapon.level = own;
        return worth;
    }

    /// <summary>Raises the weapons that are worn. Tokens buy the levels for which the scrap no longer reaches.</summary>
    static void Forge()
    {
        var wearers = Squad.Heroes.ToDictionary(WornBy);
        while (wearers.Keys.Where(CanRaise).MaxBy(weapon => Gain(weapon) / ItemUpgrade.ScrapPrice(weapon).Amount) is { } next
            && ItemUpgrade.TryRaise(next, ItemUpgrade.ScrapPrice(next))) { }
        while (Player.goldenStar > 0 && wearers.Keys.Where(weapon => !ItemUpgrade.IsTop(weapon)).MaxBy(Gain) is { } dear
            && ItemUpgrade.TryRaise(dear, new(Currency.VipTokens, 1))) { }

        foreach (var weapon in CastleManager.GetInstance().listSupportHero.Values.Select(ally => Equipment.WornBy(ally, ItemType.Weapon))
            .OfType<ItemModel>())
            while (CanRaise(weapon) && IsSmall(ItemUpgrade.ScrapPrice(weapon), ForAllies)
                && ItemUpgrade.TryRaise(weapon, ItemUpgrade.ScrapPrice(weapon))) { }

        double Gain(ItemModel weapon) => Squad.GainOfLevel(wearers[weapon], weapon);
        static bool CanRaise(ItemModel weapon) => !ItemUpgrade.IsTop(weapon) && Wallet.CanPay(ItemUpgrade.ScrapPrice(weapon));
    }
}
