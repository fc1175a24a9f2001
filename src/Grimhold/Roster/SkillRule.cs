namespace Grimhold;

/// <summary>A check of the content: nobody buys in the dark, for a skill's next level shows what it gives.</summary>
sealed class SkillRule : RecordRule
{
    protected override string? FaultOf(DefinitionFile.Value value) =>
        value.Content is SkillModel { maxLevel: > 1 } skill && SkillText.Values(skill.At(1)).SequenceEqual(SkillText.Values(skill.At(2)))
            ? "SkillText.Values shows nothing that its second level gives" : null;
}
