namespace Grimhold;

/// <summary>Tells the player in an alert why he can't pay.</summary>
sealed class RefusalAlert : Refusal
{
    public override void Show(string term) => Main.ShowAlert("", Texts.Get(term));

    public override void ShowLack(Currency currency)
    {
        if (currency == Currency.Gems) Main.ShowAlertNoGem();
        else Main.ShowAlertNoCoins();
    }
}
