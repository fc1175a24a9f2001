/*
 * Shapes what goes back over a socket as a JSON object with digits for names, in which an optional
 * field that is null is left out.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Grimhold.Server;

/// <summary>A message to a socket. Code 1 is success.</summary>
public sealed record SocketReply(
    [property: JsonPropertyName("0")] int Id,
    [property: JsonPropertyName("9")] int Code,
    [property: JsonPropertyName("1"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] string? Opponent = null,
    [property: JsonPropertyName("8"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] string? MatchId = null,
    [property: JsonPropertyName("2"), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] string? Why = null)
{
    /// <summary>
    /// Reads the id from the refused message, so that the reply carries it back with code 0.
    /// </summary>
    public static SocketReply Refuse(JsonElement message, string why) => new(new SocketMessage(message).Id, 0, Why: why);
}
