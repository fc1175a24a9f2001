using SQLite;

namespace Grimhold;

/// A learned research perk.
public sealed class ReSearchSkillSaveModel
{
    [PrimaryKey, Unique] public int skillID { get; set; }
    public int level { get; set; }
}
