namespace Grimhold;

/// <summary>Starts the services. The game server is left alone until the player is at home.</summary>
sealed class ServicesStep : StartStep
{
    /// <summary>Comes first: others may ask for the tuning.</summary>
    public override int Order => -10;

    public override void Run()
    {
        if (TuningFile.Read() is { } answer) Remote.HandleRemoteSettings(answer);
        MaxMediationHelper.LoadInterstitialAd();
        Platform.Now.StartFacades();
        Persistent.Service<CacheSaveDataFirebase>();
    }
}
