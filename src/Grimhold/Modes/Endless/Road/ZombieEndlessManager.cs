namespace Grimhold;

/// <summary>
/// Runs the endless road: kilometre after kilometre of waves, each when the one before has fallen. This file holds the run,
/// ZombieEndlessManager.Enemies.cs who comes, ZombieEndlessManager.Tokens.cs what they pay.
/// </summary>
public sealed partial class ZombieEndlessManager : BattleWaves
{
    const int LastKmToSkip = 49;

    /// <summary>The road that is walked; none in all other battles.</summary>
    public static ZombieEndlessManager? Instance => Scene.Single<ZombieEndlessManager>();

    /// <summary>Draws the waves. Without it they are those of the campaign's stages.</summary>
    public EndlessLevelManager? _endlessLevelManager;
    public SpawnGrid grid;
    public EndlessWaveTimeUI waveTime;
    public RoadSigns roadSigns;
    public RoadMarch march;
    public Node btnSkipLevel, popupHeroDie;

    /// <summary>How many kilometres were walked since the scene was loaded.</summary>
    [NotCopied] public int numbKmPass;
    [NotCopied] public int numbHeroDie, numbSquadHero;
    /// <summary>Tells whether the prize board was opened by the end of a kilometre.</summary>
    [NotCopied] public bool pauseOnlucky;

    /// <summary>Tells whether the run has left this scene, which only waits for its cover.</summary>
    bool isOver;
    Routine? _SpawnEnemy;

    static EndlessDBModel endlessDBModel => EndlessManager.Row;
    static EndlessAssetData _endlessAssetData => EndlessManager.Tuning;
    static int Km => endlessDBModel.numbKm;

    public bool IsGenerated => _endlessLevelManager is not null;
    public override bool HasEvenPrices => !IsGenerated;

    protected override void OnStarted()
    {
        curMoney = endlessDBModel.levelToken;
        Hud?._coinGroup?.SetText(curMoney);
        march.Show(Km);
        ShowKm();
        Run(GameStart());
    }

    protected override void OnDestroyed()
    {
        if (currentLevel is not null && EndlessManager.Known is not null) EndlessManager.Stamp();
    }

    IEnumerator<Wait> GameStart()
    {
        yield return Wait.Seconds(0.2f);
        if (EndlessManager.GetInstance() is { staysFast: true } run)
        {
            run.staysFast = false;
            Battle!.X2SpeedAction();
        }
        Hud?._panelWaveStep?.ShowTitle(Texts.Format("endless_km", Km), NextPrize());
        if (IsGenerated) yield return Wait.Seconds(3);
        yield return Wait.Until(() => Castle!.isFinishLoad);
        numbSquadHero = Castle!.listMainHero.Count;
        BeginKm(endlessDBModel.levelWave);
        Run(FillPool(currentLevel!));
        Run(PrepareBosses());
    }

    static string NextPrize() => EndlessRounds.GetInstance().Ladder.Find(rung => rung.star > endlessDBModel.lastKmGo) is { } next
        ? Texts.Format("endless_next_prize", next.star, Texts.Get(next.name))
        : Texts.Get("endless");

    // ---------------------------------------------------------------- a kilometre

    /// <summary>Builds the kilometre at which the run stands, and sends this wave of it.</summary>
    void BeginKm(int wave)
    {
        if (_endlessLevelManager is not null)
        {
            currentLevel = _endlessLevelManager.GetEnemyWave(Km);
            currentLevel.CaculatorCoinFactor(_endlessAssetData.GetLevelToken2(Km));
            currentLevel.CaculatorBloodFactor(_endlessAssetData.GetLevelBlood(Km));
        }
        else
        {
            currentLevel = new();
            currentLevel.CopyFromOther(MapManager.GetInstance().GetEndLessLevel(Km)!);
            currentLevel.CaculatorCoinFactor(_endlessAssetData.GetLevelToken(Km));
        }
        curWave = endlessDBModel.levelWave = Math.Clamp(wave, 0, WaveCount - 1);
        curWaveBlood = 0;
        Hud?._levelWaveControl?.SetupWave(currentLevel, curWave);
        ShowKm();
        WaitForNext();
    }

    void ShowKm()
    {
        btnSkipLevel.IsOn = Km is > 1 and <= LastKmToSkip;
        if (currentLevel is null || curWave == 0) Hud?.lblWaveNumb?.Say(static () => Texts.Format("endless_km", Km));
        roadSigns.Show(Km, currentLevel is null ? 0 : (float)curWave / WaveCount);
    }

    void WaitForNext()
    {
        Stop(_SpawnEnemy);
        _SpawnEnemy = Run(SpawnEnemy());
    }

    IEnumerator<Wait> SpawnEnemy()
    {
        do yield return Wait.Seconds(1);
        while (Battle!.gameStatus != GameStatus.Play);
        var wave = currentLevel!.listWaveLevel[curWave];
        wave.delayTime = 1;
        wave.GetTotalBlood(Km, currentLevel.endlessBloodFactor, null);
        waveTime.StartWave();
        int number = curWave + 1;
        Announce(wave, () => Texts.Format("endless_km_wave", Km, Texts.Get("wave"), number, WaveCount));
        if (curWave > 0) RollBoss(wave);
        foreach (var entry in wave.listEnemy) SpawmEnemyRandom(wave, entry);
        Credit(curMoney);
        endlessDBModel.levelWave = curWave++;
        SaveRun();
        Released();
        AskForHelp(later: 60);
        if (listEnemy.Count == 0) CallLater(0, ClearWave);
    }

