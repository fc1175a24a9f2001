namespace Grimhold;

/// <summary>The button that leads to the newest pack. It goes when the player has all that is new to him.</summary>
public sealed class EventIAPUICheck : Component
{
    protected override void OnCreated() => this.FollowOffers(CheckEventUI);
    protected override void OnEnabled() => CheckEventUI();

    public void CheckEventUI()
    {
        int progress = StagePlace.Cleared.Index;
        var request = Definitions.Get<EventIAPData>().listIAPRequest.Find(request => request.levelRequest < progress);
        Node.IsOn = progress < IAPOfferManager.FirstStage
            || request?.iapPackID.TrueForAll(HeroPacks.IsOwned) == false;
    }

    public void NewArrvialAction()
    {
        if (!IAPOfferManager.ShowWinterHero()) IAPOfferManager.GetInstance().ShowOfferWeaponPack();
    }
}
