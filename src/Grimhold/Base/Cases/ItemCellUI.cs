/*
 * Turns a case entry into a Reward and draws its rank background, picture and amount from that.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The cell of a prize that a case may hold.</summary>
public sealed class ItemCellUI : Component
{
    public Image imgBg, imgItem;
    public Label lblNumb;

    public void SetItemData(TreasureItemModel entry)
    {
        var reward = Reward.Of(entry);
        imgBg.Sprite = GameAssetDataManager.instance.itemRankSpriteAssetData.GetRankSprite(reward.CellRank);
        imgItem.Sprite = GamePrefabsManager.instance.GetRewardSprite(reward);
        // A main hero shows even "x1"; other kinds show a number only above 1.
        lblNumb.Text = reward.Kind == MainHero || reward.Amount > 1 ? $"x{reward.Amount}" : "";
    }
}
