namespace Grimhold;

/// <summary>The popup at the end of the lessons. Its coins were paid when it opened.</summary>
public sealed class PopupFinishTutorialUI : Component
{
    const int Reward = 10000;
    static readonly Stored<bool> isRewarded = Stored.Switch("lesson.reward");

    public Label lblAmount;

    /// <summary>Pays the coins for the last lesson. False if they were paid before.</summary>
    public static bool Pay()
    {
        if (isRewarded.Value) return false;
        isRewarded.Value = true;
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.Coins, 0, Reward), CurrencySource.EndCampaign);
        return true;
    }

    protected override void OnCreated() => lblAmount.Text = OstrelHelper.FormatGameMoney(Reward);

    public void ClaimAction()
    {
        this.CloseOwnPopup();
        Main.ShowPopupAddMoney(Reward, 0, 0, 0, 0, "");
    }
}
