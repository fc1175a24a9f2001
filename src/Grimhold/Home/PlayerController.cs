namespace Grimhold;

/// <summary>The currencies on the top bar: three of them on each tab.</summary>
public sealed class PlayerController : Component
{
    /// <summary>Until it opens, no plus leads there.</summary>
    const string Shop = "PopupSystemsMoneyNew";

    public Label lblMoney, lblGem, lblReSearchPoint, lblScrap, lblToken, lblVipToken;
    public Node goldObj, cashObj, researchObj, scrapObj, token, vipTokenObj;

    protected override void OnCreated()
    {
        if (Templates.Exists(Shop)) return;
        foreach (var money in new[] { goldObj, cashObj, researchObj, scrapObj, token, vipTokenObj })
        {
            if (money.Find("plus") is { } plus) plus.IsOn = false;
            if (money.Get<Button>() is { } button) button.IsOn = false;
        }
    }

    protected override void OnEnabled()
    {
        GameItemManager.Granted += OnGranted;
        UpdatePlayerData();
    }

    protected override void OnDisabled() => GameItemManager.Granted -= OnGranted;

    void OnGranted(Reward reward) => UpdatePlayerData();

    /// <summary>Shows what the player has now.</summary>
    public void UpdatePlayerData()
    {
        Show(lblMoney, Math.Floor(Player.money));
        Show(lblGem, Player.diamond);
        Show(lblReSearchPoint, Player.reSearchPoint);
        Show(lblScrap, Player.scrap);
        Show(lblToken, Player.token);
        Show(lblVipToken, Player.goldenStar);

        static void Show(Label label, double amount) => label.Text = OstrelHelper.FormatGameMoney(amount);
    }

    /// <summary>What the tab's prices are in.</summary>
    public void ShowTab(HomeTab tab)
    {
        goldObj.IsOn = tab is HomeTab.Fight or HomeTab.Heroes or HomeTab.Shop;
        cashObj.IsOn = tab is not HomeTab.Heroes;
        vipTokenObj.IsOn = tab is not (HomeTab.Shop or HomeTab.Endless);
        researchObj.IsOn = tab is HomeTab.Upgrade or HomeTab.Shop or HomeTab.Endless;
        scrapObj.IsOn = tab is HomeTab.Heroes or HomeTab.Craft;
        token.IsOn = tab is HomeTab.Endless;
    }

    public void AddMoneyAction() => MainController.GetInstance().ShowPopupMoney();
}
