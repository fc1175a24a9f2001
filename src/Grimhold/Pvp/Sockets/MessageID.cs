namespace Grimhold;

/// <summary>The subjects of messages on a socket.</summary>
public static class MessageID
{
    public const int LOGIN = 1, MATCH = 2, CHAT = 9, DIS_CONNECT_SERVER = 99;
}
