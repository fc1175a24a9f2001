namespace Grimhold;

/// <summary>The first skill that is ready.</summary>
public sealed class TutorialUsedSkillHero : BattleHint
{
    protected override Node? Target => Scene.All<SkillInGameControl>().Find(skill => skill is { readyToUsed: true, isUsedSkill: false })?.Node;
}
