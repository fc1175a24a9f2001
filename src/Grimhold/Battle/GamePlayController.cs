namespace Grimhold;

/// <summary>Governs a battle of any mode: its status, its speed, the back key, and what floats over the field.</summary>
public sealed class GamePlayController : BaseGameController, IBattleground
{
    const int MostDamageTexts = 50;
    const string SpeedUp = "speed up", Paused = "paused", Slowed = "slowed", SlowMotion = "slow motion", Blow = "heavy blow";
    /// <summary>Real seconds for which a heavy blow holds the battle, and until another one may.</summary>
    const float BlowTime = 0.04f, BetweenBlows = 1;

    public static GamePlayController? instance => Scene.Single<GamePlayController>();

    public Camera GameCamera;
    public Street street;
    /// <summary>The list of enemies at whom heroes, allies and guns aim.</summary>
    public ListEnemyOnRange? EnemyOnRange;
    public TextDamage? _textDamagePrefab;
    /// <summary>The barricades in front of the castle; chance decides which stand.</summary>
    public List<Node> listBarrier = [];
    public bool isTutorial, isTrial;
    public GamePlayType mode;
    /// <summary>The templates of the mode's results.</summary>
    [Names("template")] public string winPopup = GamePopupInGameController.Win, losePopup = GamePopupInGameController.Lose;
    /// <summary>The scene that a replay loads; empty for that of the chosen stage.</summary>
    [Names("scene")] public string replayScene = "";
    /// <summary>Tells whether the battle can be replayed; not where each fight has its price.</summary>
    public bool canReplay = true;
    /// <summary>The scene to which leaving leads.</summary>
    [Names("scene")] public string homeScene = GameDataManager.HomeScene;
    /// <summary>Real seconds from the slowest moment of slow motion back to full speed.</summary>
    public float _slowDuration = 0.5f;
    public float _slowMotionFactor = 0.05f;

    bool IBattleground.IsEndless => mode == GamePlayType.EndLess;
    int IBattleground.HighestLevel => Castle!.HighestLevel;

    [NotCopied] public GameStatus gameStatus = GameStatus.Idle;
    /// <summary>The game seconds that were spent in Play.</summary>
    [NotCopied] public float timePlay;
    [NotCopied] public bool isSpeedUp;
    /// <summary>Tells whether a claim or an offer covers the battle; also in its first seconds.</summary>
    [NotCopied] public bool isPopupShown = true;
    /// <summary>How many damage numbers are to be seen.</summary>
    [NotCopied] public int numbTextDmg;
    [NotCopied] public readonly NumberPlaces numberPlaces = new();
    [NotCopied] public bool _isSlowMotion { get; private set; }

    /// <summary>Tells whether the battle is fought. Behind the blow that decides it nothing begins any more, and nothing is sold.</summary>
    public bool IsFought =>
        gameStatus == GameStatus.Play && !_isSlowMotion && EnemyWaveManager.Instance is not { IsLeaderless: true };

    Action? _afterSlowMotionAction;
    float slowness;
    double blowAt = double.NegativeInfinity;
    bool isHeld;

    // ---------------------------------------------------------------- begin

    protected override void OnCreated()
    {
        Game.gamePlayType = mode;
        BattleSpeed.Reset();
        ShowStreet();
    }

    protected override void OnDestroyed() => BattleSpeed.Reset();

    protected override void OnStarted()
    {
        EnemyBulf.ResetBulf();
        gameStatus = GameStatus.Play;
        SoundManager.GetInstance().PlayBackgroundMusicInGame();
        CallLater(3, DisablePopup);
        PlaceBarriers();
        SetSwitches();
        var hud = Hud;
        int progress = PlayerLevel;
        foreach (var items in hud?.listItemObj ?? [])
            items.IsOn = !isTutorial && (progress > 3 || TutorialChain.Step >= TutorialStep.BattleItems);
        if (isTutorial) return;
        if (hud?.btnSpeedUp is { } speed) speed.Node.IsOn = Remote.speedX2;
        if (hud?.iconLockSpeed is { } locked) locked.IsOn = progress < Remote.speedUpLevel;
        ShowSpeedUp();
    }

    /// <summary>How far the player has come: the number of the last stage won, over all zones.</summary>
    static int PlayerLevel => StagePlace.Cleared.Index;

    void PlaceBarriers()
    {
        bool isFirstBattle = Game.curLevelSelect is { id: <= 2, zoneID: 1 };
        foreach (var barrier in listBarrier) barrier.IsOn = isFirstBattle || Rand.Range(1, 10) % 2 == 0;
    }

