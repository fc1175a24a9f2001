namespace Grimhold;

/// A reward or an offer: store packs, quests, daily gifts, black market, contents of cases.
public class BonusItems
{
    public enum BonusItemType
    {
        ItemWeapon, ItemArmor, ItemArtifact, Material, AllyHero, MainHero, RaidTicket, LootBox, IAPPack, BlackMarketItem,
        Recipe, Coins, Gem, Treasure, ResearchPoint, InGameItem, InGameSkill, Scrap, HolyBalm, PVPBot, PVPEnergy,
        GrandPrize, PVPPoint, Pet
    }

    /// What is given, by its kind's own ids; -1 stands for raid tickets.
    public int itemID;
    /// How many, or how much money.
    public long numbItems;
    [Names("term")] public string itemName = "";
    public BonusItemType bonusItemTypes;
    /// Discount of an offer in percent.
    public float sale;
    public int gemBuy;
    public long coinBuy;
    public float dropRate;
    public bool isSelect;
    /// Level of an item given.
    public int levelBonus = 1;
    public GameItemsType gameItemRate;
    /// Evolution of a hero or item given.
    public int itemRank = 1;
    public string ImagePath = "";

    static readonly FieldCopy<BonusItems> fields = new(nameof(isSelect), nameof(ImagePath));

    public void CopyDataFromOther(BonusItems other) => fields.Copy(other, this);
}
