using System.Text.Json;
using System.Text.Json.Serialization;

namespace Grimhold.Server;

/// <summary>
/// The reply to a search. The opponent's team is fitted only when it is read, after the transaction, so that no writer waits for that.
/// </summary>
sealed class Match(string id, Func<object> opponent)
{
    [JsonPropertyName("status")] public int Status => 0;
    [JsonPropertyName("matchId")] public string Id => id;
    [JsonPropertyName("res")] public string Unused => "";

    /// <summary>The opponent's record, as JSON text.</summary>
    [JsonPropertyName("data")] public string Opponent => field ??= JsonSerializer.Serialize(opponent(), Answer.Format);
}
