namespace Grimhold;

/// <summary>A ball of fire with health of its own: heroes can shoot it down, and then it burns the enemies around it.</summary>
public sealed class BigFireBall : EnemyShot
{
    const float Blast = 3;

    readonly List<Collider> around = [];

    /// <summary>The health with which each flight begins.</summary>
    public double startBlood = 100;

    [NotCopied] public double blood { get; private set; }

    public override void SetDirection(Vector2 dir)
    {
        base.SetDirection(dir);
        blood = startBlood;
    }

    protected override void StrikeCastle()
    {
        Castle?.EnemyAttack(damage, 0, null);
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
