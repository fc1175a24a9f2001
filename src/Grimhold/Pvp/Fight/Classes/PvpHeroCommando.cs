namespace Grimhold;

/// <summary>A fighter who throws something that bursts where his target stood, among friend and foe.</summary>
public class PvpHeroCommando : PvpHeroCaster
{
    /// <summary>The thing in his hand before he throws it.</summary>
    public Node skill1Obj;
    public GrenadeControl skill1Prefabs;

    protected virtual float RadiusOf(SkillModel skill) => skill.atkRange;

    protected override void Cast(SkillModel skill, HeroPvpInGameControl target)
    {
        var goal = target.Node.WorldPosition;
        BeginCast(1, aims: false);
        skill1Obj.IsOn = true;
        PlayCoroutine(Length / 1.5f, () =>
        {
            skill1Obj.IsOn = false;
            var grenade = Pool.Find("IngameItems")!.Take(skill1Prefabs, skill1Obj.WorldPosition);
            grenade.pvpBullet = true;
            grenade.ShowGrenade(skill1Obj.WorldPosition, goal, RadiusOf(skill), _skill1Data);
            EndCast();
        });
    }

    public override void OnHeroDie()
    {
        skill1Obj.IsOn = false;
        base.OnHeroDie();
    }
}
