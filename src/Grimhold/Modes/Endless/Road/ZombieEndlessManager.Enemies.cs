namespace Grimhold;

public sealed partial class ZombieEndlessManager
{
    const int PointsOfABoss = 10;
    /// <summary>The cell from which a boss sets out: in the middle, close behind the wave's first row.</summary>
    const int BossColumn = SpawnGrid.Columns / 2, BossRow = 1;

    static readonly int[] bossID = [5, 10, 15, 20, 30, 35];

    Routine? bossOnHisWay;

    protected override bool CountsAsBoss(EnemyModel m) => m.zombieType == ZombieType.Boss;

    void SpawmEnemyRandom(WaveModel wave, EnemyWaveModel entry)
    {
        if (Take(entry.enemyID, entry._newEndless ? entry.startPos : grid.Cell(entry.posX, entry.posY), wave) is not { } enemy) return;
        var m = enemy.curEnemy;
        if (entry._newEndless)
        {
            m.blood = currentLevel!.endlessBloodFactor * entry.hpEndlessBase;
            m.damage = entry.damageEndless;
        }
        March(enemy);
    }

    /// <summary>
    /// Reads the bosses' pictures one after the other, while the first wave comes, which has no boss: they are large, and so are those of
    /// their skills.
    /// </summary>
    IEnumerator<Wait> PrepareBosses()
    {
        foreach (int id in bossID)
        {
            yield return Wait.Seconds(0.3f);
            if (TemplateOf(id) is { } template) yield return Run(Rehearse(new() { [template] = 1 }));
        }
        Sprites.Preload(Definitions.Get<ZombieSkillAssetData>().listZombieSkillData
            .Select(skill => Templates.Get(skill.skillEffectPrefabs)));
    }

    void RollBoss(WaveModel wave)
    {
        if (Rand.Value < (_endlessAssetData.endlessDataModel.bossPercentOnWave + ReSearchSkillManager.GetInstance().GetBossChange()) / 100)
            bossOnHisWay = Run(SpawmBoss(wave));
    }

    IEnumerator<Wait> SpawmBoss(WaveModel wave)
    {
        yield return Wait.Seconds(1);
        if (Take(bossID[Rand.Range(1, 20) % bossID.Length], grid.Cell(BossColumn, BossRow), wave) is not { } boss) yield break;
        var m = boss.curEnemy;
        m.zombieType = ZombieType.Boss;
        if (IsGenerated) (m.blood, m.damage) = (_endlessAssetData.GetLevelBlood(Km) / 5, EndlessManager.GetEnemyBaseDamage(Km) * 20);
        AddToBar(m.blood);
        ShowWaveBlood(0);
        March(boss);
    }

    /// <summary>Takes an enemy from the pool, as strong as his definition is at this kilometre. None for an id that nobody knows.</summary>
    Enemy? Take(int enemyID, Vector2 at, WaveModel wave)
    {
        if (TemplateOf(enemyID) is not { } template || Game.GetEnemyEndlessWithID(enemyID) is not { } definition) return null;
        var enemy = Take(template, at, definition);
        var m = enemy.curEnemy;
        m.blood = (definition.trueBlood + definition.bloodUpgrade * Km) * wave.bloodFactor;
        m.damage = definition.trueDamage + definition.damageUpgrade * Km;
        m.speed = m.originalSpeed * _endlessAssetData.endlessDataModel.zombieSpeed;
        if (currentLevel!.GetEnemyGoal(enemyID) is { } goal) m.moneyZoneValue = goal.moneyZoneValue;
        return enemy;
    }

    void March(Enemy enemy)
    {
        enemy.curEnemy.enemyBlood = enemy.curEnemy.blood;
        Send(enemy);
        Run(OutOfStep(enemy));
    }

    /// <summary>Sends an enemy whom a boss calls, one of the campaign. A wave does not end while one of them lives.</summary>
    public override void BossCallEnemySpawn(Node template, float x, float y, int enemyID)
    {
        if (isOver || currentLevel is null || Game.GetEnemyWithID(enemyID) is not { } definition) return;
        int stage = new StagePlace(currentLevel.zoneId, currentLevel.id).Index is >= 0 and var index ? index : 1;
        var enemy = Take(template, new(x, y), definition);
        var m = enemy.curEnemy;
        m.blood = m.enemyBlood = definition.trueBlood + definition.bloodUpgrade * Km;
        m.damage = definition.trueDamage + definition.damageUpgrade * stage;
        m.armor *= stage;
        AddToBar(m.enemyBlood);
        if (IsGenerated) (m.blood, m.damage) = (_endlessAssetData.GetLevelBlood(Km) / 40, EndlessManager.GetEnemyBaseDamage(Km) * 2);
        Send(enemy);
    }
}
