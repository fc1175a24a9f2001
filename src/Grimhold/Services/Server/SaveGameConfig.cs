/*
 * Fixed request paths for the game server, and the key for unsigned forms. The paths are relative
 * and fit behind ServiceSettings.Address, which ends with a slash. SC_KEY is looked up in
 * ServiceSettings at each use: it is the embedded server's key unless the settings name a valid
 * address together with both keys.
 */
namespace Grimhold;

/// <summary>The paths of the game server's requests.</summary>
public static class SaveGameConfig
{
    /// <summary>
    /// None starts with a slash, and each ends with a question mark, so a query can follow
    /// directly.
    /// </summary>
    public const string
        URL_SET_CONFIG = "GameService2/SetConfigServlet?",
        URL_GET_CONFIG = "GameService2/GetConfigServlet?",
        URL_LOGIN = "GameService2/SynFacebookServlet?",
        URL_POST_SCORE = "GameService2/UpUserPointServlet?",
        URL_GET_TOP_USER = "GameService2/GetTopUserServlet?",
        URL_CHALLENGE = "GameService2/ChallengeDevice?",
        ENDLESS_CONFIG = "GameService2/EndLessServlet?",
        BOSS_EVENT = "GameService2/BossEventServlet?",
        BOSS_UPLOAD_SCORE = "GameService2/BossEventUpServlet?",
        IAP_CHECK_LOST = "GameService2/IAPCheckLostServlet?",
        INVITE_POST_BACK = "GameService2/PostbackInviteUser?",
        CHECK_RESOURCE_URL = "GameService2/ResourceCheckServlet?",
        PVP_FIND_OPPONENT = "GameService2/PvpOpponentMatching?",
        PVP_GET_SEASON_INFO = "GameService2/PvpGetSeasonServlet?",
        PVP_END_MATCH = "GameService2/PvpUpdateMatchResult?",
        DEVICE_REGISTER = "GameService2/RegisterDevice?";

    public const int deviceType = 1;

    /// <summary>The key that forms without a signature carry.</summary>
    public static string SC_KEY => ServiceSettings.GetInstance().FormKey;
}
