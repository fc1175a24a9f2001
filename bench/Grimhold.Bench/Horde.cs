namespace Grimhold.Bench;

/// <summary>Watches the enemies of one battle: how many are on the street at once, and how far they come.</summary>
sealed class Horde
{
    /// <summary>Between an enemy's feet and the barrier that it strikes.</summary>
    const float Reach = 0.6f;

    long frames, enemies;
    float foremost = float.MaxValue, barriers;

    public int Most { get; private set; }
    public double Mean => frames == 0 ? 0 : (double)enemies / frames;
    /// <summary>Where the foremost barriers stand, whether or not chance has put some there.</summary>
    public bool ReachedBarriers => foremost < barriers + Reach;
    public bool HurtWall { get; private set; }

    /// <summary>From the first wave on.</summary>
    public void Look(GamePlayController battle)
    {
        if (EnemyWaveManager.Instance is not { curWave: > 0 } waves) return;
        int seen = 0;
        foreach (var enemy in waves.listEnemy)
        {
            if (enemy.Node.WorldPosition.Y > Street.End) continue;
            seen++;
            foremost = Math.Min(foremost, enemy.Node.WorldPosition.Y);
        }
        (frames, enemies, Most) = (frames + 1, enemies + seen, Math.Max(Most, seen));
        barriers = battle.listBarrier.Max(b => b.WorldPosition.Y);
        HurtWall |= Castle is { } castle && castle.curBlood < castle.blood;
    }
}
