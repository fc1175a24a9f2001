namespace Grimhold;

/// <summary>The banner of the campaign, which leaves beginners alone.</summary>
public sealed class CampaignBannerAds : BannerPlacement
{
    public int minLevelShowBanner = 7;

    protected override bool MayShow => base.MayShow && StagePlace.Cleared.Index >= minLevelShowBanner;
}
