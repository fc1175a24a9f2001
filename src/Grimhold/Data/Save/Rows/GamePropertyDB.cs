using SQLite;

namespace Grimhold;

/// A small value of some feature, as text under a key.
public sealed class GamePropertyDB
{
    [PrimaryKey, Unique] public string? pKey { get; set; }
    public string? pValue { get; set; }
}
