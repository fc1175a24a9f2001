using SQLite;

namespace Grimhold;

/// <summary>
/// The copy on the game server that this save goes on from. An upload sends the same row before all tables and again after them: there
/// it tells every machine of the account which copy that is, and whether it is whole. One row.
/// </summary>
public sealed class CloudCopyDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    /// <summary>A name that each upload draws.</summary>
    public string? copy { get; set; }
    /// <summary>The copy that it replaces.</summary>
    public string? before { get; set; }
    /// <summary>0 while the upload is under way.</summary>
    public int whole { get; set; }
    /// <summary>Of its tables as they were sent: "CannonDBModel=0A1B… CastleDBModel=…".</summary>
    public string? digests { get; set; }
}
