namespace Grimhold;

/// <summary>A reward or an offer: store packs, quests, daily gifts, black market, contents of cases.</summary>
public class BonusItems
{
    public enum BonusItemType
    {
        ItemWeapon, ItemArmor, ItemArtifact, Material, AllyHero, MainHero, RaidTicket, LootBox, IAPPack, BlackMarketItem,
        Recipe, Coins, Gem, Treasure, ResearchPoint, InGameItem, InGameSkill, Scrap, HolyBalm, PVPBot, PVPEnergy,
        GrandPrize, PVPPoint, Pet
    }

    /// <summary>What is given, by its kind's own ids; -1 stands for raid tickets.</summary>
    public int itemID;
    /// <summary>How many, or how much money.</summary>
    public long numbItems;
    public BonusItemType bonusItemTypes;
    /// <summary>Discount of an offer in percent.</summary>
    public float sale;
    public int gemBuy;
    public long coinBuy;
    /// <summary>Level of an item given.</summary>
    public int levelBonus = 1;
    /// <summary>Evolution of a hero or item given.</summary>
    public int itemRank = 1;

    static readonly FieldCopy<BonusItems> fields = new();

    public void CopyDataFromOther(BonusItems other) => fields.Copy(other, this);
}
