using SQLite;

namespace Grimhold;

/// <summary>The row of a research perk that was learnt.</summary>
public sealed class ReSearchSkillSaveModel
{
    [PrimaryKey, Unique] public int skillID { get; set; }
    public int level { get; set; }
}
