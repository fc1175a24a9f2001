namespace Grimhold;

sealed class DuelsCommand() : ScriptCommand("duels", "  sign in, and go to the board of the duels")
{
    public override Func<bool> Run(string text)
    {
        var isSignedIn = SignIn();
        bool isOnItsWay = false;
        return () =>
        {
            if (!isOnItsWay && (isOnItsWay = isSignedIn())) MainController.GetInstance().GoToPvp();
            return isOnItsWay && PvpGamePlayControl.instance is { dictAllHero.Count: > 0 } && Scene.Single<CoverSceneController>() is null;
        };
    }

    /// <summary>Gives the player an account without the profile's questions. Answers how to tell that he has it.</summary>
    public static Func<bool> SignIn()
    {
        GameServer.SignIn().Then(_ =>
        {
            var (row, session) = (Save.playerSaveLoginDBModel!, SaveGameController.PlayerSave);
            (row.userId, row.sessionKey) = (session.UserId, session.SessionKey);
            Save.SavePlayerSaveLoginDBModel();
        });
        return () => PvpAPIManager.HasAccount;
    }
}
