namespace Grimhold;

/// <summary>The keys of messages on a socket.</summary>
public static class MessageKey
{
    public const string mid = "0", code = "9", DATA = "1", MATCH_ID = "8", msg = "2", error_msg = "2", UID_NEW = "3";
    public const string A = "a", B = "b", C = "c", D = "d", S = "s", T = "t";
    public const string responses = "res";
}
