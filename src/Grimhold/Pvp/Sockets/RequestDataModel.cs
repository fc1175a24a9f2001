using System.Globalization;
using System.Text.Json.Nodes;

namespace Grimhold;

/// <summary>The messages that the game can send on a socket. They hold the session and the device id: never log one.</summary>
public static class RequestDataModel
{
    public static JsonObject loginData() => Message(MessageID.LOGIN);

    /// <summary>Asks for an opponent for the team that was last sent by form.</summary>
    public static JsonObject matching() => Message(MessageID.MATCH);

    static JsonObject Message(int id)
    {
        string time = Clock.Now.Ticks.ToString(CultureInfo.InvariantCulture);
        return new()
        {
            [MessageKey.mid] = id,
            [MessageKey.UID_NEW] = GameServer.SignedUserId,
            [MessageKey.A] = Device.Id,
            [MessageKey.B] = Device.Name,
            [MessageKey.C] = GameVersion.Number,
            [MessageKey.D] = 1,
            [MessageKey.S] = QuorlClientUtil.HashSHA1(time + ServiceSettings.GetInstance().FormKey + Device.Id),
            [MessageKey.T] = time,
        };
    }
}
