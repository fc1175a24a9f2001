namespace Grimhold;

sealed class DuelsCommand() : ScriptCommand("duels", "  sign in, and go to the board of the duels")
{
    public override Func<bool> Run(string text)
    {
        if (FeatureLockData.Of("Pvp") is { IsLocked: true } locked) throw new FormatException(locked.Condition);
        var isSignedIn = SignIn();
        bool isOnItsWay = false;
        return () =>
        {
            if (!isOnItsWay && (isOnItsWay = isSignedIn())) Main.GoToPvp();
            return isOnItsWay && PvpGamePlayControl.instance is { dictAllHero.Count: > 0 } && Scene.Single<CoverSceneController>() is null;
        };
    }

    /// <summary>Links an account, as a name typed into the profile does. Answers how to tell that it is there.</summary>
    public static Func<bool> SignIn()
    {
        if (!PvpAPIManager.HasAccount) SaveGameVelmoraManager.Instance.LoginWithUserName(Device.Id, "Gatekeeper");
        return () => PvpAPIManager.HasAccount;
    }
}
