namespace Grimhold;

/// <summary>On a cell of the sell screen: what its stack fetches, and whether it is chosen.</summary>
public sealed class SellItemUI : Component
{
    public PriceUI lblMoneySell;
    public Node checkObj;

    public void SetItemData(Ware ware, bool isSelect)
    {
        lblMoneySell.ShowGain(Price.Coins(Selling.CoinsFor(ware)));
        checkObj.IsOn = isSelect;
    }
}
