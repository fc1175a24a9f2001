namespace Grimhold;

/// <summary>The popup that asks whether the run shall begin again for research points, on the road and at home.</summary>
public sealed class PrestigeInfoUI : Component
{
    /// <summary>The template of the popup, which opens at home and on the road.</summary>
    public const string Popup = "PopupPrestige";

    public Label lblRPReset, lblAbout;
    public Button btnPrestige;

    /// <summary>Called when the player says yes: at home the screen that has asked begins the run again.</summary>
    [NotCopied] public Action? confirmed;

    protected override void OnCreated() => Watch(EndlessManager.GetInstance().Changed, Show);

    void Show()
    {
        var endless = EndlessManager.GetInstance();
        lblRPReset.Text = $"+{OstrelHelper.FormatGameMoney(Math.Floor(endless.PrestigeValue))}";
        lblAbout.Text = endless.CanPrestige ? Texts.Get("prestige_question") : Texts.Format("prestige_need", Remote.endlessLevelPrestige);
        btnPrestige.IsInteractable = endless.CanPrestige;
    }

    public void PrestigeAction()
    {
        var endless = EndlessManager.GetInstance();
        if (!endless.CanPrestige) return;
        CloseAction();
        if (ZombieEndlessManager.Instance is not { } road) confirmed?.Invoke();
        else
        {
            endless.Prestige(CurrencySource.AdsFree);
            road.Reload(EndlessManager.SceneName);
        }
    }

    public void CloseAction() => this.CloseOwnPopup();
}
