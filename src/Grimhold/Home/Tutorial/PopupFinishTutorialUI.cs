namespace Grimhold;

/// <summary>The popup at the end of the lessons. Its coins were paid when it opened.</summary>
public sealed class PopupFinishTutorialUI : Component
{
    public Label lblAmount;

    protected override void OnCreated() => lblAmount.Text = OstrelHelper.FormatGameMoney(TutorialChain.FinalReward);

    public void ClaimAction()
    {
        this.CloseOwnPopup();
        Main.ShowPopupAddMoney(TutorialChain.FinalReward, 0, 0, 0, 0, "");
    }
}
