namespace Grimhold;

/// <summary>Greets whoever comes back after days with the coins of that time, before anything else is wanted of him.</summary>
sealed class WelcomeBack : HomePopup
{
    public override int Order => Return;
    public override bool IsDue => OfflineCoins.AreGreeting;

    public override void Show() => OfflineCoins.Offer();
}
