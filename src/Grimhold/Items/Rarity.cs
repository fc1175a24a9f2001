namespace Grimhold;

/// <summary>Tells how a rarity looks. It belongs to a kind of thing for good; the rank is what fusing raises.</summary>
public static class Rarity
{
    static readonly Color[] colours = [.. GameConstant.colorItemBoder.Select(Colors.Parse)];

    public static Color ColourOf(GameItemsType rarity) => colours[(int)rarity];

    public static Sprite CellOf(GameItemsType rarity) => GamePrefabsManager.instance.listImgRareBg[(int)rarity];

    public static string NameOf(GameItemsType rarity) => Texts.Get(GameConstant.RarityText[(int)rarity]);

    /// <summary>The rarity of a reward. What has none of its own is common.</summary>
    public static GameItemsType Of(Reward reward) => reward.Kind switch
    {
        <= BonusItems.BonusItemType.Material => Definitions.Item(reward.Id)?.gameItemType,
        BonusItems.BonusItemType.AllyHero => Game.GetAlliesHeroWithID(reward.Id)?.gameItemType,
        BonusItems.BonusItemType.MainHero => Game.GetMainHeroWithId(reward.Id)?.gameItemType,
        BonusItems.BonusItemType.Recipe => Definitions.Recipe(reward.Id)?.gameItemType,
        BonusItems.BonusItemType.RaidTicket => GameItemsType.Epic,
        _ => null
    } ?? GameItemsType.Common;
}
