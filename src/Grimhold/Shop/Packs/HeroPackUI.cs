using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>For a hero who has not joined yet: a battle to try him in, and the pack that brings him, if there is one.</summary>
public sealed class HeroPackUI : Component
{
    public PackView packObj;

    /// <summary>He has joined.</summary>
    public Signal Bought { get; set; } = new();

    int hero;

    /// <summary>The cheapest that holds him, and of those the fullest.</summary>
    public static InAppModel? PackOf(int hero) => ListIAPManager.GetInstance().listInAppIAP.listInAppModel
        .Where(pack => pack.listBonusItems.Exists(entry => entry.bonusItemTypes == MainHero && entry.itemID == hero))
        .OrderBy(pack => pack.priceUSD).ThenByDescending(pack => pack.coins).FirstOrDefault();

    /// <summary>What he would wear if he joined now: the things in that pack, and at least the weapon that every hero brings. Nobody owns it.</summary>
    public static List<ItemModel> OutfitOf(CharacterModel hero) => [.. (PackOf(hero.charID)?.listBonusItems ?? [])
        .Select(Reward.Of)
        .Where(reward => reward.Kind is ItemWeapon or ItemArmor or ItemArtifact)
        .Append(new(ItemWeapon, GameItemManager.FirstWeapon, 1))
        .DistinctBy(reward => reward.Kind)
        .Select(reward => ItemStats.Preview(Definitions.Item(reward.Id)!, reward.Level, reward.Rank))];

    protected override void OnCreated() => packObj.btnBuy.Bought += () => Bought.Raise();

    public void SetHeroPack(int charID)
    {
        var pack = PackOf(hero = charID);
        packObj.Node.IsOn = pack is not null;
        if (pack is not null) packObj.Show(pack.packID);
    }

    public void TrialAction()
    {
        Game.trialTestHero = hero;
        Main.goToScecen("TrialScene");
    }
}
