namespace Grimhold;

/// <summary>Brings reminders and the gifts of push messages to a player who is at home and has nothing open.</summary>
public sealed class HomeMessages : Component
{
    const float Seconds = 1;

    sealed class Begin : HomeStep
    {
        public override void Run() => HomeController.instance!.Node.Add<HomeMessages>();
    }

    /// <summary>
    /// The gifts that were offered last. Who has closed the offer is not asked again until he comes home the next time, or another message
    /// arrives.
    /// </summary>
    (int, int, int) offered;

    protected override void OnCreated()
    {
        ShowReminder(); // one that fell due in a battle
        ZombieNotificationManager.GetInstance().CreatePushCityTax();
        CallEveryReal(Seconds, Look, first: Seconds);
    }

    void Look()
    {
        if (!PushRewards.HasMoney) offered = default; // the next message may promise the same
        if (Game.onTutorial || !TutorialManagerControl.IsScreenFree) return;
        ShowReminder();
        var waiting = PushRewards.Money;
        if (waiting != offered && PushRewards.HasMoney) Main.ShowPopupNotificationMoneyPush();
        else if (PushRewards.TakeAlly() is { } ally) Main.ShowPopupClaimItem([ally], CurrencySource.ServerSend);
        offered = waiting;
    }

    static void ShowReminder()
    {
        if (ZombieNotificationManager.GetInstance().TakeDue() is { } text) Main.ShowAlertAutoHide(text);
    }
}
