namespace Grimhold;

/// <summary>The popup of what the help drone has brought: all of it for an ad, and half of the wall with it.</summary>
public sealed class DroneSupplyClaimUI : ParcelPopup
{
    const float HealPercent = 50;

    public List<ItemEndGameRewardUI> listExtraItem;

    AirdropData? _airdropData;

    public override void Fill()
    {
        _airdropData = AirDropManager.GetInstance().GetDroneAirDrop();
        Show(_airdropData, _airdropData.listExtraItemModel, listExtraItem);
    }

    public void ClaimExtraAction()
    {
        if (_airdropData is not null) MaxMediationHelper.ShowRewaredAd(AdsSource.Claim_Drone, ClaimExtraItem);
    }

    /// <summary>Grants the load, once.</summary>
    void ClaimExtraItem()
    {
        if (_airdropData is not { } drop) return;
        _airdropData = null;
        Grant(drop, drop.listExtraItemModel, CurrencySource.Drone);
        ClaimAction();
        InGameSkillManager.GetInstance()?.HealthCastle(HealPercent);
    }
}
