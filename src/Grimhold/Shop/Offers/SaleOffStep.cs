namespace Grimhold;

/// <summary>Chooses the day's pack by what the player has when he comes, not when he first looks.</summary>
sealed class SaleOffStep : StartStep
{
    public override void Run() => _ = SaleOffManager.GetInstance().curSaleOffDBModel;
}
