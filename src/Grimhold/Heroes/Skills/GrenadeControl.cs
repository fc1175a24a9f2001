namespace Grimhold;

/// <summary>Something thrown that flies to a place and bursts there.</summary>
public sealed class GrenadeControl : Component
{
    const float Speed = 12, StunOfBlast = 2, Lingers = 7;

    const string Thud = "grenade";

    static GrenadeControl() => Camera.Shakes[Thud] = new(0.07f, 0.25f);

    /// <summary>What is seen in flight, and when it bursts.</summary>
    public Node projectile, _exploreEffect;
    public SoundSource? sound;
    /// <summary>How much larger a hero's grenade seems half way, high over the street; 1 for what rolls.</summary>
    public float lob = 1.5f;

    double damage;
    /// <summary>The strength of a hero's grenade; none for a boss's.</summary>
    HeroDataModel? strength;
    float radius;
    /// <summary>Tells whether it was thrown in a duel, where a blast knows no sides.</summary>
    [NotCopied] public bool pvpBullet;

    /// <summary>Throws a hero's grenade: it strikes all enemies around the place where it bursts.</summary>
    public void ShowGrenade(Vector2 startPos, Vector2 endPos, float radius, HeroDataModel strength)
    {
        this.strength = strength;
        this.radius = radius;
        _exploreEffect.Scale = new(radius);
        DropGrenade(startPos, endPos);
        float half = Vector2.Distance(startPos, endPos) / Speed / 2;
        projectile.ScaleTo(lob, half).Ease(Ease.OutQuad);
        projectile.ScaleTo(1, half).Delay(half).Ease(Ease.InQuad);
    }

    /// <summary>Throws a boss's grenade: it strikes the castle, on the endless road all heroes.</summary>
    public void ShowGrenadeZombie(Vector2 startPos, Vector2 endPos, double dmg)
    {
        damage = dmg;
        DropGrenade(startPos, endPos);
    }

    void DropGrenade(Vector2 startPos, Vector2 endPos)
    {
        Node.WorldPosition = startPos;
        projectile.IsOn = true;
        _exploreEffect.IsOn = false;
        Node.MoveToWorld(endPos, Vector2.Distance(startPos, endPos) / Speed).Then(BombExplore);
    }

    void BombExplore()
    {
        projectile.IsOn = false;
        _exploreEffect.IsOn = true;
        sound?.Play();
        if (pvpBullet) AreaHit.StrikeDuellists(Node.WorldPosition, radius, strength);
        else if (strength is not null)
        {
            Battle?.GameCamera.Shake(Thud);
            AreaHit.Strike(Node.WorldPosition, radius, strength);
        }
        else if (Game.gamePlayType == GamePlayType.EndLess) Castle?.AttackAllHero(damage, StunOfBlast, null);
        else Castle?.EnemyAttack(damage, StunOfBlast, null);
        if (pvpBullet) Pool.Find("IngameItems")?.Return(Node, after: Lingers);
        else Node.Destroy(after: Lingers);
    }
}
