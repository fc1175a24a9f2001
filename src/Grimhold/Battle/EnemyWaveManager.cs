using System.Globalization;

namespace Grimhold;

/// <summary>
/// Runs the waves of a campaign stage. Its object is switched on when the heroes stand on the wall.
/// This file sends the enemies, EnemyWaveManager.Kills.cs sees them fall.
/// </summary>
public sealed partial class EnemyWaveManager : Component, IBattleWaves
{
    const float speedEnemyBonus = 1.25f;
    const int levelSpeedBonusMax = 1000;

    public static EnemyWaveManager? Instance => Scene.Single<EnemyWaveManager>();

    public SpawnGrid grid;
    public Pool enemyPool;
    [Optional] public HelpInGameControl? helpInGameControl;

    /// <summary>The battle's own copy.</summary>
    [NotCopied] public LevelModel? currentLevel;
    /// <summary>The next wave.</summary>
    [NotCopied] public int curWave;
    /// <summary>The last wave is out: an empty field wins.</summary>
    [NotCopied] public bool checkEndGame;
    [NotCopied] public readonly List<Enemy> listEnemy = [];
    /// <summary>Entries of the last wave that are still on their way.</summary>
    [NotCopied] public int curSpawmEnemy;
    /// <summary>Divides the coins of a stage that was played today.</summary>
    [NotCopied] public float replayValue = 1;
    [NotCopied] public double curWaveBlood, totalWaveBlood;
    float nmHpFactor = 1, nmDmgFactor = 1, nmSpeedFactor = 1;
    WaveModel? _currentWave;
    Routine? _SpawnEnemy;

    /// <summary>A wave has set out.</summary>
    public event Action? WaveReleased;

    static GamePlayController Battle => GamePlayController.instance!;
    static BattleHud? Hud => BattleHud.instance;

    readonly Action<Enemy> enemyDied;

    public EnemyWaveManager() => enemyDied = OnEnemyDieing;

    protected override void OnCreated() => Game.gamePlayType = GamePlayType.Campain;

    protected override void OnStarted()
    {
        bool isNightmare = Game.campaignPlayMode == CampaignPlayMode.Nightmare;
        if (isNightmare) (nmHpFactor, nmDmgFactor, nmSpeedFactor) = (5, 3, 1.5f);
        if (Hud?.skullObj is { } skull) skull.IsOn = isNightmare;
        Run(GameStart());
    }

    // ---------------------------------------------------------------- the stage

    /// <summary>The stage's number over all zones; the opening battles lie before the first and count like it.</summary>
    int Level => Math.Max(1, new StagePlace(currentLevel!.zoneId, currentLevel.id).Index);
    int WaveCount => currentLevel!.listWaveLevel.Count;

    IEnumerator<Wait> GameStart()
    {
        yield return Wait.Seconds(0.2f);
        var chosen = Battle.isTrial ? new LevelSaveModel { id = 2, levelJsonPath = "Level_1_0.json" }
            : Battle.isTutorial ? new LevelSaveModel { id = 1, levelJsonPath = "Level_0_0.json" } : Game.curLevelSelect;
        if (MapManager.GetInstance().GetLevel(chosen) is not { listWaveLevel.Count: > 0 } layout)
        {
            Log.Line($"the stage {chosen?.levelJsonPath} has no waves");
            yield break;
        }
        currentLevel = new();
        currentLevel.CopyFromOther(layout);
        replayValue = Remote.replayValue * StageRow(currentLevel).dailyPlay;
        foreach (var wave in currentLevel.listWaveLevel)
        {
            wave.GetTotalBlood(Level, 1, null);
            wave.totalBlood *= currentLevel.levelBloodFactor * nmHpFactor * BonusBlood(Level);
        }
        Hud?._panelWaveStep?.ShowStage(Level, currentLevel.LevelDescription);
        Hud?._levelWaveControl?.SetupWave(currentLevel, 0);
        Hud?._waveProgressBar?.SetUp();
        Hud?._coinGroup?.SetText(curMoney);
        Run(FillPool());
        WaitForNext();
    }

    /// <summary>Makes the enemies of the stage ahead of their waves, one a frame, and reads their pictures: no wave makes the game stutter.</summary>
    IEnumerator<Wait> FillPool()
    {
        var most = new Dictionary<Node, int>();
        foreach (var wave in currentLevel!.listWaveLevel)
            foreach (var (enemyID, count) in wave.listEnemy.CountBy(entry => entry.enemyID))
                if (TemplateOf(enemyID) is { } template) most[template] = Math.Max(most.GetValueOrDefault(template), count);
        Sprites.Preload(most.Keys);
        foreach (var (template, count) in most)
            for (int n = 1; n <= count; n++)
            {
                enemyPool.Fill(template, n);
                yield return Wait.Frame;
            }
    }

