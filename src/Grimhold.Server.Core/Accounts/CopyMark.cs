namespace Grimhold.Server;

/// <summary>
/// The mark of an upload: a table that is none of the player's, which the game sends before an upload and again after it. It names
/// the copy that is being made, and the one that the sender's save went on from.
/// </summary>
sealed record CopyMark(string Copy, string Before, bool IsWhole)
{
    public const string Table = "CloudCopyDBModel";
    const int LongestName = 64;

    public static CopyMark? Read(string payload) => PackedTable.ReadFirst(payload, row =>
    {
        return Text("copy") is { Length: > 0 and <= LongestName } copy ? new CopyMark(copy, Text("before"), Text("whole") == "1") : null;

        string Text(string name) => row.TryGetProperty(name, out var value) ? value.ToString() : "";
    });
}
