using SQLite;

namespace Grimhold;

/// <summary>Battle items of one kind that the player holds.</summary>
public sealed class SkillItemDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? name { get; set; }
    public int numb { get; set; }
    public int level { get; set; }
}
