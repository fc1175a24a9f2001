namespace Grimhold;

/// <summary>An obstacle before the wall. Enemies who reach it strike it until it breaks.</summary>
public sealed class BarrierControl : Component, IEnemyTarget
{
    const double Weakest = 400;
    const float FallHeight = 3, FallTime = 0.2f;

    public SpriteRenderer sprite;
    public Node? broken, landing;

    double startBlood;
    readonly Action land;

    public BarrierControl() => land = Land;

    [NotCopied] public double blood { get; private set; }

    public bool IsDown => !IsActiveAndOn;

    protected override void OnEnabled()
    {
        blood = 0;
        startBlood = 0;
        Wear.Show(sprite, sprite.Node, 1);
    }

    /// <summary>Called when the player has just placed it: it comes down hard.</summary>
    public void Stand()
    {
        Node.Depth = Node.Y;
        var at = sprite.Node.Position;
        sprite.Node.Position = at + new Vector2(0, FallHeight);
        sprite.Node.MoveTo(at, FallTime).Ease(Ease.InQuad).Then(land);
    }

    void Land()
    {
        if (landing is not null) Pool.Find("VFXPool")?.Take(landing, Node.WorldPosition);
        SoundManager.GetInstance().PlaySoundAtPoint("item_thud", Node, 1);
    }

    public void EnemyAttack(double damage)
    {
        if (startBlood == 0) Build();
        blood = Math.Max(0, blood - damage);
        Wear.Show(sprite, sprite.Node, (float)(blood / startBlood));
        if (blood > 0) return;
        if (broken is not null) Pool.Find("VFXPool")?.Take(broken, sprite.Node.WorldPosition);
        Pool.Find("IngameItems")?.Return(Node);
    }

    /// <summary>Gives the barrier its health: a fifth of the wall's or the heroes', who may not stand yet when the barrier does.</summary>
    void Build()
    {
        double share = (Castle?.maxCastleBlood ?? 0) * 0.2;
        blood = startBlood = share < 100 ? Weakest : share;
    }

    void IEnemyTarget.TakeBlow(Enemy by, double damage) => EnemyAttack(damage);
}
