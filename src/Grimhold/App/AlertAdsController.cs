namespace Grimhold;

/// Says that an ad is being loaded, or that none came.
public sealed class AlertAdsController : Component
{
    const float Shown = 1;

    public Label lblContent;

    bool isLoading = true;

    protected override void OnFrame()
    {
        if (isLoading) lblContent.Text = Lang.getString("ad_loading");
    }

    public void ShowErrorLoadingAds()
    {
        isLoading = false;
        lblContent.Text = Lang.getString("ad_failed");
        CallLaterReal(Shown, Get<PopupController>()!.ClosePopup);
    }
}
