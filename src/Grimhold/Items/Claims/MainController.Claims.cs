/*
 * Opens the reward popups and hands each its data in the same call. What matters to a caller is
 * who grants: the money popups and ShowPopupGranted only display, while the claim methods pass
 * entries on to be granted, so granting those beforehand would give them twice. Of a store pack,
 * only the scrap and the listed items are granted by the popup.
 */
namespace Grimhold;

public sealed partial class MainController
{
    static PopupAddMoneyUI OpenGains() => Open<PopupAddMoneyUI>("PopupSystemsAddMoney");
    static ClaimBonusItemUI OpenClaim() => Open<ClaimBonusItemUI>("PopupSystemsClaimItems");

    /// <summary>Shows money that the caller has granted, and gives nothing.</summary>
    public void ShowPopupAddMoney(double coins, double gem, double scrap, double token, double rp, string vipText, double stamina = 0) =>
        OpenGains().SetAddMoney(coins, gem, scrap, token, rp, vipText, stamina);

    public void ShowPopupAddBossTicket(int numbBossTicket) => OpenGains().ShowAddBossTicket(numbBossTicket);
    public void ShowPopupAddGoldenStarPoint(int goldenStarPoint) => OpenGains().ShowAddGoldenStar(goldenStarPoint);

    /// <summary>
    /// The HeroGift beside each reward decides whether a hero's cell is marked new or shows cards.
    /// </summary>
    public void ShowPopupGranted(IEnumerable<(Reward, GameItemManager.HeroGift)> granted) => OpenClaim().ShowGranted(granted);

    // These grant what they show.
    public void ShowPopupClaimItem(InAppModel pack, CurrencySource currencySource) => OpenClaim().SetListBonusItem(pack, currencySource);
    /// <summary>
    /// An entry whose Reward reports a fault is still claimed, but gets no cell.
    /// </summary>
    public void ShowPopupClaimItem(List<BonusItems> listBonusItem, CurrencySource currencySource) =>
        OpenClaim().SetListBonusItem(listBonusItem, currencySource);
    public void ShowPopupClaimStarReward(StarRewardModel reward, CurrencySource currencySource) =>
        OpenClaim().ShowClaimStarRewardLevel(reward, currencySource);

    /// <summary>
    /// The empty title leaves the label as the popup's template has it.
    /// </summary>
    public void ShowPopupClaimItemNEW(List<LevelBonusItemModel> listBonusItem, CurrencySource currencySource) =>
        Open<ClaimListItemUI>("PopupSystemsClaimListItem2").SetListBonusItem(listBonusItem, currencySource, "");

    public void ShowPopupClaimItemPVP(List<LevelBonusItemModel> listBonusItem, CurrencySource currencySource, string title) =>
        Open<ClaimListItemUI>("PopupSystemsClaimListItem3").SetListBonusItem(listBonusItem, currencySource, title);
}
