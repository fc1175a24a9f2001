namespace Grimhold;

/// <summary>Logs a game in that is not linked: the device has an account of its own, for duels and the boss event.</summary>
static class ChallengeServerController
{
    public static ServerCall ChallengeServer() =>
        GameServer.Post(SaveGameConfig.URL_CHALLENGE, Request.ChallengeServer(SaveGameConfig.deviceType)).Then(ProgressDataLogin);

    static void ProgressDataLogin(ServerReply? reply)
    {
        var (login, session) = (LoginSeverControler.GetInstance(), SaveGameController.PlayerSave);
        if (login.HasAccount || reply is not { IsOk: true } || !session.ParseData(reply)) return; // a link may have overtaken it
        login.NoteAccount();
        // The server learns the player's hero from the copy.
        SaveGameController.CanSaveData = true;
        SaveGameController.Instance.SaveGameFirstTime();
        SaveGameVelmoraManager.Changed.RaiseLater();
    }
}
