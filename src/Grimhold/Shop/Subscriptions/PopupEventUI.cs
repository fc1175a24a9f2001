namespace Grimhold;

/// <summary>Among the events: the offer to become a VIP, for who isn't one.</summary>
public sealed class PopupEventUI : Component
{
    public Node btnBeComeVip;

    protected override void OnCreated() => Watch(VipMembership.GetInstance().Changed, () => btnBeComeVip.IsOn = !VipMembership.IsVip);

    public void BeComeVipAction() => Main.ShowPopupSubscribe();
}
