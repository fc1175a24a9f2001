using SQLite;

namespace Grimhold;

/// <summary>A small value of some feature, as text under a key.</summary>
public sealed class GamePropertyDB
{
    [PrimaryKey, Unique] public string? pKey { get; set; }
    public string? pValue { get; set; }
}
