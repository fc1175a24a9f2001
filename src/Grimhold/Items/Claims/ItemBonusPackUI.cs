using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>Shows a part of a pack, gift or prize without giving it.</summary>
public sealed class ItemBonusPackUI : Component
{
    public Label lblNumb;
    public Label? lblName;
    public Image imgItem;
    /// <summary>The ground of the cell, in the colour of the rank.</summary>
    public Image? imgCenter;
    public ItemStarUI? starUI;

    /// <summary>The entry that is shown.</summary>
    [NotCopied] public BonusItems? bonusItems;
    [NotCopied] public Reward Shown { get; private set; }

    public void SetBonusCoins(double amount) => SetMoney(Coins, amount);
    /// <summary>Shows gems. Like its neighbours for other money it is for screens without a record of the reward.</summary>
    public void SetBonusGem(long amount) => SetMoney(Gem, amount);
    public void SetBonusScrap(double amount) => SetMoney(Scrap, amount);
    public void SetBonusRP(double amount) => SetMoney(ResearchPoint, amount);

    void SetMoney(BonusItems.BonusItemType kind, double amount) => Show(new(kind, 0, 1), $"+{OstrelHelper.FormatGameMoney(amount)}");

    /// <summary>Shows an item with its level, if that is above 1 and so more worth telling than the number.</summary>
    public void SetItemBonus(BonusItems item, int level)
    {
        bonusItems = item;
        item.itemRank = Math.Max(item.itemRank, 1);
        var reward = Reward.Of(item) with { Rank = item.itemRank };
        Show(reward, level > 1 ? Texts.Format("lv", level) : reward.AmountText);
    }

    public void SetBonusItem(LevelBonusItemModel item)
    {
        item.itemRank = Math.Max(item.itemRank, 1);
        var reward = Reward.Of(item) with { Rank = item.itemRank };
        Show(reward, reward.AmountText);
    }

    /// <summary>
    /// Shows a reward with its amount if that is worth telling, else with its level. A hero whom the player has is the cards that he would
    /// bring.
    /// </summary>
    public void Show(Reward reward)
    {
        long? cards = GameItemManager.CardsFor(reward);
        var amount = "";
        if (Reward.IsMoney(reward.Kind)) amount = OstrelHelper.FormatGameMoney(reward.Amount);
        else if (cards is not null || reward.Amount > 1) amount = $"x{cards ?? reward.Amount}";
        else if (reward.Level > 1) amount = Texts.Format("lv", reward.Level);
        Show(reward, amount);
        if (cards is not null) imgItem.Sprite = Sprites.Get("items/hero_card");
    }

    void Show(Reward reward, string number)
    {
        Shown = reward;
        lblNumb.Text = number;
        lblName?.Term = reward.Term;
        imgItem.Sprite = PictureOf(reward);
        imgCenter?.Sprite = GameAssetDataManager.instance.itemRankSpriteAssetData.GetRankSprite(reward.CellRank);
        starUI?.SetStar(reward.Kind switch
        {
            ItemWeapon or ItemArmor or ItemArtifact or Material => reward.Rank,
            MainHero => 1,
            _ => 0,
        });
    }

    /// <summary>The picture of a reward; of a key it is the case that it opens.</summary>
    internal static Sprite? PictureOf(Reward reward) =>
        GamePrefabsManager.instance.GetRewardSprite(reward.Kind == Treasure ? reward with { Kind = LootBox } : reward);
}