    static Node? TemplateOf(int enemyID) => Game.GetEnemyWithID(enemyID) is not null && Templates.Exists($"Enemy{enemyID}") ? EnemyDataByID.GetGameObjectByID(enemyID) : null;

    /// <summary>The opening battles have no row of their own: it would count as a stage.</summary>
    static GameStageDBModel StageRow(LevelModel level)
    {
        var stages = GameStageManager.GetInstance();
        if (level.zoneId == 0) return new();
        if (stages.GetGameStage(level.zoneId, level.id) is { } known) return known;
        stages.UnlockStage(level.zoneId, level.id);
        return stages.GetGameStage(level.zoneId, level.id)!;
    }

    // ---------------------------------------------------------------- waves

    void WaitForNext()
    {
        Stop(_SpawnEnemy);
        _SpawnEnemy = Run(SpawnEnemy());
    }

    /// <summary>Waits for the next wave's time, again and again while the battle is held.</summary>
    IEnumerator<Wait> SpawnEnemy()
    {
        while (curWave < WaveCount)
        {
            var wave = currentLevel!.listWaveLevel[curWave];
            if (curWave == 0) wave.delayTime = 1;
            else if (currentLevel.levelWaveDelay > 0) wave.delayTime = currentLevel.levelWaveDelay;
            yield return Wait.Seconds(wave.delayTime);
            if (Battle.gameStatus != GameStatus.Play) continue;
            Release(wave);
            AskForHelp();
        }
        checkEndGame = true;
        CheckField();
    }

    void Release(WaveModel wave)
    {
        curWaveBlood += wave.totalBlood;
        totalWaveBlood = curWaveBlood;
        ShowTotalBlood();
        ShowWaveBlood(curWave == 0 ? 0 : 1);
        Hud?._levelWaveControl?.StartSpawmWave(curWave);
        Hud?._panelWaveStep?.ShowWave(curWave + 1, WaveCount);
        Hud?._waveProgressBar?.UpdateProgress(wave.listEnemy.Count, true, curWave);
        if (Hud?.lblWaveNumb is { } label) label.Text = WaveText(curWave + 1);
        curSpawmEnemy = wave.listEnemy.Count;
        _currentWave = wave;
        curWave++;
        SoundManager.GetInstance().PlaySound(curWave < WaveCount ? "wave_horn" : "last_wave_horn", 0.6f);
        foreach (var entry in wave.listEnemy) Run(SpawmEnemyRandom(wave, entry));
        X2SpeedDBAccess.instance?.SaveTimeX2();
        AutotapControl.instance?.SaveTime();
        WaveReleased?.Invoke();
    }

    string WaveText(int wave)
    {
        var text = currentLevel!.zoneId == 0 ? Texts.Format("wave_count", wave, WaveCount) : Texts.Format("level_wave", Level, wave, WaveCount);
        return Game.campaignPlayMode == CampaignPlayMode.Nightmare ? $"<color=yellow>{Texts.Get("nightmare")}</color>  {text}" : text;
    }

    void ShowTotalBlood()
    {
        if (Hud?.lblWaveBlood is { } label) label.Text = OstrelHelper.FormatMoney(totalWaveBlood);
    }

    /// <summary>The bar grows over so many seconds.</summary>
    void ShowWaveBlood(float seconds)
    {
        if (Hud?.imgWaveBlood is not { } bar) return;
        float fill = totalWaveBlood > 0 ? (float)(curWaveBlood / totalWaveBlood) : 0;
        bar.Node.StopTweens();
        if (seconds > 0) bar.FillTo(fill, seconds).Ease(Ease.Linear);
        else bar.Fill = fill;
    }

    /// <summary>Some stages are tougher when the tuning from outside says so.</summary>
    float BonusBlood(int level) =>
        Remote.levelBloodEnable && level >= Remote.levelStart && Remote.levelEffect > 0 && level % Remote.levelEffect == 0 ? Remote.bloodFactor : 1;

