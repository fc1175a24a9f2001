namespace Grimhold;

/// The first skill that is ready.
public sealed class TutorialUsedSkillHero : BattleHint
{
    public static Node? ReadySkill => Scene.All<SkillInGameControl>().Find(skill => skill is { readyToUsed: true, isUsedSkill: false })?.Node;

    protected override Node? Target => ReadySkill;
}
