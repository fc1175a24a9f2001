using SQLite;

namespace Grimhold;

/// <summary>A learned research perk.</summary>
public sealed class ReSearchSkillSaveModel
{
    [PrimaryKey, Unique] public int skillID { get; set; }
    public int level { get; set; }
}
