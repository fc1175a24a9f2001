namespace Grimhold;

/// <summary>A service that shows ads.</summary>
public interface IAds
{
    event Action<AdUnit, AdNotice> Noticed;

    bool IsReady(AdUnit unit);
    void Load(AdUnit unit);
    void Show(AdUnit unit);
    void HideBanner();
}
