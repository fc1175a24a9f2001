namespace Grimhold;

/// <summary>The mark on a cell of the sell screen: what its stack fetches, and whether it is chosen.</summary>
public sealed class SellItemUI : Component
{
    public PriceUI lblMoneySell;
    public Node checkObj;

    public void SetItemData(long coins, bool isSelect)
    {
        lblMoneySell.ShowGain(Price.Coins(coins));
        checkObj.IsOn = isSelect;
    }
}
