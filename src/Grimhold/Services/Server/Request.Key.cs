namespace Grimhold;

public static partial class Request
{
    /// <summary>The names of the fields in the game server's forms and replies. In here, because the keyboard has keys, too.</summary>
    public static class Key
    {
        public const string SESSION_KEY = "sessionKey", USER_ID = "userId", AVATAR = "avatar", STATUS = "status", USER_NEW = "userNew",
            FB_TOKEN = "fbToken", DEVICE_NAME = "deviceName", DEVICE_TOKEN = "deviceToken", DEVICE_TYPE = "deviceType",
            USER_NAME = "userName",
            MAC = "mac", KEY_NAME = "keyName", KEY_DATA = "keyData", KEY_TYPE = "type", KEY_LIST = "list", KEY_RANK = "rank",
            KEY_POINT = "point", KEY_DATE = "date", KEY_COUNTRY = "country", KEY_YOUR_RANK = "yourRank",
            VERSION = "version", USER_STAGE = "stage", LAST_SYN = "lastSyn", TEAM = "team", MATCH_ID = "matchId",
            WIN = "win", TEAM_DPS = "team_dps", TEAM_HP = "team_hp", KEY_CHEAT = "cheat", USER_GROUP = "group";
    }
}
