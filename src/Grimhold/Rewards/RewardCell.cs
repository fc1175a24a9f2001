namespace Grimhold;

/// <summary>Shows what a quest or gift would bring, without giving it.</summary>
public sealed class RewardCell : Component
{
    public Image _imgBG, _imgItem;
    public Label _txtAmount;

    public void Init(Reward reward) => Show(GamePrefabsManager.instance.GetRewardSprite(reward), reward.CellRank, reward.AmountText);

    /// <summary>Shows something that is drawn or chosen only when it is claimed.</summary>
    public void Show(Sprite? picture, int rank, string amount = "")
    {
        _imgBG.Sprite = GameAssetDataManager.instance.itemRankSpriteAssetData.GetRankSprite(rank);
        _imgItem.Sprite = picture;
        _txtAmount.Text = amount;
    }
}