    /// <summary>
    /// Sets the switches of the battle: heroes attack by themselves from the start; their skills wait for the player, but for trials and
    /// the endless road.
    /// </summary>
    void SetSwitches()
    {
        bool skills = isTutorial ? isTrial : Game.gamePlayType == GamePlayType.EndLess && AutoSkillEndlessDBAccess.GetAutoSkill();
        BattleSwitches.AutoAttack = true;
        BattleSwitches.AutoSkill = skills;
        Hud?._autoAttack?.SetSilently(true);
        Hud?._autoSkill?.SetSilently(skills);
    }

    /// <summary>Shows the street of the stage. Other modes have one of their own.</summary>
    void ShowStreet()
    {
        if (!isTutorial && street.street == "" && Game is { curLevelSelect: { } stage })
            street.ShowZone(stage.zoneID, Game.campaignPlayMode == CampaignPlayMode.Nightmare);
    }

    // ---------------------------------------------------------------- time

    protected override void OnFrame()
    {
        if (gameStatus == GameStatus.Play) timePlay += GameTime.Delta;
        if (isHeld && GameTime.Real + GameTime.RealDelta / 2 >= blowAt + BlowTime) LetGo();
        if (!_isSlowMotion) return;
        slowness += GameTime.RealDelta / _slowDuration;
        if (slowness < 1) BattleSpeed.Ask(SlowMotion, slowness);
        else EndSlowMotion();
    }

    /// <summary>
    /// Holds the battle for a blink, so that a blow is felt. All that fights runs on game time, which stands, too: nobody gains or loses by
    /// it.
    /// </summary>
    public void HoldForBlow()
    {
        if (_isSlowMotion || GameTime.Real < blowAt + BetweenBlows) return;
        blowAt = GameTime.Real;
        isHeld = true;
        BattleSpeed.Ask(Blow, 0);
    }

    void LetGo()
    {
        isHeld = false;
        BattleSpeed.Drop(Blow);
    }

    public float GetTimePlay() => timePlay;
    public void ResetTimePlay() => timePlay = 0;

    /// <summary>Runs the action when the battle is back at full speed.</summary>
    public void DoSlowMotion(Action? then)
    {
        _afterSlowMotionAction = then;
        _isSlowMotion = true;
        slowness = Math.Min(_slowMotionFactor, 1);
        BattleSpeed.Ask(SlowMotion, slowness);
    }

    void EndSlowMotion()
    {
        _isSlowMotion = false;
        BattleSpeed.Drop(SlowMotion);
        var then = _afterSlowMotionAction;
        _afterSlowMotionAction = null;
        then?.Invoke();
        ShowSpeedUp(1.5f);
    }

    /// <summary>Sets the pace of the battle: 0 holds it, 1 lets it go on at its own; anything between slows it down until then.</summary>
    public void SetTimeScale(float scale)
    {
        if (scale == 0) BattleSpeed.Ask(Paused, 0);
        else BattleSpeed.Drop(Paused);
        if (scale == 1) BattleSpeed.Drop(Slowed);
        else if (scale > 0) BattleSpeed.Ask(Slowed, scale);
    }

    public void PauseGame()
    {
        if (!_isSlowMotion) gameStatus = GameStatus.Pause;
    }

    public void ContinueGame()
    {
        if (_isSlowMotion) return;
        BattleSpeed.Drop(Paused);
        gameStatus = GameStatus.Play;
        SoundManager.GetInstance().ResumeSound();
    }

    /// <summary>Goes on after a video that was watched from the pause.</summary>
    public void OnVideoAdsCallBack()
    {
        if (gameStatus != GameStatus.Pause) return;
        GamePopupInGameController.instance?.HidePopupPause();
        ContinueGame();
    }

    public void X2SpeedAction()
    {
        int from = Remote.speedUpLevel;
        if (Game.gamePlayType != GamePlayType.EndLess && PlayerLevel < from)
        {
            Main.ShowAlert("", Texts.Format("level_unlock", from));
            ShowSpeedUp();
            return;
        }
        isSpeedUp = !isSpeedUp;
        ShowSpeedUp();
    }

    void ShowSpeedUp(float? speed = null)
    {
        if (isSpeedUp) BattleSpeed.Ask(SpeedUp, speed ?? FastSpeed);
        else BattleSpeed.Drop(SpeedUp);
        Hud?.btnSpeedUp?.SetSilently(isSpeedUp);
        if (Hud?.lblSpeedUp is { } label) label.Write($"x{FastSpeed}");
    }

