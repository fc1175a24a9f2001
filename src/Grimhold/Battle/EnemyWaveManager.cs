namespace Grimhold;

/// <summary>Runs the waves of a campaign stage. Its object is switched on when the heroes stand on the wall.</summary>
public sealed class EnemyWaveManager : BattleWaves
{
    const float speedEnemyBonus = 1.56f;
    const int levelSpeedBonusMax = 1000;
    /// <summary>Seconds in which the street is clear before the one who ends the opening battle.</summary>
    const float Hush = 2;
    /// <summary>
    /// How many may be left of the others when a leader comes. If more were, they would outlive him by a minute.
    /// </summary>
    const int Rearguard = 12;
    /// <summary>The part of a leader's pace that his guard keeps at least: slow people would leave him alone on the street.</summary>
    const float KeepsUp = 0.5f;
    /// <summary>With so few others beside him a leader is as good as alone. Then so many of his guard's kinds come after him.</summary>
    const int Lonely = 3, Relief = 5;
    /// <summary>The seconds between two looks whether there are so few.</summary>
    const float LooksAgain = 0.5f;
    /// <summary>
    /// The units a second at which the news of a leader's fall runs along the street, the seconds between two looks who has heard it, and
    /// how long people stand dazed at most until they do.
    /// </summary>
    const float NewsPace = 7, HearsEvery = 0.1f, Dazed = 5;

    public static EnemyWaveManager? Instance => Scene.Single<EnemyWaveManager>();

    public SpawnGrid grid;

    /// <summary>Tells whether the last wave is out: then an empty field wins.</summary>
    [NotCopied] public bool checkEndGame;
    /// <summary>How many entries of the last wave are still on their way.</summary>
    [NotCopied] public int curSpawmEnemy;
    /// <summary>The coins of a stage that was played today are divided by this.</summary>
    [NotCopied] public float replayValue = 1;
    bool isPaid;
    float nmHpFactor = 1, nmDmgFactor = 1, nmSpeedFactor = 1;
    WaveModel? _currentWave;
    Routine? _SpawnEnemy;

    readonly Action underWay;

    public EnemyWaveManager() => underWay = OnUnderWay;

    protected override void OnStarted()
    {
        if (IsNightmare)
        {
            nmHpFactor = GameConstant.nmHpFactor;
            nmDmgFactor = GameConstant.nmDmgFactor;
            nmSpeedFactor = GameConstant.nmSpeedFactor;
        }
        if (Hud?.skullObj is { } skull) skull.IsOn = IsNightmare;
        Run(GameStart());
    }

    // ---------------------------------------------------------------- the stage

    /// <summary>Tells whether it is night. Whoever tries out a hero meets the same enemies, whatever he fights otherwise.</summary>
    static bool IsNightmare => Battle is { isTutorial: false } && Game.campaignPlayMode == CampaignPlayMode.Nightmare;

    /// <summary>The part of the stage's enemies who have fallen.</summary>
    public double Felled => (double)numbEnemyKill / currentLevel!.GetTotalEnemy();

    /// <summary>The stage's number over all zones; the opening battles lie before the first and count like it.</summary>
    int Level => Math.Max(1, new StagePlace(currentLevel!.zoneId, currentLevel.id).Index);

    IEnumerator<Wait> GameStart()
    {
        yield return Wait.Seconds(0.2f);
        LevelSaveModel? chosen;
        if (Battle!.isTrial) chosen = new LevelSaveModel { id = 2, levelJsonPath = "Level_1_0.json" };
        else if (Battle!.isTutorial) chosen = new LevelSaveModel { id = 1, levelJsonPath = "Level_0_0.json" };
        else chosen = Game.curLevelSelect;
        if (MapManager.GetInstance().GetLevel(chosen) is not { listWaveLevel.Count: > 0 } layout)
        {
            Log.Line($"the stage {chosen?.levelJsonPath} has no waves");
            yield break;
        }
        if (!Battle.isTutorial) FireBasePostUtil.PostEventPlayLevel(layout);
        currentLevel = new();
        currentLevel.CopyFromOther(layout);
        var row = StageRow(currentLevel);
        replayValue = Remote.replayValue * row.dailyPlay;
        if (currentLevel.zoneId > 0 && row.numbStar == 0 && !IsNightmare) currentLevel.levelBloodFactor *= Mercy.Health;
        foreach (var wave in currentLevel.listWaveLevel)
        {
            wave.GetTotalBlood(Level, 1, null);
            wave.totalBlood *= currentLevel.levelBloodFactor * nmHpFactor * BonusBlood(Level);
        }
        var place = new StagePlace(currentLevel.zoneId, currentLevel.id);
        if (place.zoneID > 0) Hud?._panelWaveStep?.ShowStage(place, Strangers.Meet(place, currentLevel.newcomers));
        Hud?._levelWaveControl?.SetupWave(currentLevel, 0);
        Hud?._waveProgressBar?.SetUp();
        Hud?._coinGroup?.SetText(curMoney);
        Run(FillPool(currentLevel));
        WaitForNext();
    }

