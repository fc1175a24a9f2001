namespace Grimhold;

/// <summary>One reward or offer, as store packs, quests, daily gifts, the black market and cases list them.</summary>
public class BonusItems
{
    public enum BonusItemType
    {
        ItemWeapon, ItemArmor, ItemArtifact, Material, AllyHero, MainHero, RaidTicket, LootBox, IAPPack, BlackMarketItem,
        Recipe, Coins, Gem, Treasure, ResearchPoint, InGameItem, InGameSkill, Scrap, HolyBalm, PVPBot, PVPEnergy,
        GrandPrize, PVPPoint, Pet
    }

    /// <summary>The id of what is given, as its kind counts; -1 stands for raid tickets.</summary>
    public int itemID;
    /// <summary>How many pieces are given, or how much money.</summary>
    public long numbItems;
    [Names("term")] public string itemName = "";
    public BonusItemType bonusItemTypes;
    /// <summary>Discount of an offer in percent.</summary>
    public float sale;
    public int gemBuy;
    public long coinBuy;
    public float dropRate;
    public bool isSelect;
    /// <summary>The level of the hero or item that is given.</summary>
    public int levelBonus = 1;
    public GameItemsType gameItemRate;
    /// <summary>The evolution of the hero or item that is given.</summary>
    public int itemRank = 1;
    public string ImagePath = "";

    static readonly FieldCopy<BonusItems> fields = new(nameof(isSelect), nameof(ImagePath));

    public void CopyDataFromOther(BonusItems other) => fields.Copy(other, this);
}
