namespace Grimhold.Bench;

/// <summary>
/// Equal weapons are fused, the best go to the heroes and the next best to the allies, scrap and VIP tokens raise them, and what
/// nobody needs becomes scrap.
/// </summary>
sealed class KeepsWeapons : Habit
{
    const double WorthAChange = 1.05, WorthGems = 1.15, ForAllies = 0.05;
    const int GemsKept = 100;

    static List<ItemModel> Weapons => Profile.listItemWeapontModel.listItemModel;

    public override void Follow()
    {
        Fuse();
        foreach (var hero in Squad.Heroes.OrderByDescending(Squad.Talent)) Arm(hero);
        foreach (var ally in CastleManager.GetInstance().listSupportHero.Values)
            if (Equipment.Better(ally, ItemType.Weapon) is { } better) Equipment.Wear(ally, better);
        Forge();
        Recycle();
    }

    /// <summary>What could still be fused into a hero's weapon stays, and so does what is of a later age.</summary>
    static void Recycle()
    {
        var worn = Squad.Heroes.ConvertAll(hero => Equipment.WornBy(hero, ItemType.Weapon)!);
        var spare = Weapons.FindAll(weapon => GameItemManager.IsSpare(weapon) && weapon.lvUpGold < worn.Max(best => best.lvUpGold) && !worn.Exists(best => best.itemID == weapon.itemID));
        if (spare.Count > 0) Recycling.Recycle(spare);
    }

    static void Fuse()
    {
        foreach (var weapon in Weapons.OrderByDescending(weapon => weapon.equip).ThenByDescending(weapon => weapon.evolutionLevel).ToList())
            while (weapon.numb > 0 && !Fusion.IsTop(weapon) && new QuickFusion(weapon) is var quick && quick.Progress(weapon.evolutionLevel + 1) >= 1
                && Fusion.Fuse(weapon, quick.CopiesFor(weapon.evolutionLevel + 1), weapon.evolutionLevel + 1)) { }
    }

    /// <summary>
    /// A new weapon is judged by what the hero's share of the scrap makes of it. If one that a comrade has is much better than all
    /// spare ones, a copy of it is bought.
    /// </summary>
    static void Arm(CharacterModel hero)
    {
        double purse = Player.scrap / Squad.Heroes.Count;
        var worn = Equipment.WornBy(hero, ItemType.Weapon)!;
        double refund = Recycling.ScrapFor(worn) / 2;
        var best = Weapons.Where(weapon => GameItemManager.IsSpare(weapon) && Equipment.Fits(weapon, hero)).MaxBy(Worth);
        if (Squad.Heroes.Select(other => Equipment.WornBy(other, ItemType.Weapon)!).Select(weapon => Game.GetItemWithId(weapon.itemID)!)
            .Where(model => model.gemUnlock <= Player.diamond - GemsKept && Equipment.Fits(model, hero)).MaxBy(Worth) is { } model
            && Worth(model) > Math.Max(Worth(worn), best is null ? 0 : Worth(best)) * WorthGems && Wallet.TryPay(Price.Gems(model.gemUnlock), CurrencySpendSource.UpgradeItem))
        {
            GameItemManager.GetInstance().Grant(Reward.Of(model), CurrencySource.Other);
            best = Weapons.Last(weapon => weapon.itemID == model.itemID && GameItemManager.IsSpare(weapon));
        }
        if (best is not null && Worth(best) > Worth(worn) * WorthAChange) Equipment.Wear(hero, best);

        double Worth(ItemModel weapon)
        {
            int own = weapon.level, last = ItemStats.MaxLevel(weapon);
            weapon.level = Math.Max(own, 1);
            for (double left = purse + (weapon == worn ? 0 : refund); weapon.level < last && (left -= ItemUpgrade.ScrapPrice(weapon).Amount) >= 0;) weapon.level++;
            double rate = hero.CurrentEvolution.atkRate + weapon.GetItemAtkRate(weapon.level, hero);
            if (weapon.numbBullet > 0) rate = weapon.numbBullet / (weapon.numbBullet / rate + weapon.reloadTime);
            double worth = (1 + weapon.GetItemDamage(weapon.level, hero) / 100) * rate * Crowd(weapon.weaponType);
            weapon.level = own;
            return worth;
        }
    }

    /// <summary>What a kind is worth beyond its steady fire, for some hit many: found with equal squads.</summary>
    static double Crowd(WeaponType kind) => kind switch
    {
        WeaponType.Smg => 0.75,
        WeaponType.ShotGun => 1.9,
        WeaponType.Sniper => 1.88,
        WeaponType.Missile => 1.86,
        WeaponType.Scifi => 1.36,
        _ => 1
    };

    /// <summary>Tokens buy the levels for which the scrap no longer reaches.</summary>
    static void Forge()
    {
        var wearers = Squad.Heroes.ToDictionary(hero => Equipment.WornBy(hero, ItemType.Weapon)!);
        while (wearers.Keys.Where(CanRaise).MaxBy(weapon => Gain(weapon) / ItemUpgrade.ScrapPrice(weapon).Amount) is { } next && ItemUpgrade.TryRaise(next, ItemUpgrade.ScrapPrice(next))) { }
        while (Player.goldenStar > 0 && wearers.Keys.Where(weapon => !ItemUpgrade.IsTop(weapon)).MaxBy(Gain) is { } dear && ItemUpgrade.TryRaise(dear, new(Currency.VipTokens, 1))) { }

        foreach (var weapon in CastleManager.GetInstance().listSupportHero.Values.Select(ally => Equipment.WornBy(ally, ItemType.Weapon)).OfType<ItemModel>())
            while (CanRaise(weapon) && IsSmall(ItemUpgrade.ScrapPrice(weapon), ForAllies) && ItemUpgrade.TryRaise(weapon, ItemUpgrade.ScrapPrice(weapon))) { }

        double Gain(ItemModel weapon) => Squad.GainOfLevel(wearers[weapon], weapon);
        static bool CanRaise(ItemModel weapon) => !ItemUpgrade.IsTop(weapon) && Wallet.CanPay(ItemUpgrade.ScrapPrice(weapon));
    }
}
