namespace Grimhold;

/// <summary>The ads of a desktop: pictures of our own, and a line of advice for the banner.</summary>
public sealed class PictureAds : IAds
{
    /// <summary>
    /// How the service behaves: as a real one does on a good day, or on a bad one, when it has no ad, or one that does not play.
    /// </summary>
    public enum Mood { Ok, None, Fail }

    public Mood mood;

    public event Action<AdUnit, AdNotice>? Noticed;

    PopupAdPicture? picture;
    Node? banner;

    /// <summary>Tells whether an ad of this kind can be shown: one picture at a time.</summary>
    public bool IsReady(AdUnit unit) => mood != Mood.None && (unit == AdUnit.Banner || picture.OrNull() is not { IsShowing: true });

    public void Load(AdUnit unit) => Noticed?.Invoke(unit, mood == Mood.None ? AdNotice.LoadFailed : AdNotice.Loaded);

    public void Show(AdUnit unit)
    {
        if (mood != Mood.Ok || !IsReady(unit)) Noticed?.Invoke(unit, AdNotice.DisplayFailed);
        else if (unit != AdUnit.Banner) picture = PopupAdPicture.Open(unit == AdUnit.Rewarded, notice => Noticed?.Invoke(unit, notice));
        else if (banner == null) banner = Persistent.Make<AdBanner>().Node;
    }

    public void HideBanner() => banner.OrNull()?.Destroy();
}
