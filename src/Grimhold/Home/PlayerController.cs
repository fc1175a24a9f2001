using static Grimhold.Currency;

namespace Grimhold;

/// <summary>The currencies on the top bar: three of them on each tab.</summary>
public sealed class PlayerController : Component
{
    public List<BalanceUI> currencies;

    /// <summary>The currencies of the open tab or page.</summary>
    List<Currency> own = [];

    protected override void OnCreated()
    {
        Listen(ShowsMoney.Wanted, Show);
        Listen(ShowsMoney.Lent, lent => ShowPills(lent ?? own));
    }

    /// <summary>Shows the currencies in which a tab's prices are.</summary>
    public void ShowTab(HomeTab tab) => Show(tab switch
    {
        HomeTab.Heroes => [Scrap, Coins, VipTokens],
        HomeTab.Craft => [Scrap, Gems, VipTokens],
        HomeTab.Upgrade => [ResearchPoints, Gems, VipTokens],
        HomeTab.Shop => [ResearchPoints, Gems, Coins],
        HomeTab.Endless => [ResearchPoints, Gems, Tokens],
        _ => Remote.staminaEnable ? [Stamina, Coins, Gems] : [Coins, Gems, VipTokens]
    });

    void Show(List<Currency> wanted) => ShowPills(own = wanted);

    void ShowPills(List<Currency> wanted)
    {
        foreach (var pill in currencies) pill.Node.IsOn = wanted.Contains(pill.money);
    }

    /// <summary>Leads from the VIP tokens to the subscriptions: no shop has any.</summary>
    public void AddMoneyAction()
    {
        if (GameFeatureLock.Admits("VipPack")) Main.ShowPopupVipPage(1);
    }

    public void ExchangeAction() => Main.ShowPopupExchangeGem();
}
