namespace Grimhold;

/// <summary>
/// The popup of an opened crate. What is free has been granted when it shows; the rest is there for an ad, or for gems when the
/// player has seen enough of them today.
/// </summary>
public sealed class AirdropClaimControl : ParcelPopup
{
    static readonly Price ExtraPrice = Price.Gems(50);

    /// <summary>The grounds of the popup, one for each rarity.</summary>
    public List<Node> imgBg;
    /// <summary>The buttons that bring the extra list, for an ad or for gems.</summary>
    public Node btnAds, btnClaimCash;
    public PriceUI extraPrice;
    public List<ItemEndGameRewardUI> listCurItem, listExtraItem;

    AirdropData? airdropData;

    public override void Fill()
    {
        airdropData = AirDropManager.GetInstance().GetNewAirDropData();
        Grant(airdropData, airdropData.listCurItemModel, CurrencySource.Airdrop);
        for (int i = 0; i < imgBg.Count; i++) imgBg[i].IsOn = i == (int)airdropData.rareType;
        Show(airdropData, airdropData.listCurItemModel, listCurItem);
        Show(airdropData, airdropData.listExtraItemModel, listExtraItem);
        extraPrice.Show(ExtraPrice);
        bool hasSeenEnough = Save._gameStatsDBModel is { todayAdsReward: >= GameConstant.adsExtraAirdrop };
        (btnAds.IsOn, btnClaimCash.IsOn) = (!hasSeenEnough, hasSeenEnough);
    }

    public void ClaimExtraAction()
    {
        if (airdropData is not null) MaxMediationHelper.ShowRewaredAd(AdsSource.Airdrop_Supply_Claim, ClaimExtraItem);
    }

    public void ClaimExtraCashAction()
    {
        if (airdropData is not null && Wallet.TryPay(ExtraPrice, CurrencySpendSource.AirdropClaimExtra)) ClaimExtraItem();
    }

    /// <summary>Grants the extra list, once.</summary>
    void ClaimExtraItem()
    {
        if (airdropData is not { } drop) return;
        airdropData = null;
        Grant(drop, drop.listExtraItemModel, CurrencySource.AirdropADS);
        SoundManager.GetInstance().PlaySound(SoundManager.CollectReward, 1);
        ClaimAction();
    }
}
