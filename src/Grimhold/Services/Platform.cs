namespace Grimhold;

/// <summary>
/// What the system that the game runs on offers: one small interface for each facade, none where a desktop has nothing.
/// Scripts and tests put stand-ins here. It outlasts the boot scene, as the system does.
/// </summary>
public sealed class Platform : Component
{
    public static Platform Now => Persistent.Service<Platform>();

    [NotCopied] public IStore Store { get; set; } = new DesktopStore();
    [NotCopied] public IAds Ads { get; set; } = new PictureAds();
    [NotCopied] public IAnalytics? Analytics { get; set; }

    protected override void OnCreated()
    {
        if (ServiceSettings.GetInstance().AnalyticsFile is { } path) Analytics = new AnalyticsFile(path);
    }
}
