namespace Grimhold;

/// <summary>Loads the ad for a button that offers something for it, and tells the analytics, whenever the button comes on screen.</summary>
public sealed class AdOffer : Component
{
    public AdsSource source;

    // A frame later: the screen may still switch the button off.
    protected override void OnEnabled() => Run(Report());

    IEnumerator<Wait> Report()
    {
        yield return Wait.Frame;
        MaxMediationHelper.LoadRewardedAd();
        FireBaseReportManager.GetInstance().AdsShow(source);
    }
}
