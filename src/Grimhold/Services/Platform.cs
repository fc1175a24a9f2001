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
    [NotCopied] public IAttribution? Attribution { get; set; }
    [NotCopied] public IPush? Push { get; set; }
    [NotCopied] public ISocial? Social { get; set; }
    [NotCopied] public IGamesBoards? GamesBoards { get; set; }

    /// <summary>Starts what the system offers, at every start when the save is read.</summary>
    public void StartFacades()
    {
        AppsFlyerHelper.Start();
        if (Social is not null) FacebookController.THIS.CallFBInit();
        Hook.ForEach<FacadeStep>(step => step.Run());
    }

    /// <summary>Puts stand-ins where a desktop has nothing.</summary>
    public Platform WithStandIns()
    {
        if (Social is SocialStandIn) return this;
        Attribution = new AttributionStandIn();
        Push = new PushStandIn();
        Social = new SocialStandIn();
        GamesBoards = new GamesBoardsStandIn();
        StartFacades();
        return this;
    }

    protected override void OnCreated()
    {
        if (ServiceSettings.GetInstance().AnalyticsFile is { } path) Analytics = new AnalyticsFile(path);
    }
}
