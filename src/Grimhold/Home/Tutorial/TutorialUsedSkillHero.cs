namespace Grimhold;

/// <summary>The lesson on a skill that is ready; on one that is aimed, if there is one, for that needs showing.</summary>
public sealed class TutorialUsedSkillHero : BattleHint
{
    /// <summary>How many enemies are worth a skill.</summary>
    const int Crowd = 3;

    /// <summary>
    /// The part of the street that the speech would hide from above, and its height below that: it hides nobody about whom it speaks.
    /// </summary>
    const float Far = 3, BelowThem = 150;

    /// <summary>The place on the street to which the hand drags an aimed skill.</summary>
    public Node street;

    static SkillInGameControl? Skill =>
        Scene.All<SkillInGameControl>().Where(skill => skill is { readyToUsed: true, isUsedSkill: false }).MaxBy(IsAimed);

    static bool IsAimed(SkillInGameControl skill) => skill.curSkill.skillTypes is SkillType.Line or SkillType.CycleAoe;

    public override bool CanBegin => base.CanBegin && !BattleSwitches.AutoSkill && ListEnemyOnRange.instance?.listEnemy.Count >= Crowd;
    protected override Node? Target => Skill?.Node;

    static bool AreFar =>
        ListEnemyOnRange.instance?.listEnemy is { } all && all.Count(enemy => enemy.WorldPosition.Y > Far) > all.Count / 2;

    protected override Tip Advice
    {
        get
        {
            var advice = base.Advice with { SpeechAt = AreFar ? BelowThem : null };
            return Skill is { } skill && IsAimed(skill) ? advice with { Hint = "hold_move", DragTo = street }
                : advice with { Hint = "click" };
        }
    }
}
