using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Pictures, figures and templates that screens find by a number.</summary>
[DataFile("GamePrefabsManager")]
public class GamePrefabsManager
{
    public static GamePrefabsManager instance => Definitions.Get<GamePrefabsManager>();

    static ListCharacter Heroes => Definitions.Get<ListCharacter>("gameCharacters");
    static ListCharacter Allies => Definitions.Get<ListCharacter>("gameAllies");

    /// <summary>The portraits of all allies, by ally id - 1. Each stands in the ally's definition.</summary>
    public List<Sprite?> listImgItemAllyHero => Allies.listCharacters.ConvertAll(ally => ally.portrait);

    /// <summary>The figures of all main heroes, by hero id - 1. Each stands in the hero's definition.</summary>
    public List<string> listMainDataAssets => Heroes.listCharacters.ConvertAll(hero => hero.spritePath);

    /// <summary>The templates of all main heroes on the wall, by hero id - 1.</summary>
    public List<string> prefabsMainHeroInGame => Heroes.listCharacters.ConvertAll(hero => $"Hero{hero.charID}");

    /// <summary>The weapons that heroes are drawn with as long as they wear none, by hero id - 1.</summary>
    public List<Sprite> weaponDefault =>
        Heroes.listCharacters.ConvertAll(hero => hero.weaponDefault ?? Heroes.listCharacters[0].weaponDefault!);

    /// <summary>The pictures of all kinds of money, in the order of MoneyType.</summary>
    public List<Sprite> listImgMoney = [];

    // By the treasureType of a case.
    public List<Sprite> listImgLootBox = [], listImgLootBoxOpen = [], listImgKey = [];

    /// <summary>The pictures of recipes: for materials, for armour by class, for artifacts, and for weapons by class.</summary>
    public List<Sprite> listImgRecipes = [];

    public Sprite? imgRaidTicket, imgCoins, imgGem;

    // By rarity.
    public List<Sprite> listImgRareBg = [], listImgRareBoder = [];
    public List<int> itemSellMoney = [500, 1000, 2000, 5000];

    /// <summary>The state that the glow plays when something rises a level.</summary>
    [Names("state")] public string leveUpPrefab = "";

    public Sprite GetMoneySprite(MoneyType type) => listImgMoney[(int)type];

    public Sprite GetWeaponDefault(CharacterModel? hero) => Heroes.Get(hero?.charID ?? 0)?.weaponDefault ?? weaponDefault[0];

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

    public Sprite? GetImageRecipe(CraftModel recipe) => GetItemRecipeSprite(Definitions.Item(recipe.itemID));

    /// <summary>The picture of an entry, for a screen without cells; those that have some ask the reward.</summary>
    public Sprite? GetBonusItemSprite(BonusItems bonus) => GetRewardSprite(Reward.Of(bonus));

    public Sprite? GetRewardSprite(Reward reward)
    {
        var keyed = GameAssetDataManager.instance;
        switch (reward.Kind)
        {
            case ItemWeapon or ItemArmor or ItemArtifact or Material: return GetItemSprite(Definitions.Item(reward.Id));
            case AllyHero: return Allies.Get(reward.Id)?.portrait;
            case MainHero: return Heroes.Get(reward.Id)?.portrait;
            case Pet: return keyed.petAssetData.GetPetIconSprite(reward.Id);
            case PVPBot: return keyed.pvpBotSpriteAssetData.GetSprite($"{reward.Id}");
            case LootBox: return OfCase(listImgLootBox);
            case Treasure: return OfCase(listImgKey);
            case Recipe: return Definitions.Recipe(reward.Id) is { } recipe ? GetImageRecipe(recipe) : null;
            case InGameSkill: return Definitions.Get<ItemSupportAssetData>().GetItemWithID(reward.Id)?.Image;
            case InGameItem: return Definitions.Get<ItemSupportAssetData>().GetItemOtherID(reward.Id)?.Image;
            case RaidTicket: return imgRaidTicket;
            case Coins: return imgCoins;
            case Gem: return imgGem;
            case ResearchPoint: return GetMoneySprite(MoneyType.ResearchPoint);
            case Scrap: return GetMoneySprite(MoneyType.Scrap);
            case HolyBalm: return keyed.currencySprData.GetSprite("Golden Star Balm");
            case PVPEnergy: return keyed.pvpBotSpriteAssetData.GetSprite("100");
            case GrandPrize: return keyed.pvpBotSpriteAssetData.GetSprite("101");
            case PVPPoint: return keyed.pvpBotSpriteAssetData.GetSprite("102");
            default: return null;
        }

        Sprite? OfCase(List<Sprite> pictures) =>
            Definitions.Get<ListTreaSureModelSave>().Get(reward.Id) is { } box ? pictures[(int)box.treasureType] : null;
    }
}
