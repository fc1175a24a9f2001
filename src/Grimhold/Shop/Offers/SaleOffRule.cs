/*
 * Buying a pack numbered 300 to 399 ends the sale if it is today's.
 */
namespace Grimhold;

sealed class SaleOffRule : PackRule
{
    public override bool Covers(int packID) => packID is >= 300 and <= 399;
    public override void Grant(Purchase purchase) => SaleOffManager.GetInstance().Close(purchase.PackID);
}
