/*
 * Shows one reward's rank, picture and amount, or switches the whole cell off when it is given
 * none, so spare cells of a row stay hidden.
 */
namespace Grimhold;

/// <summary>The cell of one part of a city's daily gift.</summary>
public sealed class TaxGiftCell : Component
{
    public Image imgRank, imgItem;
    public Label lblAmount;

    public void Show(Reward? part)
    {
        Node.IsOn = part is not null;
        if (part is not { } reward) return;
        imgRank.Sprite = GameAssetDataManager.instance.itemRankSpriteAssetData.GetRankSprite(reward.CellRank);
        imgItem.Sprite = GamePrefabsManager.instance.GetRewardSprite(reward);
        lblAmount.Text = reward.AmountText;
    }
}
