namespace Grimhold;

/// <summary>The shelf with the six packs of gems.</summary>
public sealed class MoneyController : Component
{
    /// <summary>The ids of the packs, the cheapest first.</summary>
    static readonly int[] listItemID = [1, 2, 3, 5, 6, 4];

    public List<ItemIAPController> listITemIap;
    public Node lblX2Gem;

    protected override void OnCreated() => Listen(IAPMoneyController.Instance().OnIapSuccess, _ => Show());
    protected override void OnEnabled() => Show();

    void Show()
    {
        lblX2Gem.IsOn = FirstPurchaseRule.IsDue;
        for (int i = 0; i < listItemID.Length; i++)
            if (Purchase.Of(listItemID[i]) is { } pack) listITemIap[i].Show(pack, isBest: i == listItemID.Length - 1);
    }
}
