namespace Grimhold;

/// <summary>
/// Who sends the enemies of a battle: each mode has its own, which says who comes when, how strong, and what ends the fight.
/// This file holds how they are sent and shown, BattleWaves.Kills.cs what happens when one falls, BattleWaves.Heroes.cs what a mode
/// can change about the player's heroes.
/// </summary>
public abstract partial class BattleWaves : Component
{
    public static BattleWaves? Running => Scene.Single<BattleWaves>();

    public Pool enemyPool;
    public HelpInGameControl? helpInGameControl;

    /// <summary>The layout of the stage, the battle's own copy.</summary>
    [NotCopied] public LevelModel? currentLevel;
    /// <summary>The number of the wave that comes next.</summary>
    [NotCopied] public int curWave;
    /// <summary>The enemies who were sent and still live.</summary>
    [NotCopied] public readonly List<Enemy> listEnemy = [];
    /// <summary>The places on the street, and who stands where.</summary>
    public StreetRoom Room { get; } = new();
    /// <summary>The health that the wave bar shows, what is left and all of it.</summary>
    [NotCopied] public double curWaveBlood, totalWaveBlood;

    /// <summary>Raised when a wave has set out.</summary>
    public event Action? WaveReleased;

    readonly Action<Enemy> enemyDied;

    protected BattleWaves() => enemyDied = OnEnemyDieing;

    protected int WaveCount => currentLevel!.listWaveLevel.Count;

    protected override void OnFixedStep()
    {
        Room.Step(listEnemy);
        EnemySigns.Share(listEnemy);
    }

    // ---------------------------------------------------------------- enemies

    /// <summary>The template of an enemy; none for an id that nobody knows.</summary>
    protected static Node? TemplateOf(int enemyID) =>
        Game.GetEnemyWithID(enemyID) is null ? null : EnemyDataByID.GetGameObjectByID(enemyID);

    /// <summary>
    /// Makes the enemies of a level ahead of their waves, one a frame, and reads their pictures: no wave makes the game stutter.
    /// </summary>
    protected IEnumerator<Wait> FillPool(LevelModel level)
    {
        var most = new Dictionary<Node, int>();
        foreach (var wave in level.listWaveLevel)
            foreach (var (enemyID, count) in wave.listEnemy.CountBy(entry => entry.enemyID))
                if (TemplateOf(enemyID) is { } template) most[template] = Math.Max(most.GetValueOrDefault(template), count);
        return FillPool(most);
    }

    /// <summary>Makes the enemies ahead of their waves, so many of each template.</summary>
    IEnumerator<Wait> FillPool(Dictionary<Node, int> most)
    {
        Sprites.Preload(most.Keys);
        foreach (var (template, count) in most)
            for (int n = 1; n <= count; n++)
            {
                enemyPool.Fill(template, n);
                yield return Wait.Frame;
            }
    }

