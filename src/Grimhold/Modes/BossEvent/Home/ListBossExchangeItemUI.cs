/*
 * Lists the prizes anew whenever the wallet changes, because a purchase can alter what is
 * affordable, which heroes are still on sale and whether the half price holds.
 */
namespace Grimhold;

/// <summary>The list of all that boss points buy.</summary>
public sealed class ListBossExchangeItemUI : Component
{
    public CellList listPrize;
    public Node saleFirstTime;
    public Label lblAbout;

    protected override void OnCreated() => Watch(Wallet.Changed, ReloadListItem);

    void ReloadListItem()
    {
        // The sign goes with the first exchange, whichever prize it was for.
        saleFirstTime.IsOn = BossExchange.IsFirst;
        lblAbout.Term = BossExchange.IsFirst ? "boss_event_exchange_first" : "boss_event_exchange_text";
        listPrize.Show(BossExchange.Prizes, (BossExchangeCell cell, StarRewardModel prize) => cell.SetBonusItem(prize));
    }
}
