namespace Grimhold;

/// <summary>Keeps the cloud copy up to date for as long as the player is at home.</summary>
public sealed class CloudSync : Component
{
    const float Seconds = 300;

    sealed class Begin : HomeStep
    {
        public override void Run() => Scene.Single<BaseGameController>()!.Node.Add<CloudSync>();
    }

    protected override void OnCreated() => CallEveryReal(Seconds, SynchronizeData);

    protected override void OnFrame() => LoginSeverControler.GetInstance().AskIfUndecided();

    static void SynchronizeData()
    {
        SaveGameVelmoraManager.Instance.forceSynData();
        if (!SaveGameVelmoraManager.IsLinked && !SaveGameController.PlayerSave.IsOpen) GameServer.SignIn();
    }
}