    /// <summary>
    /// Makes the enemies ahead for a fight in which new kinds keep coming, and then their clips. Those cost about a megabyte a kind.
    /// </summary>
    protected IEnumerator<Wait> Rehearse(Dictionary<Node, int> most)
    {
        yield return Run(FillPool(most));
        foreach (var template in most.Keys)
        {
            template.Get<Enemy>()!.skeletonAnimation.PrepareClips();
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Takes an enemy from the pool. His curEnemy is a copy of the definition: make that as strong as it shall be, then Send him.
    /// </summary>
    protected Enemy Take(Node template, Vector2 at, EnemyModel definition)
    {
        var enemy = enemyPool.Take(template, at).Get<Enemy>()!;
        var m = enemy.curEnemy ??= new();
        m.CopyByOther(definition);
        m.replayValue = 1;
        return enemy;
    }

    /// <summary>Sends an enemy with so much health; at 0 with what his curEnemy says.</summary>
    protected void Send(Enemy enemy, double blood = 0)
    {
        enemy.SetEnemy(enemy.curEnemy, blood);
        Enlist(enemy);
    }

    /// <summary>Adds an enemy to the battle: from now on his fall counts, and he stands still with the others at the end.</summary>
    protected void Enlist(Enemy enemy)
    {
        enemy.OnEnemyDieing += enemyDied;
        listEnemy.Add(enemy);
    }

    /// <summary>Lets an enemy move at a pace of his own for a moment, so that a troop does not march in step.</summary>
    protected static IEnumerator<Wait> OutOfStep(Enemy? enemy, Action? then = null)
    {
        enemy?.skeletonAnimation.Speed = Rand.Range(0.5f, 3f);
        yield return Wait.Seconds(Rand.Range(0.1f, 0.5f));
        enemy?.skeletonAnimation.Speed = 1;
        then?.Invoke();
    }

    /// <summary>Called when an enemy calls another one to his side.</summary>
    public abstract void BossCallEnemySpawn(Node template, float x, float y, int enemyID);

    protected virtual EnemyModel? DefinitionOf(int enemyID) => Game.GetEnemyWithID(enemyID);

    /// <summary>Starts an enemy whom another one has made, as an archer of his maker's kind. Below 1 he has his health, too.</summary>
    public void AddEnemy(Enemy enemy, int parentID, int hp)
    {
        if (DefinitionOf(parentID) is not { } definition) return;
        var m = enemy.curEnemy = new();
        m.CopyByOther(definition);
        m.enemyType = EnemyType.Archer;
        Send(enemy, hp);
        enemy._collider.IsOn = true;
    }

    /// <summary>Takes over an enemy whom his maker has started.</summary>
    public virtual void SpawnNewEnemy(Enemy enemy) => Enlist(enemy);

    /// <summary>Tells whether a boss comes with his banner and takes the great health bar.</summary>
    public virtual bool IsHeralded(Enemy boss) => true;

    /// <summary>Called when the wall has fallen, or the last hero.</summary>
    public virtual void OnGameOver() => Freeze();

    /// <summary>Lets everybody who is there stand still.</summary>
    protected void Freeze()
    {
        foreach (var enemy in listEnemy)
        {
            enemy.IsOn = enemy._moveObj.IsOn = false;
            enemy.skeletonAnimation.Play("idle", loop: true);
        }
    }

    // ---------------------------------------------------------------- waves

    /// <summary>Announces the wave curWave by bar, strip, banner and horn; the caller then sends it.</summary>
    protected void Announce(WaveModel wave, Func<string> title)
    {
        curWaveBlood += wave.totalBlood;
        totalWaveBlood = curWaveBlood;
        ShowTotalBlood();
        ShowWaveBlood(curWave == 0 ? 0 : 1);
        Hud?._levelWaveControl?.StartSpawmWave(curWave);
        Hud?._panelWaveStep?.ShowWave(curWave + 1, WaveCount);
        Hud?.lblWaveNumb?.Say(title);
        SoundManager.GetInstance().PlayWaveHorn(curWave + 1 < WaveCount ? "wave_horn" : "last_wave_horn");
    }

    /// <summary>Tells that the wave is out.</summary>
    protected void Released()
    {
        SaveSoFar();
        WaveReleased?.Invoke();
    }

    /// <summary>
    /// Saves what outlives a battle that is never ended: the kills, for quests, and the seconds spent of double speed and auto tap.
    /// </summary>
    protected static void SaveSoFar()
    {
        Save.SaveGameStats();
        X2SpeedDBAccess.instance?.SaveTimeX2();
        AutotapControl.instance?.SaveTime();
    }

    /// <summary>Adds the health of somebody who joins a wave that is out.</summary>
    protected void AddToBar(double blood)
    {
        curWaveBlood += blood;
        totalWaveBlood += blood;
        ShowTotalBlood();
    }

    void ShowTotalBlood()
    {
        if (Hud?.lblWaveBlood is { } label) label.Text = OstrelHelper.FormatMoney(Math.Round(totalWaveBlood));
    }

    /// <summary>Lets the bar grow over so many seconds.</summary>
    protected void ShowWaveBlood(float seconds)
    {
        if (Hud?.imgWaveBlood is not { } bar) return;
        float fill = totalWaveBlood > 0 ? (float)(curWaveBlood / totalWaveBlood) : 0;
        bar.Node.StopTweens();
        if (seconds > 0) bar.FillTo(fill, seconds).Ease(Ease.Linear);
        else bar.Fill = fill;
    }

    // ---------------------------------------------------------------- help

    /// <summary>
    /// Asks for help after each wave whose time has come. Coins may come in the middle of the level, or so many seconds later if that is
    /// its first wave; health in the last.
    /// </summary>
    protected void AskForHelp(float later)
    {
        if (helpInGameControl is null) return;
        if (curWave == WaveCount / 2)
        {
            if (curWave > 1) CheckHelpItemCoins();
            else CallLater(later, CheckHelpItemCoins);
        }
        if (curWave == WaveCount && Castle?.GetBloodPecent() < 20) helpInGameControl.CreateHelpHP(50);
    }

    public void CheckHelpItemCoins()
    {
        if (helpInGameControl is null || currentLevel is null || TutorialChain.Step < TutorialStep.BattleItems || Castle is not { } castle)
            return;
        double time = 0, blood = 0;
        foreach (var wave in currentLevel.listWaveLevel)
        {
            time += wave.delayTime;
            blood += wave.totalBlood;
        }
        if (castle.heroDPS * time < blood || HelpInGameControl.IsCoinsHelpDue)
            helpInGameControl.CreateHelpCoins(AirDropManager.HelpCoins);
    }
}
