namespace Grimhold;

/// <summary>
/// A bolt or ball so fast that it does not miss: it strikes a twentieth of a second after it was shot, and is seen on its way.
/// </summary>
public class InstantShot : Component
{
    const float Flight = 0.05f, Reach = 15, ReachByHand = 20;

    /// <summary>The template of what flashes where it hits.</summary>
    public Node? _hitEffect;
    /// <summary>The template of the streak that stays behind for a moment, one unit long.</summary>
    public Node? tracer;

    HeroDataModel strength = null!;
    IShotTarget? target;
    bool isSure, isByHand;
    Vector2 from, way;
    float flown;

    /// <summary>Shoots at a target. What stands in front of it is struck in its place, unless the shot is sure.</summary>
    public void Shoot(HeroDataModel strength, IShotTarget target, bool isSure)
    {
        this.target = target;
        this.isSure = isSure;
        isByHand = false;
        Begin(strength, target.Middle - Node.WorldPosition);
    }

    /// <summary>Shoots in a direction, and strikes the first who is met.</summary>
    public void Shoot(HeroDataModel strength, Vector2 direction)
    {
        isByHand = true;
        var along = direction == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(direction);
        Begin(strength, Area.Ray(Node.WorldPosition, along, ReachByHand, Layer.Enemy).Point - Node.WorldPosition);
    }

    void Begin(HeroDataModel strength, Vector2 way)
    {
        this.strength = strength;
        this.way = way;
        from = Node.WorldPosition;
        flown = 0;
        Node.PointAlong(way);
        if (tracer is null || Pool.Find("VFXPool")?.Take(tracer, from) is not { } streak) return;
        streak.PointAlong(way);
        streak.Scale = new(Node.Scale.X, way.Length());
    }

    protected override void OnFrame()
    {
        flown += GameTime.Delta;
        Node.WorldPosition = from + way * Math.Min(flown / Flight, 1);
        if (flown < Flight) return;
        if (Victim() is { } victim) Strike(victim);
        Pool.Find("Bullet")?.Return(Node);
    }

    /// <summary>The one who is struck; none if the target fell on the way.</summary>
    IShotTarget? Victim()
    {
        if (isByHand) return FirstOn(way, ReachByHand);
        if (target is not { CanBeShot: true }) return null;
        return isSure ? target : FirstOn(target.Node.WorldPosition - from, Reach) ?? target;
    }

    Enemy? FirstOn(Vector2 direction, float reach)
    {
        var first = Area.Ray(from, direction, reach, Layer.Enemy).Hit?.Get<Enemy>();
        return ListEnemyOnRange.IsValid(first) ? first : null;
    }

    void Strike(IShotTarget victim)
    {
        var at = victim.Middle;
        victim.TakeShot(strength);
        if (_hitEffect is not null) Pool.Find("Bullet")?.Take(_hitEffect, at).Scale = _hitEffect.Scale * Node.Scale;
    }
}
