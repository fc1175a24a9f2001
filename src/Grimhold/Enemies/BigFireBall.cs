namespace Grimhold;

/// <summary>A ball of fire with health of its own: heroes can shoot it down, and then it burns the enemies around it.</summary>
public sealed class BigFireBall : EnemyShot
{
    const float Blast = 3;

    readonly List<Collider> around = [];

    /// <summary>The health with which each flight begins.</summary>
    public double startBlood = 100;
    /// <summary>What is left on the wall that it strikes.</summary>
    public Node? wallBurning;

    [NotCopied] public double blood { get; private set; }

    public override void SetDirection(Vector2 dir)
    {
        base.SetDirection(dir);
        blood = startBlood;
    }

    protected override void StrikeCastle()
    {
        if (Castle is { } castle)
        {
            castle.EnemyAttack(damage, 0, null);
            if (wallBurning is not null) Pool.Find("VFXPool")?.Take(wallBurning, new(Node.WorldPosition.X, castle.Node.WorldPosition.Y));
        }
        Burst();
    }

    /// <summary>Takes a hero's shot that strikes the ball.</summary>
    public void AttachByHero(HeroDataModel? herodataModel)
    {
        if (blood <= 0 || herodataModel is null) return;
        SoundManager.GetInstance().PlaySoundAtPoint(SoundManager.BeingHit, Node, 0.5f);
        bool isCrit = OstrelHelper.RandomPercent(herodataModel.CritRate / 100);
        double hit = herodataModel.damage;
        if (isCrit) hit += hit * herodataModel.crit / 100;
        blood -= hit;
        Battle?.ShowTextDamage(hit, isCrit, Node.WorldPosition);
        if (blood > 0) return;
        var blast = new HeroDataModel { damage = hit, stun = 2 };
        foreach (var other in Area.Circle(Node.WorldPosition, Blast, Layer.Enemy, around))
            other.Node.Get<Enemy>()?.AttachByHero(blast, true, false);
        Burst();
    }
}
