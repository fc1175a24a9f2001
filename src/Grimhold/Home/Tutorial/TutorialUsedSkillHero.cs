namespace Grimhold;

/// <summary>The lesson on a skill that is ready; on one that is aimed, if there is one, for that needs showing.</summary>
public sealed class TutorialUsedSkillHero : BattleHint
{
    /// <summary>How many enemies are worth a skill.</summary>
    const int Crowd = 3;

    /// <summary>The place on the street to which the hand drags an aimed skill.</summary>
    public Node street;

    static SkillInGameControl? Skill =>
        Scene.All<SkillInGameControl>().Where(skill => skill is { readyToUsed: true, isUsedSkill: false }).MaxBy(IsAimed);

    static bool IsAimed(SkillInGameControl skill) => skill.curSkill.skillTypes is SkillType.Line or SkillType.CycleAoe;

    public override bool CanBegin => base.CanBegin && ListEnemyOnRange.instance?.listEnemy.Count >= Crowd;
    protected override Node? Target => Skill?.Node;

    protected override Tip Advice => Skill is { } skill && IsAimed(skill) ? base.Advice with { Hint = "hold_move", DragTo = street }
        : base.Advice with { Hint = "click" };
}
