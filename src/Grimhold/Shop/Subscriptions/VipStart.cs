namespace Grimhold;

/// <summary>Gives a month as VIP back that an earlier build has ended by a wrong clock.</summary>
sealed class VipStart : StartStep
{
    public override void Run() => VipMembership.GetInstance().Follow();
}
