using SQLite;

namespace Grimhold;

/// <summary>The row of the battle items of one kind that the player holds.</summary>
public sealed class SkillItemDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public string? name { get; set; }
    public int numb { get; set; }
    public int level { get; set; }
}