    static float FastSpeed =>
        Game.gamePlayType == GamePlayType.EndLess ? 2 : Game.curLevelSelect?.zoneID switch { null or 1 => 1.5f, 2 => 1.3f, _ => 1.2f };

    // ---------------------------------------------------------------- end

    public void HomeScene()
    {
        EnemyCoin.PayAll();
        gameStatus = GameStatus.GameOver;
        GotoScene(isTutorial && !isTrial ? GameDataManager.SplashScene : homeScene);
    }

    public void ReplayGame()
    {
        if (_isSlowMotion) return;
        EnemyCoin.PayAll();
        gameStatus = GameStatus.GameOver;
        GotoScene(SceneOfReplay);
    }

    public string SceneOfReplay
    {
        get
        {
            if (replayScene != "") return replayScene;
            if (isTutorial) return Scenes.Current;
            return Game.GetGameplaySceneName();
        }
    }

    /// <summary>Wins the battle after the last blow, which is seen in slow motion. If the wall falls meanwhile, that counts.</summary>
    public void WinSlowly()
    {
        if (isTutorial) OpeningBattle.Finish(isTrial);
        else Save.SaveGameStats(); // with the last of the fallen
        DoSlowMotion(() =>
        {
            if (gameStatus != GameStatus.GameOver) ShowWin();
        });
    }

    /// <summary>Leaves the opening battle, which nobody has to see through.</summary>
    public void SkipTutotorialScene()
    {
        gameStatus = GameStatus.GameOver;
        OpeningBattle.Finish(isTrial);
        DoSlowMotion(ShowWin);
    }

    public void ShowWin()
    {
        if (!isTutorial)
        {
            GamePopupInGameController.instance?.ShowPopupWin();
            return;
        }
        gameStatus = GameStatus.Win;
        PopupManager.Open(isTrial ? "PopupTrialOver" : "PopupOpeningWon");
    }

    /// <summary>Answers the back key: popups first, then the pause. True if it did something.</summary>
    public override bool OnBackKey()
    {
        switch (gameStatus)
        {
            case GameStatus.GameOver when isTutorial && _isSlowMotion:
                return true; // it was skipped, and the first hero comes in a moment
            case GameStatus.GameOver when mode == GamePlayType.EndLess:
                GamePopupInGameController.instance?.CloseCurrentPopup();
                return true; // the squad gets up in a moment
            case GameStatus.GameOver or GameStatus.Win:
                HomeScene();
                return true;
            case GameStatus.Pause:
                GamePopupInGameController.instance?.ClosePopup();
                ContinueGame();
                return true;
            case GameStatus.Play when !_isSlowMotion && GamePopupInGameController.instance is { } popups:
                if (popups.CloseCurrentPopup()) return true;
                popups.ShowPopupPause();
                gameStatus = GameStatus.Pause;
                return true;
            default:
                return gameStatus == GameStatus.Play;
        }
    }

    public void DisablePopup() => isPopupShown = false;

    // ---------------------------------------------------------------- over the field

    public void ShowTextDamage(double damage, bool isCrit, Vector2 at)
    {
        if (damage > 0) TakeText(at)?.Show(damage, isCrit);
    }

    public void ShowMended(double health, Vector2 at)
    {
        if (health >= 1) TakeText(at)?.ShowMended(health);
    }

    TextDamage? TakeText(Vector2 at)
    {
        if (_textDamagePrefab is null || !BattleSwitches.ShowsDamage || numbTextDmg >= MostDamageTexts
            || Pool.Find("IngameItems") is not { } pool) return null;
        numbTextDmg++;
        return pool.Take(_textDamagePrefab, at + Vector2.UnitY);
    }

    /// <summary>Shows that a skill strengthens somebody: its effect on them, and its icon in the bar.</summary>
    public void MainHeroTakeBuff(Node target, SkillModel skill, CharacterModel? hero)
    {
        ShowBuff(target, skill);
        Hud?._buffController?.AddBuff(skill, hero);
    }

    /// <summary>Shows the effect of a skill on whom it strengthens, for as long as it does.</summary>
    /// <param name="size">The size of whom it strengthens, to a hero's.</param>
    public void ShowBuff(Node target, SkillModel skill, float size = 1)
    {
        var shown = skill.prefabPath == "" ? null : SpawnParticle(Templates.Get(skill.prefabPath), target);
        shown?.Scale = new(size);
        if (skill is { Kind: SkillKind.Active, duaration: > 0 }) Pool.Find("VFXPool")?.Return(shown, after: skill.duaration);
    }

    public Node? SpawnParticle(Node template, Node parent) => Pool.Find("VFXPool")?.Take(template, parent.WorldPosition, parent);
}
