/*
 * A purchase that carries its date adds a month from that day; one without a date goes to
 * BeginMonth.
 */
namespace Grimhold;

sealed class VipMonthRule : PackRule
{
    public override bool Covers(int packID) => packID == VipMembership.MonthPack;

    public override void Grant(Purchase purchase)
    {
        if (purchase.Bought is { } day) VipMembership.GetInstance().AddMonth(day);
        else VipMembership.GetInstance().BeginMonth();
    }
}
