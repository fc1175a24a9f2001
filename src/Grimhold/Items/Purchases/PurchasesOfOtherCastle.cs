namespace Grimhold;

/// <summary>Grants what was bought on another machine, as soon as its castle gives way to this one.</summary>
sealed class PurchasesOfOtherCastle : AccountChange
{
    public override void OnPurchasesFound() => IAPMoneyController.Instance().CatchUp();
}
