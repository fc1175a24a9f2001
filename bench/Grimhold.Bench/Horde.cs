namespace Grimhold.Bench;

/// <summary>Watches the enemies of one battle: how many are on the street at once, and how far they come.</summary>
sealed class Horde
{
    /// <summary>The room between an enemy's feet and the barrier that it strikes.</summary>
    const float Reach = 0.6f;
    /// <summary>With so many others on the street a leader is as good as alone.</summary>
    const int Few = 2;

    long frames, enemies;
    float foremost = float.MaxValue, barriers;
    double looked;

    public int Most { get; private set; }
    public double Mean => frames == 0 ? 0 : (double)enemies / frames;
    /// <summary>Tells whether they came to where the foremost barriers stand, whether or not chance has put some there.</summary>
    public bool ReachedBarriers => foremost < barriers + Reach;
    public bool HurtWall { get; private set; }
    /// <summary>Tells whether a leader came with the stage's last wave.</summary>
    public bool IsLed { get; private set; }
    /// <summary>The seconds in which he was on the street with at most two others.</summary>
    public double Alone { get; private set; }

    /// <summary>How far they came, in a word.</summary>
    public string Reached
    {
        get
        {
            if (HurtWall) return "wall";
            return ReachedBarriers ? "barriers" : "";
        }
    }

    /// <summary>Looks at one frame of the battle. It counts from the first wave on.</summary>
    public void Look(GamePlayController battle)
    {
        if (BattleWaves.Running is not { } waves || frames == 0 && waves.listEnemy.Count == 0) return;
        int present = 0;
        // Whoever ends an opening battle comes alone.
        bool isLed = false, isLast = waves is EnemyWaveManager { checkEndGame: true, currentLevel.zoneId: > 0 };
        foreach (var enemy in waves.listEnemy)
        {
            float y = enemy.Node.WorldPosition.Y;
            if (y > Street.End) continue;
            present++;
            isLed |= isLast && enemy.IsBoss;
            foremost = Math.Min(foremost, y);
        }
        frames++;
        enemies += present;
        Most = Math.Max(Most, present);
        IsLed |= isLed;
        if (isLed && present <= Few + 1) Alone += battle.timePlay - looked;
        looked = battle.timePlay;
        barriers = battle.listBarrier.Max(b => b.WorldPosition.Y);
        HurtWall |= Castle is { } castle && castle.curBlood < castle.blood;
    }
}
