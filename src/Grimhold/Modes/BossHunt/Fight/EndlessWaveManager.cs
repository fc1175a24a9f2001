namespace Grimhold;

/// <summary>
/// The enemies of a boss hunt, whatever its name says: waves without end, and with the second of them the boss, whose fall wins.
/// This file holds who comes when, EndlessWaveManager.Skills.cs what the boss does for them.
/// </summary>
public sealed partial class EndlessWaveManager : BattleWaves
{
    const int OpeningWaves = 4, BossComesWith = 2, WavesToAnger = 5, WavesToGrow = 5;
    const float FirstWait = 2, OpeningGap = 15, BatchGap = 30, AngerLasts = 20;
    const float Speed = 8, BossSpeed = 5, Growth = 0.15f, PerWin = 0.1f;
    /// <summary>The cell from which the boss sets out: in the middle, just behind the street's end.</summary>
    const int BossColumn = SpawnGrid.Columns / 2, BossRow = 1;

    static readonly int[] smallEnemy = [1, 2, 3, 4, 5, 16, 19], normailEnemy = [6, 7, 8, 9, 10, 11, 20],
        bigEnemy = [12, 13, 14, 15, 17, 18], miniBossEnemy = [26, 27, 21];

    public static EndlessWaveManager? Instance => Scene.Single<EndlessWaveManager>();

    public SpawnGrid grid;
    public BossHuntHud hud;
    public BossRoar roar;

    [NotCopied] public int numbWave { get; private set; }
    /// <summary>The hunted boss; none before he has come.</summary>
    [NotCopied] public Enemy? enemyBoss { get; private set; }
    [NotCopied] public bool bossAngry { get; private set; }

    BossHunterModel curBossHunter = null!;
    BossModel curbossLevel = null!;
    /// <summary>How often he was beaten at this star level: he has learnt from each time.</summary>
    int wins;
    int wavesOfAnger;
    bool isEndGame;

    float angryPower => bossAngry ? 2 : 1;

    protected override void OnStarted()
    {
        var hunt = BossHunterManager.GetInstance();
        currentLevel = Definitions.Get<LevelModel>("MiniWave_1_0");
        curBossHunter = hunt.curBossHunter;
        wins = hunt.RecordOf(curBossHunter).win;
        curbossLevel = curBossHunter.Tier;
        hud.Show(curBossHunter);
        Run(Rehearse(Cast()));
        Run(SpawnFirstStart());
    }

    Node BossTemplate => EnemyDataByID.GetBossHunterByID(curBossHunter.bossID);

    /// <summary>Everybody who may be drawn, as many as a wave and a clutch of eggs bring at the most, and whom these call.</summary>
    Dictionary<Node, int> Cast()
    {
        var most = new Dictionary<Node, int> { [BossTemplate] = 1 };
        Add(smallEnemy, InAWave(1, 2));
        Add(normailEnemy, InAWave(3, 16));
        Add(bigEnemy, InAWave(14) + (Has(BossSkill.SummonEnemy) ? EggRows * EggsInARow : 0));
        if (Has(BossSkill.SummonMiniBoss)) Add(miniBossEnemy, BigEggs);
        return most;

        int InAWave(params int[] places) =>
            currentLevel!.listWaveLevel.Max(wave => wave.listEnemy.Count(entry => places.Contains(entry.enemyID)));

        void Add(int[] kinds, int count)
        {
            foreach (var template in HuntDraw.Candidates(kinds).Select(EnemyDataByID.GetGameObjectByID))
            {
                Need(template, count);
                if (template.Get<ZombieSkill>()?.Definition is { skillType: ZombieSkillType.SpawnEnemy } call)
                    Need(EnemyDataByID.GetGameObjectByID(call.enemySpawn), count * call.numbEnemy);
            }
        }

        void Need(Node template, int count) => most[template] = Math.Max(most.GetValueOrDefault(template), count);
    }

    // ---------------------------------------------------------------- waves

    IEnumerator<Wait> SpawnFirstStart()
    {
        yield return Wait.Seconds(FirstWait);
        for (int wave = 1; wave <= OpeningWaves; wave++)
        {
            SpawmNewWave();
            if (wave == BossComesWith) SpawnBoss();
            yield return Wait.Seconds(OpeningGap);
        }
    }

    IEnumerator<Wait> SpawnNewWaveAfterBoss()
    {
        while (true)
        {
            yield return Wait.Seconds(BatchGap);
            for (int left = Rand.Range(3, 5); left > 0; left--)
            {
                SpawmNewWave();
                yield return Wait.Seconds(Rand.Range(15, 25));
            }
        }
    }

