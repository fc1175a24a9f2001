namespace Grimhold;

/// <summary>The notice that an ad is being loaded, or that none came.</summary>
public sealed class AlertAdsController : Component
{
    const float Shown = 1;

    public Label lblContent;
    public Node waiting;

    public void ShowErrorLoadingAds()
    {
        waiting.IsOn = false;
        lblContent.Text = Texts.Get("ad_failed");
        CallLaterReal(Shown, this.CloseOwnPopup);
    }
}
