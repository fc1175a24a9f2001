namespace Grimhold;

/// <summary>
/// The row that goes before and after an upload. What a copy's mark says is compared with the row that this save keeps: by that a machine
/// knows that another one has played on the same account.
/// </summary>
static class CloudMark
{
    public const string Table = nameof(CloudCopyDBModel);

    public static CloudCopyDBModel? Known => Db.First<CloudCopyDBModel>();

    /// <summary>Reads a mark. What can't be read gives an empty row: it is nobody's, and not whole.</summary>
    public static CloudCopyDBModel Read(string? payload) =>
        payload is not null && CloudTableData.Decode(typeof(CloudCopyDBModel), payload) is [CloudCopyDBModel mark] ? mark : new();

    /// <summary>
    /// Tells whether this save goes on from the copy that is there. The server can also have lost the last upload, in a power cut: then it
    /// still does.
    /// </summary>
    public static bool IsContinuedBy(this CloudCopyDBModel there, CloudCopyDBModel? known) =>
        there.copy is { Length: > 0 } copy && (copy == known?.copy || copy == known?.before);

    public static Dictionary<string, string> Digests(this CloudCopyDBModel mark)
    {
        var digests = new Dictionary<string, string>();
        foreach (var entry in (mark.digests ?? "").Split(' '))
            if (entry.Split('=') is [var table, var digest]) digests[table] = digest;
        return digests;
    }

    /// <summary>The digest of the player's row as this save knows it from the copy.</summary>
    public static string? DigestOfPlayer(CloudCopyDBModel? known) =>
        known is null ? GamePlayerRefUtil.GetDataMac(nameof(PlayerDataModel)) : known.Digests().GetValueOrDefault(nameof(PlayerDataModel));

    public static string Write(Dictionary<string, string> digests) =>
        string.Join(' ', digests.Select(entry => $"{entry.Key}={entry.Value}"));
}
