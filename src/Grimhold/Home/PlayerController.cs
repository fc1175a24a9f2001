namespace Grimhold;

/// <summary>The currencies on the top bar: three of them on each tab.</summary>
public sealed class PlayerController : Component
{
    public BalanceUI goldObj, cashObj, researchObj, scrapObj, token, vipTokenObj;

    protected override void OnCreated()
    {
        goldObj.Show(Currency.Coins);
        cashObj.Show(Currency.Gems);
        researchObj.Show(Currency.ResearchPoints);
        scrapObj.Show(Currency.Scrap);
        token.Show(Currency.Tokens);
        vipTokenObj.Show(Currency.VipTokens);
        if (Templates.Exists(MainController.MoneyShop)) return;
        foreach (var money in new[] { goldObj, cashObj, researchObj, scrapObj, token, vipTokenObj })
        {
            if (money.Node.Find("plus") is { } plus) plus.IsOn = false;
            if (money.Get<Button>() is { } button) button.IsOn = false;
        }
    }

    /// <summary>What the tab's prices are in.</summary>
    public void ShowTab(HomeTab tab)
    {
        goldObj.Node.IsOn = tab is HomeTab.Fight or HomeTab.Heroes or HomeTab.Shop;
        cashObj.Node.IsOn = tab is not HomeTab.Heroes;
        vipTokenObj.Node.IsOn = tab is not (HomeTab.Shop or HomeTab.Endless);
        researchObj.Node.IsOn = tab is HomeTab.Upgrade or HomeTab.Shop or HomeTab.Endless;
        scrapObj.Node.IsOn = tab is HomeTab.Heroes or HomeTab.Craft;
        token.Node.IsOn = tab is HomeTab.Endless;
    }

    public void AddMoneyAction() => MainController.GetInstance().ShowPopupMoney();
}
