using static Grimhold.BarMoney;

namespace Grimhold;

/// <summary>The currencies on the top bar: three of them on each tab.</summary>
public sealed class PlayerController : Component
{
    public BalanceUI goldObj, cashObj, researchObj, scrapObj, token, vipTokenObj, stamina;

    /// <summary>Of the open tab or page.</summary>
    List<BarMoney> own = [];

    (BarMoney Money, BalanceUI Pill, Currency Currency)[] Pills =>
    [
        (Coins, goldObj, Currency.Coins), (Gems, cashObj, Currency.Gems), (ResearchPoints, researchObj, Currency.ResearchPoints), (Scrap, scrapObj, Currency.Scrap),
        (Tokens, token, Currency.Tokens), (VipTokens, vipTokenObj, Currency.VipTokens), (Stamina, stamina, Currency.Stamina),
    ];

    protected override void OnCreated()
    {
        Listen(ShowsMoney.Wanted, Show);
        Listen(ShowsMoney.Lent, lent => ShowPills(lent ?? own));
        foreach (var (_, pill, currency) in Pills) pill.Show(currency);
    }

    /// <summary>What the tab's prices are in.</summary>
    public void ShowTab(HomeTab tab) => Show(tab switch
    {
        HomeTab.Heroes => [Scrap, Coins, VipTokens],
        HomeTab.Craft => [Scrap, Gems, VipTokens],
        HomeTab.Upgrade => [ResearchPoints, Gems, VipTokens],
        HomeTab.Shop => [ResearchPoints, Gems, Coins],
        HomeTab.Endless => [ResearchPoints, Gems, Tokens],
        _ => Remote.staminaEnable ? [Stamina, Coins, Gems] : [Coins, Gems, VipTokens]
    });

    void Show(List<BarMoney> wanted) => ShowPills(own = wanted);

    void ShowPills(List<BarMoney> wanted)
    {
        foreach (var (money, pill, _) in Pills) pill.Node.IsOn = wanted.Contains(money);
    }

    public void AddMoneyAction() => Main.ShowPopupMoney();
    public void ExchangeAction() => Main.ShowPopupExchangeGem();
}
