namespace Grimhold;

/// <summary>Snow on the street. Twice a second it slows all enemies who are in it, in a duel the other side; it does not hurt.</summary>
public class SantaSnowSkill : Component
{
    const float Interval = 0.5f, HitsFrom = 1, ReachInDuel = 3, LeastFlight = 0.15f, LongestFlight = 0.2f;

    /// <summary>The size of the snow, and for how many seconds it hits.</summary>
    public Vector2 collider2dSize = new(4, 3);
    public float duration = 10;
    public Node look;
    /// <summary>The height above which there is no ground.</summary>
    public float groundEnds = Street.End;

    /// <summary>Whether the snow lies in a duel, and then the layer of who threw it.</summary>
    [NotCopied] public bool pvpBullet;
    [NotCopied] public int heroLayerMask;

    readonly HeroDataModel _heroDataModel = new() { slow = 20, timeSlow = 10, percentEffect = 100 };
    readonly List<Collider> inside = [];

    protected override void OnEnabled()
    {
        look.Y = Math.Min(0, groundEnds - collider2dSize.Y / 2 - Node.Y); // on the ground, not on the sky
        Run(Lie());
    }

    /// <summary>Takes over the skill's own values, whatever its level.</summary>
    public void SetSkillData(SkillModel skill)
    {
        _heroDataModel.slow = skill.slow;
        _heroDataModel.timeSlow = skill.duaration;
    }

    /// <summary>Throws a ball, which flies to a place, bursts, and leaves snow there.</summary>
    /// <param name="side">In a duel: the layer of who throws it.</param>
    public static void Throw(Node ball, Vector2 from, Vector2 place, Node burst, SantaSnowSkill snow, SkillModel skill, int? side = null)
    {
        SoundManager.GetInstance().PlaySound(SoundManager.Cannon_ice, 1);
        if (Pool.Find("IngameItems") is not { } pool) return;
        var flying = pool.Take(ball, from);
        flying.MoveToWorld(place, Rand.Range(LeastFlight, LongestFlight)).Then(() =>
        {
            pool.Return(flying);
            Pool.Find("VFXPool")?.Take(burst, place);
            var lying = pool.Take(snow, place);
            lying.SetSkillData(skill);
            lying.pvpBullet = side is not null;
            lying.heroLayerMask = side ?? 0;
        });
    }

    IEnumerator<Wait> Lie()
    {
        yield return Wait.Seconds(HitsFrom - Interval);
        for (float left = duration; left > 0; left -= Interval)
        {
            yield return Wait.Seconds(Interval);
            if (pvpBullet) SlowOtherSide();
            else SlowEnemies();
        }
        Pool.Find("IngameItems")?.Return(Node);
    }

    void SlowEnemies()
    {
        foreach (var other in Area.Box(Node.WorldPosition, collider2dSize, Layer.Enemy, into: inside))
            if (other.Node.Tag == Tag.Enemy) other.Get<Enemy>()?.AttachByHero(_heroDataModel, isSkill: true, isRocket: false);
    }

    void SlowOtherSide()
    {
        int otherSide = heroLayerMask == Layer.Hero ? Layer.Opponent : Layer.Hero;
        foreach (var other in Area.Circle(Node.WorldPosition, ReachInDuel, otherSide, inside))
            if (other.Node.Tag == Tag.Heroes) other.Get<IDuellist>()?.AttachByHero(_heroDataModel, isSkill: false, isRocket: true);
    }
}
