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
    [Names("term")] public string itemName = "";
    public BonusItemType bonusItemTypes;
    /// <summary>Discount of an offer in percent.</summary>
    public float sale;
    public int gemBuy;
    public long coinBuy;
    public float dropRate;
    public bool isSelect;
    /// <summary>Level of an item given.</summary>
    public int levelBonus = 1;
    public GameItemsType gameItemRate;
    /// <summary>Evolution of a hero or item given.</summary>
    public int itemRank = 1;
    public string ImagePath = "";

    static readonly FieldCopy<BonusItems> fields = new(nameof(isSelect), nameof(ImagePath));

    public void CopyDataFromOther(BonusItems other) => fields.Copy(other, this);
}
