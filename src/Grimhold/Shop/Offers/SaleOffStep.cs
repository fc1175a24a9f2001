namespace Grimhold;

/// <summary>The day's pack is chosen by what the player has when he comes, not when he first looks.</summary>
sealed class SaleOffStep : StartStep
{
    public override void Run() => _ = SaleOffManager.GetInstance().curSaleOffDBModel;
}
