namespace Grimhold;

/// <summary>The plate on the Fight tab with the event of these days, how far the player is in it, and what waits there.</summary>
public sealed class SeasonPlate : Component
{
    const float Refresh = 0.5f;

    public Node plate, btnKnife;
    public Image imgIcon;
    public Label lblSeasonName, lblTickets;
    public ProgressBar imgProgress;
    public Badge badge;

    static SeasonEvent? Current => Seasons.GetInstance().Current;

    protected override void OnStarted() => badge.Ask(() => Current?.Waiting ?? 0);
    protected override void OnEnabled() => Show();
    protected override void OnDisabled() => CancelCall(Show);

    /// <summary>Shows the event, again and again: events come and go with the clock, and their popups lie over this screen.</summary>
    void Show()
    {
        CallLaterReal(Refresh, Show);
        var current = Current;
        plate.IsOn = current is not null;
        if (current is null) return;
        imgIcon.Sprite = current.Icon;
        lblSeasonName.Term = current.Term;
        var (value, of, text) = current.Progress;
        imgProgress.Show(value, of, text);
        btnKnife.IsOn = current is EventPass;
        if (current is EventPass pass) lblTickets.Text = $"x{pass.Tickets}";
    }

    public void BattlePassAction() => Current?.Open();

    public void KnifeGameAction()
    {
        if (Current is EventPass pass) Main.ShowKnifeGame(pass);
    }
}
