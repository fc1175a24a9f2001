/*
 * Posts the challenge and lets the player's session parse the reply only if it is OK.
 */
namespace Grimhold;

static class Login
{
    public static ServerCall Again() => GameServer.Post(SaveGameConfig.URL_CHALLENGE, Request.ChallengeServer(SaveGameConfig.deviceType)).Then(reply =>
    {
        if (reply is { IsOk: true }) SaveGameController.PlayerSave.ParseData(reply);
    });
}