    static void SaveRun()
    {
        endlessDBModel.timePlay += (int)Battle!.GetTimePlay();
        Battle!.ResetTimePlay();
        EndlessManager.Stamp();
    }

    protected override void OnFallen(Enemy enemy)
    {
        if (enemy.IsBoss) endlessDBModel.endlessPoint += PointsOfABoss;
        if (listEnemy.Count == 0) ClearWave();
    }

    /// <summary>Ends a wave: the seconds that are left become points.</summary>
    void ClearWave()
    {
        Stop(bossOnHisWay);
        waveTime.StopCounter();
        endlessDBModel.endlessPoint += waveTime.counterTime;
        if (curWave == WaveCount) EndKm();
        else
        {
            EndlessManager.SaveRow();
            march.Step();
            ShowKm();
            WaitForNext();
        }
    }

    void EndKm()
    {
        var row = endlessDBModel;
        row.numbKm++;
        row.levelWave = 0;
        Report(isRecord: row.numbKm > row.lastKmGo);
        SaveRun();
        SaveSoFar();
        // A long run begins anew with each new street.
        if (IsGenerated && ++numbKmPass > 10 && Km > 100 && Km % 30 == 0)
        {
            EnemyCoin.PayAll();
            Reload();
            return;
        }
        march.Reach(Km);
        Castle!.HealFromHero(100);
        BeginKm(0);
        Offer();
    }

    static void Report(bool isRecord)
    {
        Deeds.KilometreWalked();
        if (isRecord) FireBaseReportManager.GetInstance().SetUserEndlessProperty($"{Km}");
        if (Km % 10 == 0) Analytics.Log($"Endless_KM_{Km}");
    }

    /// <summary>Offers the prize board if its time has come, else now and then a skip.</summary>
    void Offer()
    {
        if (pauseOnlucky) return; // still open
        if (LuckyLootBox.IsDue)
        {
            pauseOnlucky = true;
            GamePopupInGameController.instance?.showPopupLuckySpin();
        }
        else if (Km is 2 or 10 or 25 or 35) GamePopupInGameController.instance?.ShowPopupSkipLevel();
    }

    public void OnResumeFromLuckySpin()
    {
        if (pauseOnlucky) LuckyLootBox.NoteShown();
        pauseOnlucky = false;
    }

    // ---------------------------------------------------------------- heroes fall and rise

    public override CharacterModel Fighter(CharacterModel hero) => EndlessManager.OnTheRoad(hero);

    public override void OnHeroDie()
    {
        if (++numbHeroDie != numbSquadHero || isOver) return;
        Battle!.gameStatus = GameStatus.GameOver;
        Run(HeroDie());
    }

    public override void OnHeroReborn() => numbHeroDie--;

    IEnumerator<Wait> HeroDie()
    {
        popupHeroDie.IsOn = true;
        int back = Km - 1;
        if (back > 0)
        {
            endlessDBModel.levelWave = 0;
            endlessDBModel.numbKm = back; // also for who leaves now
            EndlessManager.SaveRow();
        }
        yield return Wait.Seconds(2);
        SetDebugEndless(back, 0, 0, 0);
        yield return Wait.Seconds(0.25f);
        popupHeroDie.IsOn = false;
    }

    // ---------------------------------------------------------------- jumps

    /// <summary>
    /// Heals the squad and goes on; at another kilometre, with other tokens, scrap and research points, where these are above 0.
    /// </summary>
    public void SetDebugEndless(int km, double token, long scrap, long rp)
    {
        Battle!.gameStatus = GameStatus.Play;
        Castle!.HealFromHero(100);
        if (token > 0) CollectMoney(token - curMoney);
        if (scrap > 0) Player.IncreaseScrap(scrap, CurrencySource.EndLess);
        if (rp > 0) Player.IncreaseReSearchPoint(rp, CurrencySource.EndLess);
        if (km <= 0) return;
        Stop(bossOnHisWay);
        waveTime.StopCounter();
        ResetEnemy();
        Battle!.ResetTimePlay();
        endlessDBModel.numbKm = km;
        march.Show(km);
        BeginKm(0);
        EndlessManager.SaveRow();
    }

    public void SkipToLevel(int km, bool isBought)
    {
        EnemyCoin.PayAll();
        if (km > 0) EndlessManager.GetInstance().SkipTo(km, isBought);
        Reload();
    }

    /// <summary>Loads the scene anew. The row says where the run goes on: nothing that still happens here may change it.</summary>
    public void Reload(string? scene = null)
    {
        isOver = true;
        EndlessManager.GetInstance().staysFast = Battle!.isSpeedUp;
        StopRoutines();
        CancelCalls();
        ResetEnemy();
        Battle!.gameStatus = GameStatus.GameOver;
        Battle!.SetTimeScale(1);
        Run(Load(scene ?? Battle!.SceneOfReplay));
    }

    /// <summary>Loads a scene once the cover of this one has gone.</summary>
    static IEnumerator<Wait> Load(string scene)
    {
        while (Main.IsChangingScene) yield return Wait.Frame;
        Main.goToScecen(scene);
    }
}
