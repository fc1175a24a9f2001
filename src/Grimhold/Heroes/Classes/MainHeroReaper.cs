namespace Grimhold;

/// <summary>
/// A hero who cuts whole columns, and stops the clock: for an hour of her own time runs at half speed, and ravens strike at every tick.
/// </summary>
public class MainHeroReaper : MainHeroIngameController
{
    const string sound = "hero_sister_sickle", Hour = "hour of ravens";
    const float SlowTo = 0.5f, OpensIn = 0.2f;
    const int MostStrikes = 1000;

    /// <summary>The template of the cut that flies up the street through everybody.</summary>
    public Node skill1Prefabs;
    /// <summary>The glow at her weapon while she gathers strength.</summary>
    public Node skill1Charge;
    /// <summary>The ghost about her while the hour lasts.</summary>
    public Node _skeletonGhost;
    /// <summary>The dial around her, as wide as the ravens fly, and what comes down on each enemy.</summary>
    public Node skill2DarkZone, ravenStrike;

    Node darkZone = null!;
    Routine? hour;

    public override void SetMainHero(CharacterModel hero)
    {
        base.SetMainHero(hero);
        darkZone = skill2DarkZone.CopyAt(Node.WorldPosition);
        darkZone.Find("dial")!.Scale = new(SecondSkill.atkRange);
    }

    protected override bool Cast(SkillModel skill, Vector2 at, bool byHand)
    {
        switch (skill.skillID)
        {
            case 1:
                PlaySkill(() => Pierce(skill1Prefabs, skill), "skill 1_ 02", skill1Charge);
                return true;
            case 2:
                PlaySkill(skill.timeAoeDuration, sound);
                Stop(hour);
                hour = Run(HourOfRavens(skill));
                return true;
            default:
                return false;
        }
    }

    IEnumerator<Wait> HourOfRavens(SkillModel skill)
    {
        var strength = StrengthOf(skill);
        BattleSpeed.Ask(Hour, SlowTo);
        darkZone.IsOn = true;
        _skeletonGhost.IsOn = true;
        darkZone.Scale = Vector2.Zero;
        darkZone.ScaleTo(1, OpensIn);
        for (int left = StrikesOf(skill); left > 0; left--)
        {
            yield return Wait.Seconds(skill.timeAoeInterval);
            AreaHit.Strike(Node.WorldPosition, skill.atkRange, strength, ravenStrike);
        }
        darkZone.ScaleTo(0, OpensIn);
        yield return Wait.Seconds(OpensIn);
        darkZone.IsOn = _skeletonGhost.IsOn = false;
        BattleSpeed.Drop(Hour);
    }

    static int StrikesOf(SkillModel skill) =>
        (skill.timeAoeDuration / skill.timeAoeInterval) is >= 1 and <= MostStrikes and var strikes ? (int)strikes : 1;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        BattleSpeed.Drop(Hour);
    }
}
