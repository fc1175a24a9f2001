using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Main heroes whom the player doesn't have yet, and what they would bring along.</summary>
public static class Newcomers
{
    /// <summary>The cheapest pack that holds a hero, and of those the fullest.</summary>
    public static InAppModel? PackOf(int hero) => ListIAPManager.GetInstance().listInAppIAP.listInAppModel
        .Where(pack => pack.listBonusItems.Exists(entry => entry.bonusItemTypes == MainHero && entry.itemID == hero))
        .OrderBy(pack => pack.priceUSD).ThenByDescending(pack => pack.coins).FirstOrDefault();

    /// <summary>Prepares the stats of a hero for screens: with what he wears, or would wear if he joined now.</summary>
    public static void SetShownHero(this HeroData stats, CharacterModel hero)
    {
        stats.SetHeroModel(hero);
        if (!Profile.Owns(hero)) stats.listItems = OutfitOf(hero.charID);
    }

    /// <summary>The things in a hero's pack, and at least the weapon that every hero brings. Nobody owns them.</summary>
    static List<ItemModel> OutfitOf(int hero) => [.. (PackOf(hero)?.listBonusItems ?? [])
        .Select(Reward.Of)
        .Where(reward => reward.Kind is ItemWeapon or ItemArmor or ItemArtifact)
        .Append(new(ItemWeapon, GameItemManager.FirstWeapon, 1))
        .DistinctBy(reward => reward.Kind)
        .Select(reward => ItemStats.Preview(Definitions.Item(reward.Id)!, reward.Level, reward.Rank))];
}
