namespace Grimhold;

/// <summary>Shows what a city or a rank brings, without giving it.</summary>
public sealed class AirdopItemUI : Component
{
    public Label lblNumb;
    public Image imgItem;

    public void SetBonusLevelData(LevelBonusItemModel item)
    {
        var reward = Reward.Of(item);
        lblNumb.Text = Reward.IsMoney(reward.Kind) ? OstrelHelper.FormatGameMoney(item.bonusValue) : "x1";
        imgItem.Sprite = ItemBonusPackUI.PictureOf(reward);
    }
}