    /// <summary>Sends a new wave. A pattern says where they stand; who they are and how much health they share is drawn.</summary>
    public void SpawmNewWave()
    {
        if (isEndGame) return;
        SetAnger(wavesOfAnger + 1);
        if (wavesOfAnger >= WavesToAnger && !bossAngry) Run(BossAngry());
        hud.ShowWave(++numbWave);
        SoundManager.GetInstance().PlayWaveHorn();

        var pattern = Rand.Of(currentLevel!.listWaveLevel).listEnemy;
        var a = HuntDraw.Of(smallEnemy);
        var b = HuntDraw.Of(smallEnemy);
        var c = HuntDraw.Of(normailEnemy);
        var d = HuntDraw.Of(normailEnemy);
        var e = HuntDraw.Of(bigEnemy);
        var cast = pattern.ConvertAll(entry =>
            Game.GetEnemyEndlessWithID(entry.enemyID switch { 1 => a, 2 => b, 3 => c, 16 => d, 14 => e, var own => own })!);
        double factor = DrawWaveBlood() / cast.Sum(definition => Math.Truncate(definition.trueBlood))
            * (1 + numbWave / WavesToGrow * Growth + wins * PerWin);
        for (int i = 0; i < pattern.Count; i++) SpawmEnemyRandom(cast[i], pattern[i], factor);
        Released();
    }

    double DrawWaveBlood() => Rand.Range(MathF.Truncate(curbossLevel.minWaveBlood), MathF.Truncate(curbossLevel.maxWaveBlood));

    void SpawmEnemyRandom(EnemyModel definition, EnemyWaveModel entry, double bloodAddValue)
    {
        var enemy = Take(EnemyDataByID.GetGameObjectByID(definition.charID), grid.Cell(entry.posX, entry.posY), definition);
        var m = enemy.curEnemy;
        m.speed = Speed * angryPower;
        m.extraHighSpeed = 0;
        m.blood = definition.trueBlood * bloodAddValue;
        m.damage = definition.trueDamage * bloodAddValue * angryPower;
        Send(enemy);
        Run(OutOfStep(enemy));
    }

    public override void BossCallEnemySpawn(Node template, float x, float y, int enemyID) => BossCallEnemySpawn(template, x, y, enemyID, 0);

    /// <summary>Sends an enemy whom the boss calls, with so much health; at 0 with that of his definition.</summary>
    public void BossCallEnemySpawn(Node template, float x, float y, int enemyID, double blood)
    {
        if (!isEndGame && Game.GetEnemyEndlessWithID(enemyID) is { } definition) Send(Take(template, new(x, y), definition), blood);
    }

    protected override EnemyModel? DefinitionOf(int enemyID) => Game.GetEnemyEndlessWithID(enemyID);

    public override void SpawnNewEnemy(Enemy enemy)
    {
        if (!isEndGame) base.SpawnNewEnemy(enemy);
    }

    // ---------------------------------------------------------------- the boss

    void SpawnBoss()
    {
        var definition = Game.GetEnemyEndlessWithID(curBossHunter.bossID)!;
        enemyBoss = Take(BossTemplate, grid.Cell(BossColumn, BossRow), definition);
        enemyBoss.keepsWounds = true;
        var m = enemyBoss.curEnemy;
        float learnt = 1 + wins * PerWin;
        m.speed = BossSpeed;
        m.blood = curbossLevel.blood;
        m.trueBlood = curbossLevel.blood;
        m.damage = curbossLevel.damage * learnt;
        m.armor = curbossLevel.armor * learnt;
        if (currentLevel!.GetEnemyGoal(definition.charID) is { } goal)
        {
            m.blood *= goal.enemyZoneValue;
            m.damage = definition.trueDamage * goal.enemyZoneValue / 4;
            m.moneyZoneValue = goal.moneyZoneValue;
        }
        SetAnger(0);
        Send(enemyBoss);
        Run(OutOfStep(enemyBoss, () => Run(SpawnNewWaveAfterBoss())));
        Run(UseSkills());
    }

    /// <summary>
    /// Tells whether a boss takes the large bar. Bosses of the campaign march in the waves by the dozen, and it stays with the hunted one.
    /// </summary>
    public override bool IsHeralded(Enemy boss) => boss == enemyBoss;

    void SetAnger(int waves) => hud.ShowAnger((wavesOfAnger = waves) / (float)WavesToAnger, bossAngry);

    /// <summary>Makes the boss angry: who sets out meanwhile is twice as fast and hits twice as hard, for good.</summary>
    IEnumerator<Wait> BossAngry()
    {
        bossAngry = true;
        SetAnger(wavesOfAnger);
        hud.ShowRage(curBossHunter);
        Roar();
        yield return Wait.Seconds(AngerLasts);
        bossAngry = false;
        SetAnger(0);
    }

    void Roar()
    {
        if (enemyBoss.OrNull() is not { _isShowOnScene: true } boss) return;
        roar.Node.WorldPosition = boss.skeletonAnimation.Bounds.Centre;
        roar.Roar();
    }

    // ---------------------------------------------------------------- the end

    protected override bool CountsAsBoss(EnemyModel m) => m.zombieType == ZombieType.Boss;

    protected override void OnFallen(Enemy enemy)
    {
        if (enemy != enemyBoss || isEndGame) return;
        OnGameOver();
        HuntSpoils.NoteFall(curBossHunter);
        Battle!.WinSlowly();
    }

    public override void OnGameOver()
    {
        isEndGame = true;
        HuntSpoils.ForgetFall();
        StopRoutines();
        Freeze();
    }
}
