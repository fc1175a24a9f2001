namespace Grimhold;

sealed class VipMonthRule : PackRule
{
    public override bool Covers(int packID) => packID == VipMembership.MonthPack;
    public override void Grant(Purchase purchase) => VipMembership.GetInstance().BeginMonth(purchase.Bought);
}
