namespace Grimhold;

/// An obstacle before the wall. Enemies who reach it strike it until it breaks; the redder it is, the less is left.
public sealed class BarrierControl : Component, IEnemyTarget
{
    const double Weakest = 400;

    public SpriteRenderer sprite;
    [Optional] public Node? broken;

    double startBlood;

    [NotCopied] public double blood { get; private set; }

    public bool IsDown => IsGone;

    protected override void OnEnabled()
    {
        (blood, startBlood) = (0, 0);
        sprite.Tint = Color.White;
    }

    public void EnemyAttack(double damage)
    {
        if (startBlood == 0) Build();
        blood = Math.Max(0, blood - damage);
        float left = (float)(blood / startBlood);
        sprite.Tint = new(1, left, left);
        if (blood > 0) return;
        if (broken is not null) Pool.Find("VFXPool")?.Take(broken, sprite.Node.WorldPosition);
        Node.Destroy();
    }

    /// A fifth of the wall, which may not stand yet when the barrier does.
    void Build()
    {
        double share = (CastleIngameController.instance?.maxCastleBlood ?? 0) * 0.2;
        blood = startBlood = share < 100 ? Weakest : share;
    }

    void IEnemyTarget.TakeBlow(Enemy by, double damage) => EnemyAttack(damage);
}
