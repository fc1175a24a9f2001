/*
 * Draws one gift of a chain and lets the player claim it. SetFreeStuffData has to come first, as
 * it stores the resource and the gift that the other methods read; CheckCounterTime then redraws
 * the cell from the manager's step and wait. A claim for gems goes to the manager at once, a claim
 * for an ad only from the callback of the ad.
 */
namespace Grimhold;

/// <summary>The cell of a gift in the chain: taken, counting down, ready, or waiting for those before it.</summary>
public sealed class ItemFreeStuffControl : Component
{
    public Label lblAmount;
    public Button btnAds, btnCash;
    public PriceUI price;
    public Countdown timeObj;
    public Node checkMark, ready;

    FreeStuffType resource;
    FreeStuffData.Item item = null!;
    /// <summary>
    /// True from the request of an ad until one of its two callbacks runs, so a second press can't
    /// ask for another meanwhile.
    /// </summary>
    bool usedADS;

    public void SetFreeStuffData(FreeStuffType of, FreeStuffData.Item shown)
    {
        resource = of;
        item = shown;
        lblAmount.Text = OstrelHelper.FormatGameMoney(FreeStuffManager.AmountOf(resource, item));
        price.Show(Price.Gems(item.cashBuy));
        CheckCounterTime();
    }

    public void CheckCounterTime()
    {
        int step = FreeStuffManager.instance.StepOf(resource);
        // Only the gift whose turn it is can count down: at step 1 the cells 0 and 2 get null
        // here, however long the wait still is.
        var waitsUntil = item._index == step ? FreeStuffManager.instance.WaitsUntil(resource) : null;
        checkMark.IsOn = item._index < step;
        timeObj.Node.IsOn = waitsUntil is not null;
        if (waitsUntil is { } end) timeObj.To(end);
        var (own, other) = item.freeStuffType == ItemFreeStuffType.Cash ? (btnCash, btnAds) : (btnAds, btnCash);
        own.Node.IsOn = item._index >= step && waitsUntil is null;
        other.Node.IsOn = false;
        // A later gift keeps its button in sight, but CanClaim refuses it, so the button is dead.
        own.IsInteractable = ready.IsOn = FreeStuffManager.instance.CanClaim(resource, item);
    }

    public void ClaimItemAction()
    {
        if (usedADS || !FreeStuffManager.instance.CanClaim(resource, item)) return;
        if (item.freeStuffType == ItemFreeStuffType.Cash) ClaimPrize();
        else
        {
            usedADS = true;
            MaxMediationHelper.ShowRewaredAd(AdsSource.Resource_Free, ClaimPrize, () => usedADS = false);
        }
    }

    void ClaimPrize()
    {
        usedADS = false;
        FreeStuffManager.instance.ClaimPrize(resource, item);
    }
}
