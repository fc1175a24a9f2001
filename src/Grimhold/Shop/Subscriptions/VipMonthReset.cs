namespace Grimhold;

sealed class VipMonthReset : DayReset
{
    /// <summary>Before those that give a VIP more.</summary>
    public override int Order => -1;

    public override void Run(bool isFirst) => VipMembership.GetInstance().EndIfOver();
}
