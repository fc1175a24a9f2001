namespace Grimhold;

/// <summary>The list of all that boss points buy.</summary>
public sealed class ListBossExchangeItemUI : Component
{
    public CellList listPrize;
    public Node saleFirstTime;

    protected override void OnCreated() => Watch(Wallet.Changed, ReloadListItem);

    void ReloadListItem()
    {
        saleFirstTime.IsOn = BossExchange.IsFirst;
        listPrize.Show(BossExchange.Prizes, (BossExchangeCell cell, StarRewardModel prize) => cell.SetBonusItem(prize));
    }
}
