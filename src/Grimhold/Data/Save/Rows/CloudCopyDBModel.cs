using SQLite;

namespace Grimhold;

/// <summary>
/// The copy on the game server that this save goes on from. An upload sends the same row before all tables and again after them: there
/// it tells every machine of the account which copy that is, and whether it is whole. One row.
/// </summary>
public sealed class CloudCopyDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    /// <summary>The name of the copy, which each upload draws.</summary>
    public string? copy { get; set; }
    /// <summary>The name of the copy that this one replaces.</summary>
    public string? before { get; set; }
    /// <summary>Tells whether the copy is whole: 0 while its upload is under way, then 1.</summary>
    public int whole { get; set; }
    /// <summary>The digests of the copy's tables as they were sent: "CannonDBModel=0A1B… CastleDBModel=…".</summary>
    public string? digests { get; set; }
}
