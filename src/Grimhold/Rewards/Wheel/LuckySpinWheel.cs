namespace Grimhold;

/// <summary>The base of the popups of both wheels. While one turns, nothing else can be done; its prize is the player's already.</summary>
public abstract class LuckySpinWheel : Component
{
    /// <summary>How much is seen of the buttons that answer nothing while the wheel turns.</summary>
    const float Resting = 0.5f;

    public WheelDisc wheel;
    public CanvasGroup buttons;
    public Button btnClose;

    public bool isWheel => wheel.IsTurning;

    protected void startWheel(int sector, Payout prize)
    {
        wheel.TurnTo(sector, () => finishWheel(prize));
        Allow(false);
    }

    protected virtual void finishWheel(Payout prize)
    {
        Allow(true);
        prize.Show();
    }

    void Allow(bool isFree)
    {
        buttons.IsInteractable = btnClose.IsInteractable = Game.canDissmissPopup = isFree;
        buttons.Alpha = isFree ? 1 : Resting;
        if (isFree) Withhold(null);
    }

    /// <summary>Keeps a prize out of the balances that are seen; none shows them as they are.</summary>
    protected static void Withhold(Payout? prize)
    {
        foreach (var balance in Scene.All<BalanceUI>()) balance.Withheld = prize?.Of(balance.money) ?? 0;
    }

    /// <summary>Keeps the back key refused while the wheel turns: it takes its refusal back with each press.</summary>
    protected override void OnFrame()
    {
        if (isWheel) Game.canDissmissPopup = false;
    }

    protected override void OnDisabled()
    {
        if (!buttons.IsInteractable && GameDataManager.Known is not null) Allow(true);
    }
}
