namespace Grimhold;

/// <summary>Asks whether the run shall begin again for research points, on the road and at home.</summary>
public sealed class PrestigeInfoUI : Component
{
    /// <summary>It opens at home and on the road.</summary>
    public const string Popup = "PopupPrestige";

    public Label lblRPReset, lblAbout;
    public Button btnPrestige;

    /// <summary>At home the screen that has asked does it.</summary>
    [NotCopied] public Action? confirmed;

    static EndlessManager Endless => EndlessManager.GetInstance();

    protected override void OnCreated() => Watch(Endless.Changed, Show);

    void Show()
    {
        lblRPReset.Text = $"+{OstrelHelper.FormatGameMoney(Math.Floor(Endless.PrestigeValue))}";
        lblAbout.Text = Endless.CanPrestige ? Texts.Get("prestige_question") : Texts.Format("prestige_need", Remote.endlessLevelPrestige);
        btnPrestige.IsInteractable = Endless.CanPrestige;
    }

    public void PrestigeAction()
    {
        if (!Endless.CanPrestige) return;
        CloseAction();
        if (ZombieEndlessManager.Instance is not { } road) confirmed?.Invoke();
        else
        {
            Endless.Prestige(CurrencySource.AdsFree);
            road.Reload(EndlessManager.SceneName);
        }
    }

    public void CloseAction() => this.CloseOwnPopup();
}
