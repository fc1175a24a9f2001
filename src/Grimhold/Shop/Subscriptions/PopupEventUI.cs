namespace Grimhold;

/// <summary>The offer to become a VIP that stands among the events, for who isn't one.</summary>
public sealed class PopupEventUI : Component
{
    public Node btnBeComeVip;

    protected override void OnCreated() => Watch(VipMembership.GetInstance().Changed, () => btnBeComeVip.IsOn = !VipMembership.IsVip);

    public void BeComeVipAction() => Main.ShowPopupSubscribe();
}
