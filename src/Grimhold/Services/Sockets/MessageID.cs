namespace Grimhold;

/// <summary>What a message on a socket is about.</summary>
public static class MessageID
{
    public const int LOGIN = 1, MATCH = 2, CHAT = 9, DIS_CONNECT_SERVER = 99;
}
