using System.Text.Json;

namespace Grimhold.Server;

/// <summary>A message from a socket, which may be any JSON at all: what it lacks reads as 0 or as empty.</summary>
readonly struct SocketMessage(JsonElement message)
{
    public const int Login = 1, Match = 2;

    public int Id => Member("0") is { ValueKind: JsonValueKind.Number } id && id.TryGetInt32(out int known) ? known : 0;

    public string UserId => Text("3");

    public bool IsSignedWith(string salt) =>
        Digests.AreEqual(Text("s"), Convert.ToHexStringLower(Digests.Sha1(Text("t") + salt + Text("a"))));

    JsonElement Member(string key) =>
        message.ValueKind == JsonValueKind.Object && message.TryGetProperty(key, out var value) ? value : default;

    string Text(string key) => Member(key) is { ValueKind: JsonValueKind.String } text ? text.GetString()! : "";
}
