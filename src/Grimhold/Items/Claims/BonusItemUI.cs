using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The cell of a reward that the player has just got.</summary>
public sealed class BonusItemUI : Component
{
    public Image imgBgItem, imgItem;
    /// <summary>The picture of a hero's class, or of a weapon's kind.</summary>
    public Image imgItemType;
    public Label lblItemName, lblItemLevel;

    /// <summary>The marks of heroes: one is new, the other brings cards.</summary>
    public Node _newObj, heroCardObj;
    public Label lblNumbHeroCard;

    public void SetBonusCoins(double numbCoins) => SetMoney(Coins, numbCoins);
    public void SetBonusGem(int numGem) => SetMoney(Gem, numGem);
    public void SetBonusResearchPoint(double point) => SetMoney(ResearchPoint, point);
    public void SetBonusScrap(double point) => SetMoney(Scrap, point);
    public void SetBonusGoldenStarBalm(int point) => SetMoney(HolyBalm, point);

    void SetMoney(BonusItems.BonusItemType kind, double amount) => Show(new(kind, 0, (long)amount), default);

    /// <summary>Shows an entry. What was granted for it tells whether its hero was new.</summary>
    public void SetBonusItemModel(BonusItems entry, GameItemManager.HeroGift hero)
    {
        var reward = Reward.Of(entry);
        Show(reward, hero);
        if (reward is { Amount: 1, Kind: ItemWeapon or ItemArmor or ItemArtifact }) lblItemLevel.Text = Texts.Format("lv", reward.Level);
    }

    public void SetBonusItemModel(LevelBonusItemModel entry, GameItemManager.HeroGift hero) => Show(Reward.Of(entry), hero);

    public void Show(Reward reward, GameItemManager.HeroGift hero)
    {
        var pictures = GameAssetDataManager.instance;
        bool areCards = reward.Kind == MainHero && !hero.IsNew;
        imgBgItem.Sprite = pictures.itemRankSpriteAssetData.GetRankSprite(areCards ? 1 : reward.CellRank);
        imgItem.Sprite = GamePrefabsManager.instance.GetRewardSprite(reward);
        imgItemType.Sprite = reward.Kind switch
        {
            MainHero when Game.GetMainHeroWithId(reward.Id) is { } who => pictures.heroTypeSprAssetData.GetSprite($"{who.characterTypes}"),
            ItemWeapon when Definitions.Item(reward.Id) is { } weapon => pictures.weaponTypeSprAssetData.GetSprite($"{weapon.weaponType}"),
            _ => null
        };
        lblItemName.Term = reward.Term;
        lblItemLevel.Text = reward.Kind == MainHero ? "" : reward.AmountText;
        _newObj.IsOn = hero.IsNew;
        heroCardObj.IsOn = areCards;
        lblNumbHeroCard.Text = $"x{(reward.IsCards ? reward.Amount : hero.Cards)}";
    }
}
