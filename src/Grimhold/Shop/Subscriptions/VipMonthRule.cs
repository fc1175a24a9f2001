namespace Grimhold;

sealed class VipMonthRule : PackRule
{
    public override bool Covers(int packID) => packID == VipMembership.MonthPack;
    public override bool IsOver(int packID, DateTime bought) => bought.AddDays(VipMembership.MonthDays) <= Clock.Now;
    public override void Grant(Purchase purchase) => VipMembership.GetInstance().BeginMonth();
}
