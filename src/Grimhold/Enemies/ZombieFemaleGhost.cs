namespace Grimhold;

/// <summary>A ghost who loses her temper once, below half her health or at a critical hit.</summary>
public class ZombieFemaleGhost : ZombieGhost
{
    protected bool isAngry { get; private set; }

    public override void SetEnemy(EnemyModel enemyWaveModel)
    {
        isAngry = false;
        base.SetEnemy(enemyWaveModel);
    }

    protected override void OnHurt(bool isCrit)
    {
        if (isAngry || !isCrit && blood >= startBlood / 2) return;
        isAngry = true;
        Run(Change("angry"));
    }
}
