using System.Text.Json;

namespace Grimhold.Tests.Server;

/// <summary>Reads a reply strictly: a missing member, or a number sent as text, fails the test.</summary>
public static class Replies
{
    public static int Status(this JsonElement reply) => reply.GetProperty("status").GetInt32();
    public static string Text(this JsonElement reply, string name) => reply.GetProperty(name).GetString()!;
    public static long Number(this JsonElement reply, string name) => reply.GetProperty(name).GetInt64();
    public static JsonElement[] Rows(this JsonElement reply, string name) => [.. reply.GetProperty(name).EnumerateArray()];

    /// <summary>The opponent of a match.</summary>
    public static JsonElement Opponent(this JsonElement reply) => JsonElement.Parse(reply.Text("data"));
}
