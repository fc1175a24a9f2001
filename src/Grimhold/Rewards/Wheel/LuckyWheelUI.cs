/*
 * Takes the player from the offer to the prize. Opening draws a weapon, labels the sectors and
 * offers a free spin, a wait or an ad. Both spin buttons end in SpinLuckySpin, which has LuckySpin
 * grant the prize before the disc turns to its sector; finishWheel then renews the offer and lets
 * the base show the prize.
 */
using System.Globalization;

namespace Grimhold;

/// <summary>The popup of the lucky wheel: free once a day, then for ads.</summary>
public sealed class LuckyWheelUI : LuckySpinWheel
{
    public Label btnFreeSpin;
    public Node freeSpin, btnSpin;
    public Countdown timeSpin;

    /// <summary>
    /// Drawn at each opening and handed to LuckySpin.Spin, so that the weapon granted is the one on
    /// show.
    /// </summary>
    ItemModel _itemsSlot1 = null!;
    /// <summary>
    /// True from the request for an ad until it fails or its spin begins, so a second press asks
    /// for no second ad.
    /// </summary>
    bool usedADS;

    protected override void OnEnabled()
    {
        usedADS = false;
        Listen(Days.GetInstance().Begun, CheckCounterLuckySpin);
        CheckPrizeLuckySpin();
        CheckCounterLuckySpin();
    }

    void CheckPrizeLuckySpin()
    {
        _itemsSlot1 = LuckySpin.DrawWeapon();
        var colour = GameConstant.colorItemBoder[(int)_itemsSlot1.gameItemType];
        // Sectors are paired with prizes by position, which must hold because a spin returns the
        // prize's index as the sector.
        foreach (var (sector, prize) in wheel.sectors.Zip(LuckySpin.Data.listPrize))
        {
            if (LuckySpin.RewardOf(prize, _itemsSlot1) is not { } reward)
                sector.Show(Currency.Tokens.Icon, InThreeFigures(LuckySpin.AmountOf(prize)));
            else
                sector.Show(GamePrefabsManager.instance.GetRewardSprite(reward),
                    prize.coinsLucky < 0 ? reward.AmountText : InThreeFigures(reward.Amount));
            if (prize.list != "") sector.lblPrize.Text = $"<color={colour}>{sector.lblPrize.Text}</color>";
        }
    }

    /// <summary>An amount as a narrow sector has room for it: 204K for 204,070, and 7e+52 for what has no letter.</summary>
    static string InThreeFigures(double amount)
    {
        if (amount >= 1e12) return amount.ToString("0e+0", CultureInfo.InvariantCulture);
        double unit = 1;
        while (amount / unit >= 1000) unit *= 10;
        // Rounds down to three leading figures: for 5,678 the unit becomes 10, and 567 times 10
        // gives 5,670.
        return OstrelHelper.FormatGameMoney(Math.Floor(amount / unit) * unit);
    }

    void CheckCounterLuckySpin()
    {
        if (Remote.adsHardCorePlayer) UserDetailManager.GetInstance().GetUserDetail();
        Offer(LuckySpin.RestsUntil);
    }

    /// <summary>Shows one of three in the same place: the free spin, the wait, the ad.</summary>
    void Offer(DateTime? restsUntil)
    {
        int free = LuckySpin.FreeSpins;
        btnFreeSpin.Text = Texts.Format("free_spins", free);
        freeSpin.IsOn = free > 0;
        btnSpin.IsOn = free == 0 && restsUntil is null;
        timeSpin.Node.IsOn = !freeSpin.IsOn && !btnSpin.IsOn;
        if (restsUntil is { } end) timeSpin.To(end);
    }

    /// <summary>Called at the end of the wait. Who leaves now without spinning waits again.</summary>
    public void CounterEnded()
    {
        // Restarts the wait first, then offers the ad with null instead of asking RestsUntil,
        // which would now name the new wait.
        LuckySpin.BeginRest();
        Offer(null);
    }

    public void SpinFreeAction()
    {
        // The turning wheel is tested first, as TakeFreeSpin already uses up a spin.
        if (isWheel || !LuckySpin.TakeFreeSpin()) return;
        btnFreeSpin.Text = Texts.Format("free_spins", LuckySpin.FreeSpins);
        SpinLuckySpin();
    }

    public void SpinAction()
    {
        if (isWheel || usedADS) return;
        if (!OstrelHelper.checkInternetAvail())
        {
            Main.ShowAlert(Texts.Get("offline"), Texts.Get("no_internet"));
            return;
        }
        usedADS = true;
        MaxMediationHelper.ShowRewaredAd(AdsSource.Lucky_Spin, SpinLuckySpin, () => usedADS = false);
    }

    void SpinLuckySpin()
    {
        usedADS = false;
        var (sector, prize) = LuckySpin.Spin(_itemsSlot1);
        // The popup may have closed while the ad ran. The prize is granted by now, so it is shown
        // without a turn.
        if (!IsActiveAndOn)
        {
            prize.Show();
            return;
        }
        // The balances already hold the prize; hiding it keeps them from giving away the result
        // before the wheel stops.
        Withhold(prize);
        startWheel(sector, prize);
    }

    protected override void finishWheel(Payout prize)
    {
        CheckCounterLuckySpin();
        base.finishWheel(prize);
    }

    public void GoldenSpinAction() => Main.ShowPopupLuckySpinGold();
}