    /// <summary>The row of a stage. The opening battles have none of their own: it would count as a stage.</summary>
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
            while (listEnemy.Count > Rearguard && wave.listEnemy.Exists(entry => entry.isBoss)) yield return Wait.Seconds(LooksAgain);
            if (Battle!.gameStatus != GameStatus.Play) continue;
            if (IsKingNext) yield break; // he comes when the last of the others has fallen
            Release(wave);
            AskForHelp(later: 30);
        }
        checkEndGame = true;
        CheckField();
        if (!Battle!.isTutorial && _currentWave is { } last) Run(KeepCompany(last.listEnemy.FindAll(entry => !entry.isBoss), last));
    }

    /// <summary>
    /// Sends a leader's guard once more, a few at a time, when he would be alone. They pay next to nothing, or stalling would pay.
    /// </summary>
    IEnumerator<Wait> KeepCompany(List<EnemyWaveModel> guard, WaveModel wave)
    {
        for (int sent = 0; sent < guard.Count;)
        {
            yield return Wait.Seconds(LooksAgain);
            if (Battle!.gameStatus != GameStatus.Play || curSpawmEnemy > 0 || listEnemy.Count > Lonely + 1) continue;
            if (!listEnemy.Exists(enemy => enemy.IsBoss)) yield break;
            var group = guard.GetRange(sent, Math.Min(Relief, guard.Count - sent));
            int rowsAhead = group.Min(entry => entry.posY);
            foreach (var entry in group)
            {
                curSpawmEnemy++;
                if (SpawmEnemyRandom(wave, entry, rowsAhead) is not { } enemy) continue;
                enemy.curEnemy.coinsFactor = 0;
                AddToBar(enemy.curEnemy.enemyBlood);
            }
            sent += Relief;
        }
    }

    /// <summary>Tells whether the king comes next, who ends the opening battle and comes alone.</summary>
    bool IsKingNext => Battle is { isTutorial: true, isTrial: false } && curWave == WaveCount - 1;

    IEnumerator<Wait> SendKing()
    {
        yield return Wait.Seconds(Hush);
        Release(currentLevel!.listWaveLevel[curWave]);
        WaitForNext();
    }

    void Release(WaveModel wave)
    {
        int number = curWave + 1;
        Announce(wave, () => WaveText(number));
        Hud?._waveProgressBar?.UpdateProgress(wave.listEnemy.Count, true, curWave);
        curSpawmEnemy = wave.listEnemy.Count;
        _currentWave = wave;
        curWave++;
        foreach (var entry in wave.listEnemy) SpawmEnemyRandom(wave, entry);
        Released();
    }

    string WaveText(int wave)
    {
        var text = currentLevel!.zoneId == 0 ? Texts.Format("wave_count", wave, WaveCount)
            : Texts.Format("level_wave", Level, wave, WaveCount);
        return IsNightmare ? $"<color=yellow>{Texts.Get("nightmare")}</color>  {text}" : text;
    }

    /// <summary>The extra health of a stage that is tougher when the tuning from outside says so.</summary>
    float BonusBlood(int level) =>
        Remote.levelBloodEnable && level >= Remote.levelStart && Remote.levelEffect > 0 && level % Remote.levelEffect == 0
            ? Remote.bloodFactor : 1;

    // ---------------------------------------------------------------- enemies

    Enemy? SpawmEnemyRandom(WaveModel wave, EnemyWaveModel entry, int rowsAhead = 0)
    {
        Enemy? enemy = null;
        if (TemplateOf(entry.enemyID) is { } template)
        {
            enemy = Take(template, grid.Cell(entry.posX, entry.posY - rowsAhead), Game.GetEnemyWithID(entry.enemyID)!, wave.bloodFactor);
            March(enemy.curEnemy, LeaderOf(wave)?.speed * KeepsUp ?? 0);
            Send(enemy);
        }
        else Log.Line($"stage {currentLevel!.zoneId}-{currentLevel.id} asks for enemy {entry.enemyID}, whom nobody knows");
        Run(OutOfStep(enemy, underWay));
        return enemy;
    }

    void OnUnderWay()
    {
        curSpawmEnemy--;
        CheckField();
    }

    static EnemyModel? LeaderOf(WaveModel wave) =>
        wave.listEnemy.Find(entry => entry.isBoss) is { } leader ? Game.GetEnemyWithID(leader.enemyID) : null;

    /// <summary>Sends one enemy of a wave, at least at this pace. Up to a certain stage they hurry.</summary>
    void March(EnemyModel m, float pace)
    {
        m.speed = Math.Max(m.speed, pace * nmSpeedFactor);
        if (Level <= levelSpeedBonusMax) m.speed *= speedEnemyBonus;
        m.replayValue = replayValue > 0 ? replayValue : 1;
        if (currentLevel!.GetEnemyGoal(m.charID) is { } goal) m.moneyZoneValue = goal.moneyZoneValue;
    }

    /// <summary>Takes an enemy from the pool, as strong as the stage asks. At night a bonus counts twice.</summary>
    Enemy Take(Node template, Vector2 at, EnemyModel definition, float waveFactor)
    {
        int level = Level;
        var enemy = Take(template, at, definition);
        var m = enemy.curEnemy;
        m.blood = (definition.trueBlood + definition.bloodUpgrade * level) * waveFactor * currentLevel!.levelBloodFactor * nmHpFactor;
        if (BonusBlood(level) is not 1 and var bonus) m.blood *= bonus * nmHpFactor;
        m.enemyBlood = m.blood;
        m.damage = (definition.trueDamage + m.damageUpgrade * level) * nmDmgFactor;
        m.speed = m.originalSpeed * nmSpeedFactor;
        return enemy;
    }

    /// <summary>Sends an enemy whom a boss or a skill calls. His armour grows with the stage.</summary>
    public override void BossCallEnemySpawn(Node template, float x, float y, int enemyID)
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
        AddToBar(m.blood);
        Send(enemy);
    }

    // ---------------------------------------------------------------- the end

    /// <summary>
    /// The coins of a fallen enemy. The brood of a spider brings a third; who falls after the wall brings nothing, for the defeat is paid
    /// already.
    /// </summary>
    protected override double CoinsOf(Enemy enemy) =>
        Battle!.gameStatus == GameStatus.GameOver ? 0 : ShareOf(enemy.curEnemy, enemy.Node.Name == "EnemyChildSpider" ? 3 : 1);

    protected override void OnFallen(Enemy enemy)
    {
        if (enemy.IsBoss && checkEndGame && listEnemy.Count > 0 && !listEnemy.Exists(other => other.IsBoss)
            && Battle!.gameStatus != GameStatus.GameOver)
        {
            if (!Battle.isTutorial) NoteWin();
            Run(LoseHeart(enemy.Node.WorldPosition, enemy.heroIdKill));
        }
        CheckField();
    }

    /// <summary>Whether who led the stage has fallen, and it ends.</summary>
    public bool IsLeaderless { get; private set; }

    /// <summary>
    /// Ends the stage with the fall of who led it: his people stand dazed, and fall one after another, the nearest first. They count as
    /// felled by whoever felled him.
    /// </summary>
    IEnumerator<Wait> LoseHeart(Vector2 from, int heroID)
    {
        IsLeaderless = true;
        foreach (var enemy in listEnemy) enemy.BossStun(Dazed);
        for (float heard = 0; listEnemy.Count > 0; heard += NewsPace * HearsEvery)
        {
            yield return Wait.Seconds(HearsEvery);
            if (Battle!.gameStatus == GameStatus.GameOver) yield break; // the wall has fallen, too
            foreach (var enemy in listEnemy.FindAll(one => Vector2.Distance(one.Node.WorldPosition, from) < heard)) enemy.EnemyDie(heroID);
        }
    }

    /// <summary>Keeps that the stage is won, for whoever closes the game while the others fall.</summary>
    void NoteWin()
    {
        StageWin.NoteFall(this);
        CountAll();
        Save.SaveGameStats();
    }

    /// <summary>The coins that those bring who still stand.</summary>
    public double CoinsToCome => listEnemy.Sum(CoinsOf);

    /// <summary>Looks whether the field is empty: that wins, or brings the next wave at once.</summary>
    void CheckField()
    {
        if (listEnemy.Count > 0 || Battle!.gameStatus is GameStatus.GameOver or GameStatus.Win) return;
        if (checkEndGame)
        {
            if (curSpawmEnemy > 0) return;
            checkEndGame = false;
            if (!Battle.isTutorial) StageWin.NoteFall(this);
            Battle.WinSlowly();
        }
        else if (curSpawmEnemy <= 1 && curWave > 0 && curWave < WaveCount)
        {
            Stop(_SpawnEnemy);
            if (IsKingNext)
            {
                _SpawnEnemy = Run(SendKing());
                return;
            }
            Release(currentLevel!.listWaveLevel[curWave]);
            WaitForNext();
        }
    }

    public override void CollectMoney(double value)
    {
        base.CollectMoney(value);
        if (!isPaid) UnpaidCoins.Keep(curMoney);
    }

    /// <summary>Takes the coins of the battle, for the result, which pays them with what it adds.</summary>
    public double TakeCoins()
    {
        isPaid = true;
        StageWin.ForgetFall();
        UnpaidCoins.Keep(0);
        return curMoney;
    }

    /// <summary>Pays what the counter shows, without a result.</summary>
    public void ClaimMoney()
    {
        if (curMoney <= 0 || isPaid) return;
        Player.IncreaseMoney(curMoney, CurrencySource.EndCampaign);
        UnpaidCoins.Keep(curMoney = 0);
        Hud?._coinGroup?.SetText(0);
    }

    /// <summary>Pays a player who leaves in the middle what he has won so far.</summary>
    protected override void OnDestroyed()
    {
        ClaimMoney();
        StageWin.Settle();
    }

    public override void OnGameOver()
    {
        Stop(_SpawnEnemy);
        base.OnGameOver();
    }
}
