using SQLite;

namespace Grimhold;

/// <summary>The state of the starter pack (id 1) or of the bonus pack (any other id).</summary>
public sealed class BonusPackDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? packName { get; set; }
    public string? timeOpen { get; set; }
    public int numbOpen { get; set; }
    public string? packOpen { get; set; }
}
