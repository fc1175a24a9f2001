namespace Grimhold;

/// <summary>Starts the services. The game server is left alone until the player is at home.</summary>
sealed class ServicesStep : StartStep
{
    /// <summary>Comes first: others may ask for the tuning, and for what was bought.</summary>
    public override int Order => -10;

    public override void Run()
    {
        if (TuningFile.Read() is { } answer) Remote.HandleRemoteSettings(answer);
        MaxMediationHelper.LoadInterstitialAd();
        Platform.Now.StartFacades();
        Persistent.Service<CacheSaveDataFirebase>();
        // Until the first battle is over, each start begins the player anew.
        if (TutorialChain.Step > TutorialStep.NewPlayer) IAPMoneyController.Instance().CatchUp();
    }
}
