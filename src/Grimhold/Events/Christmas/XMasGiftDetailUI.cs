namespace Grimhold;

/// <summary>The popup of what a Christmas gift holds, and of what it costs.</summary>
public sealed class XMasGiftDetailUI : Component
{
    public RewardRow listItemBonus;
    public Label lblNeeded;

    public void Show(int index)
    {
        var christmas = XMasEventManager.GetInstance();
        var prize = christmas.listItemEventPrize[index];
        listItemBonus.Show([.. XMasEventManager.MoneyOf(prize), .. prize.listBonusItems.Select(Reward.Of)]);
        lblNeeded.Text = christmas.IsClaimed(index) ? Texts.Get("has_claim")
            : Texts.Format("xmas_deer", christmas.Deer, christmas.numbDeerValue[index]);
    }
}
