/*
 * Flattens the values of all definition files into one list, then tests the records among them
 * against rules that span several fields, records or files. The keys are compared first, then
 * items, recipes, cases and perks are tested one record at a time, and last come the two searches
 * across files, for allies and packs. Each test picks its records from the list by type and hands
 * a broken rule to the check, together with the value at which it was found.
 */
namespace Grimhold;

/// <summary>
/// A check of the content: definitions fit together. Ids are unique and lead somewhere, and the numbers keep the promises of the game's
/// rules.
/// </summary>
sealed class DefinitionSetRule : ContentRule
{
    /// <summary>
    /// Check fills both fields before it runs a test, since the helpers read them instead of taking
    /// parameters.
    /// </summary>
    List<DefinitionFile.Value> values = [];
    ContentCheck check = null!;

    public override void Check(ContentCheck check)
    {
        this.check = check;
        values = [.. DefinitionFile.All.SelectMany(f => f.Values)];

        Unique<CharacterModel>(c => c.charID);
        Unique<EnemyModel>(e => e.charID);
        Unique<ItemModel>(i => i.itemID);
        Unique<CraftModel>(r => r.craftId);
        Unique<TreaSureModel>(b => b.id);
        Unique<ReSearchSkillModel>(p => p.skillID);
        Unique<ReSearchSkillModel>(p => p.skillType);
        Unique<CannonModel>(c => c.id);
        Unique<CityTaxModel>(c => c.id);

        Each<ItemModel>(Item);
        Each<CraftModel>(Recipe);
        Each<TreaSureModel>(Case);
        Each<ReSearchSkillModel>(Perk);
        Allies();
        Packs();
    }

    /// <summary>
    /// The type test also lets in derived records and passes over null content.
    /// </summary>
    IEnumerable<(DefinitionFile.Value Value, T Record)> Of<T>() => values.Where(v => v.Content is T).Select(v => (v, (T)v.Content!));

    /// <summary>
    /// The caller builds the text even when the rule holds, so the text must be computable for
    /// sound records, too.
    /// </summary>
    void Must(bool holds, DefinitionFile.Value at, string text)
    {
        if (!holds) check.Fault(at.Fault(text));
    }

    void Each<T>(Action<DefinitionFile.Value, T> test)
    {
        foreach (var (value, record) in Of<T>()) test(value, record);
    }

    /// <summary>
    /// Finds two records of one file with the same key. Across files they may share it, as enemies of the campaign and of the endless road
    /// do.
    /// </summary>
    void Unique<T>(Func<T, object> key)
    {
        // The first record of a key passes and each later one is reported: three records with one
        // id give two faults.
        foreach (var same in Of<T>().GroupBy(pair => (pair.Value.File, key(pair.Record))))
            foreach (var (value, _) in same.Skip(1)) Must(false, value, $"{typeof(T).Name} {same.Key.Item2} is there already");
    }

    /// <summary>
    /// The upper bounds are inclusive: 200 is a weapon, 201 an armor, 601 a material. Recipe ids
    /// are split by the same ranges.
    /// </summary>
    static ItemType KindOf(int id) =>
        id switch { <= 200 => ItemType.Weapon, <= 400 => ItemType.Armor, <= 600 => ItemType.Artifact, _ => ItemType.Material };

    void Item(DefinitionFile.Value at, ItemModel item)
    {
        Must(item.itemType == KindOf(item.itemID), at, $"the id {item.itemID} belongs to {KindOf(item.itemID)}");
        Must(item.evolutionList.Count is > 0 and <= 8, at, "an item has 1 to 8 ranks");
        // The number behind each rank must equal its index, so a row that is missing, doubled or
        // out of order fails.
        Must(item.evolutionList.Select((row, i) => (int)row.itemRank == i).All(fits => fits), at, "ranks follow each other from C on");
        // A craftID of 0 means no recipe. An unknown recipe yields null, which equals no item id,
        // so it is reported as well.
        Must(item.craftID == 0 || Definitions.Recipe(item.craftID)?.itemID == item.itemID, at, $"recipe {item.craftID} does not make it");
        if (item.itemType != ItemType.Weapon) return;
        for (int e = 0; e < item.evolutionList.Count; e++)
        {
            // In scrap: what the copies and levels of a weapon cost, and what recycling it pays.
            int top = item.evolutionList[e].maxLevel;
            // The levels cost the sum of 1.07^k for k from 0 to top - 2, in closed form; the
            // copies cost 5, 15, 45 and so on by rank. At rank 1 and level 1 both sides are 5,
            // which still passes.
            double paid = (Math.Pow(1.07, top - 1) - 1) / 0.07 + 5 * Math.Pow(3, e);
            double back = (5 + 0.3 * (top - 1) * Math.Pow(1.07, top - 1)) * GameConstant.recycleScrapFactor[e];
            Must(back <= paid, at, $"recycling it at rank {e + 1} and level {top} pays more than it cost");
        }
    }

