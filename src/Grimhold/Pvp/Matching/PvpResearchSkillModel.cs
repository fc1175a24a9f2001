namespace Grimhold;

/// <summary>A perk of the opponent.</summary>
public sealed class PvpResearchSkillModel
{
    public int itemID, level;
}
