namespace Grimhold;

/// Pictures, figures and templates that screens find by a number.
[DataFile("GamePrefabsManager")]
public class GamePrefabsManager
{
    public static GamePrefabsManager instance => Definitions.Get<GamePrefabsManager>();
    public static GamePrefabsManager GetInstance() => instance;

    // By ally id - 1.
    public List<Sprite> listImgItemAllyHero = [];
    [Names("figure")] public List<string> listHeroSupportDataAssets = [];
    public List<string> idleAlliesAnim = [];

    // By hero id - 1.
    [Names("figure")] public List<string> listMainDataAssets = [];
    /// Templates for battle.
    public List<string> prefabsMainHeroInGame = [];
    public List<Sprite> weaponDefault = [];

    /// By MoneyType.
    public List<Sprite> listImgMoney = [];

    // By the treasureType of a case.
    public List<Sprite> listImgLootBox = [], listImgLootBoxOpen = [], listImgKey = [];

    /// Material, armour by class, artifact, weapon by class.
    public List<Sprite> listImgRecipes = [];

    public Sprite? imgRaidTicket, imgCoins, imgGem;

    // By rarity.
    public List<Sprite> listImgRareBg = [], listImgRareBoder = [];
    public List<int> itemSellMoney = [500, 1000, 2000, 5000];

    /// Template of the effect when something rises a level.
    public string leveUpPrefab = "";

    public Sprite GetMoneySprite(MoneyType type) => listImgMoney[(int)type];

    public Sprite GetWeaponDefault(CharacterModel? hero) =>
        hero != null && hero.charID >= 1 && hero.charID <= weaponDefault.Count ? weaponDefault[hero.charID - 1] : weaponDefault[0];

    public Sprite? GetItemSprite(ItemModel? item) => item?.sprItem;

    public Sprite? GetItemRecipeSprite(ItemModel? item)
    {
        if (item is null) return null;
        int byClass = item.characterType switch { CharacterType.Spy => 0, CharacterType.Assault => 1, _ => 2 };
        return item.itemType switch
        {
            ItemType.Weapon => listImgRecipes[5 + byClass],
            ItemType.Armor => listImgRecipes[1 + byClass],
            ItemType.Artifact => listImgRecipes[4],
            ItemType.Material => listImgRecipes[0],
            _ => null
        };
    }

    public Sprite? GetImageRecipe(CraftModel recipe) => GetItemRecipeSprite(GameDataManager.GetInstance().GetItemWithId(recipe.itemID));

    public Sprite? GetBonusItemSprite(BonusItems bonus)
    {
        if (bonus.itemID == -1) return imgRaidTicket;
        switch (bonus.bonusItemTypes)
        {
            case BonusItems.BonusItemType.ItemWeapon or BonusItems.BonusItemType.ItemArmor or BonusItems.BonusItemType.ItemArtifact or BonusItems.BonusItemType.Material:
                return GetItemSprite(GameDataManager.GetInstance().GetItemWithId(bonus.itemID));
            case BonusItems.BonusItemType.AllyHero:
                return listImgItemAllyHero.ElementAtOrDefault(bonus.itemID - 1);
            case BonusItems.BonusItemType.MainHero:
                return GameAssetDataManager.instance.heroSkillIConData.GetHeroIconSprite(bonus.itemID);
            case BonusItems.BonusItemType.LootBox:
                return LootBoxManager.GetInstance().GetTreaSureModelWithID(bonus.itemID) is { } box ? listImgLootBox[(int)box.treasureType] : null;
            case BonusItems.BonusItemType.Recipe:
                return GetItemRecipeSprite(GameDataManager.GetInstance().GetItemWithId(bonus.itemID));
            case BonusItems.BonusItemType.Coins: return imgCoins;
            case BonusItems.BonusItemType.Gem: return imgGem;
            default: return null;
        }
    }
}
