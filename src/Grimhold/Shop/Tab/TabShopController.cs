namespace Grimhold;

/// <summary>The shop tab of the home screen: offers, gems, chests and the market, one page at a time.</summary>
public sealed class TabShopController : Component
{
    public Toggle btnGems, btnChests, btnMarket;
    public Node offersObj, gemObj, lootBoxObj, blackMarketObj;
    /// <summary>The lock that covers the way to the market until it opens.</summary>
    public Node lockMarket;

    static FeatureLockData.Lock Market => FeatureLockData.Of("BlackMarket");

    protected override void OnEnabled()
    {
        lockMarket.IsOn = Market.IsLocked;
        Habits.Count(Habits.ShopOpenings);
    }

    public void ShowPage(int page, bool on)
    {
        if (on)
        {
            offersObj.IsOn = page == 0;
            gemObj.IsOn = page == 1;
            lootBoxObj.IsOn = page == 2;
            blackMarketObj.IsOn = page == 3;
        }
    }

    public void ScrollToGem() => btnGems.Value = true;
    public void ScrollToLootBox() => btnChests.Value = true;

    public void ScrollToBlackMarket()
    {
        if (Market.IsLocked) Main.ShowAlert("", Market.Condition);
        else btnMarket.Value = true;
    }
}