    void AskForHelp()
    {
        if (helpInGameControl is null) return;
        if (curWave == WaveCount / 2)
        {
            if (curWave >= 2 && WaveCount > 3) CheckHelpItemCoins();
            else CallLater(30, CheckHelpItemCoins);
        }
        if (curWave == WaveCount && CastleIngameController.instance?.GetBloodPecent() < 20) helpInGameControl.CreateHelpHP(50);
    }

    public void CheckHelpItemCoins()
    {
        if (helpInGameControl is null || currentLevel is null || Player.Tutorial < 3 || CastleIngameController.instance is not { } castle) return;
        double time = 0, blood = 0;
        foreach (var wave in currentLevel.listWaveLevel) (time, blood) = (time + wave.delayTime, blood + wave.totalBlood);
        if (castle.heroDPS * time < blood || HelpInGameControl.IsCoinsHelpDue) helpInGameControl.CreateHelpCoins(castle.GetHeroHelpCoinsUpgrade());
    }

    // ---------------------------------------------------------------- enemies

    IEnumerator<Wait> SpawmEnemyRandom(WaveModel wave, EnemyWaveModel entry)
    {
        Enemy? enemy = null;
        if (TemplateOf(entry.enemyID) is { } template)
        {
            enemy = Take(template, grid.Cell(entry.posX, entry.posY), Game.GetEnemyWithID(entry.enemyID)!, wave.bloodFactor);
            March(enemy.curEnemy);
            Send(enemy);
            enemy.skeletonAnimation.Speed = Rand.Range(0.5f, 3f); // so that a troop does not march in step
        }
        else Log.Line($"stage {currentLevel!.zoneId}-{currentLevel.id} asks for enemy {entry.enemyID}, whom nobody knows");
        yield return Wait.Seconds(Rand.Range(0.1f, 0.5f));
        if (enemy is not null) enemy.skeletonAnimation.Speed = 1;
        curSpawmEnemy--;
        CheckField();
    }

    /// <summary>One of a wave. Up to a certain stage they hurry.</summary>
    void March(EnemyModel m)
    {
        if (Level <= levelSpeedBonusMax) m.speed *= speedEnemyBonus;
        m.replayValue = replayValue > 0 ? replayValue : 1;
        if (currentLevel!.GetEnemyGoal(m.charID) is { } goal) m.moneyZoneValue = goal.moneyZoneValue;
    }

    /// <summary>One from the pool; its own record becomes a copy of the definition, as strong as the stage asks. At night a bonus counts twice.</summary>
    Enemy Take(Node template, Vector2 at, EnemyModel definition, float waveFactor)
    {
        int level = Level;
        var enemy = enemyPool.Take(template, at).Get<Enemy>()!;
        var m = enemy.curEnemy ??= new();
        m.CopyByOther(definition);
        m.replayValue = 1;
        m.blood = (definition.trueBlood + definition.bloodUpgrade * level) * waveFactor * currentLevel!.levelBloodFactor * nmHpFactor;
        if (BonusBlood(level) is not 1 and var bonus) m.blood *= bonus * nmHpFactor;
        m.enemyBlood = m.blood;
        m.damage = (definition.trueDamage + m.damageUpgrade * level) * nmDmgFactor;
        m.speed = m.originalSpeed * nmSpeedFactor;
        return enemy;
    }

    /// <summary>Whom bosses and skills call. Their armour grows with the stage.</summary>
    public void BossCallEnemySpawn(Node template, float x, float y, int enemyID)
    {
        if (currentLevel is null) return;
        if (Game.GetEnemyWithID(enemyID) is not { } definition)
        {
            Log.Line($"nobody knows enemy {enemyID}, who was called");
            return;
        }
        var enemy = Take(template, new(x, y), definition, _currentWave?.bloodFactor ?? 1);
        var m = enemy.curEnemy;
        m.armor *= Level;
        curWaveBlood += m.blood;
        totalWaveBlood += m.blood;
        ShowTotalBlood();
        Send(enemy);
    }

    void Send(Enemy enemy)
    {
        enemy.OnEnemyDieing += enemyDied;
        enemy.SetEnemy(enemy.curEnemy);
        listEnemy.Add(enemy);
    }

    /// <summary>The wall has fallen: nobody comes any more, and who is there stands still.</summary>
    public void OnGameOver()
    {
        Stop(_SpawnEnemy);
        foreach (var enemy in listEnemy)
        {
            enemy.IsOn = enemy._moveObj.IsOn = false;
            enemy.skeletonAnimation.Play("idle", loop: true);
        }
    }
}