    void Recipe(DefinitionFile.Value at, CraftModel recipe)
    {
        // An unknown item gives null and fails here, too. Recipe 250, for example, must make an
        // armor.
        Must(Definitions.Item(recipe.itemID)?.itemType == KindOf(recipe.craftId), at,
            $"recipe {recipe.craftId} makes no {KindOf(recipe.craftId)}");
        Must(recipe.listCraftItems.Count is > 0 and <= 6, at, "a recipe has 1 to 6 ingredients");
        foreach (var ingredient in recipe.listCraftItems)
            Must(Definitions.Item(ingredient.itemId) != null, at, $"there is no ingredient {ingredient.itemId}");
    }

    void Case(DefinitionFile.Value at, TreaSureModel box)
    {
        // The small tolerance absorbs rounding in the sum of fractional chances.
        Must(Math.Abs(box.normalRare + box.mediumRare + box.hardRare + box.superHardRate - 100) < 0.001, at,
            "the chances don't add up to 100");
        Must(box.mediumRare <= box.maxMediumRare && box.hardRare <= box.MaxHardRare && box.superHardRate <= box.MaxsuperHardRate, at,
            "a chance begins above its cap");
        Must(box.x1Gem > 0 == box.x5Gem > 0, at, "one opening and five must both cost gems, or neither");
        // The size must divide 100: 4 or 5 entries pass, 3 leave a remainder. Testing for an empty
        // tier first avoids a division by zero.
        foreach (var tier in new[] { box.listItemsNormal, box.listItemsMedium, box.listItemsHard, box.listItemsSuperHard })
            Must(tier.Count > 0 && 100 % tier.Count == 0, at, $"a tier of {tier.Count} can't be drawn from evenly");
    }

    void Perk(DefinitionFile.Value at, ReSearchSkillModel perk)
    {
        Must(perk.reSearchPointUpgrade > 0, at, "a perk must cost something");
        // The discount at the top level must stay below 100 percent: 5 and 5 more per level reach
        // 100 at level 20, which fails.
        Must(perk.skillType != ReSearchSkillType.HeroCostUpgrade || perk.percentUp + perk.percentUpUpgrade * (perk.maxLevel - 1) < 100, at,
            "heroes would rise for nothing");
    }

    /// <summary>Finds the allies whom no case and no other reward ever brings.</summary>
    void Allies()
    {
        var given = Of<BonusItems>().Where(e => e.Record.bonusItemTypes == BonusItems.BonusItemType.AllyHero)
            .Select(e => e.Record.itemID).ToHashSet();
        // Only characters from the allies' file are held to this, as other files may hold the same
        // record type.
        foreach (var (at, ally) in Of<CharacterModel>().Where(c => c.Value.File.Path == "data/gameAllies.json"))
            Must(given.Contains(ally.charID), at, $"nobody can gain ally {ally.charID}: he belongs in a case of TreasureBox.json");
    }

    /// <summary>The names under which other records refer to packs.</summary>
    static readonly string[] packFields =
        ["packID", "iapPackID", "packCoins", "packGem", "packAllies", "packEpicItem", "packLegendaryItem"];

    void Packs()
    {
        // Only packs owned directly by the shop's list count as known; a pack record elsewhere
        // doesn't make its id valid.
        var known = Of<InAppModel>().Where(p => p.Value.Owner is ListInAppIAPSave).Select(p => p.Record.packID).ToHashSet();
        // A pack's own packID is no reference, so values owned by a pack are skipped, as are ids
        // of 0 or less.
        foreach (var value in values)
            if (value.Owner is not InAppModel && value.Content is int id and > 0 && packFields.Contains(value.Field?.Name))
                Must(known.Contains(id), value, $"there is no pack {id}");
    }
}
