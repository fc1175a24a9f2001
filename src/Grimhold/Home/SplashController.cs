namespace Grimhold;

/// <summary>
/// The boot scene: reads the save, begins the day, and lets the player in. Whoever has replaced or emptied the save comes back
/// here, and everything is read anew.
/// </summary>
public sealed partial class SplashController : BaseGameController
{
    /// <summary>Seconds in which the bar fills; the work is usually done before.</summary>
    const float Fills = 1.5f;

    /// <summary>The most megabytes of memory with which a machine counts as small and draws 30 frames a second.</summary>
    const int SmallMachine = 2048;

    /// <summary>What the save holds beside the player, each in a frame of its own. Nobody can play without one of these.</summary>
    static readonly Action[] loads =
    [
        () => Save.GetPlayerData(),
        () => SaveGameController.PlayerSave.ReadFrom(Save.playerSaveLoginDBModel!),
        () => GameStageManager.GetInstance(),
        () => ZombieSaveGameManager.instance.InitAllData(),
        () => CastleManager.GetInstance(),
        () => CannonManager.GetInstance(),
        () => SkillManager.GetInstance(),
    ];

    /// <summary>What begins then. One that fails costs the others nothing.</summary>
    static readonly Action[] steps =
    [
        () => CheckDailyLogin(Clock.Now),
        () => Hook.ForEach<StartStep>(step => step.Run()),
    ];

    public Button _btnStart;
    public Label _txtLoading, txtVersion;
    public Node loading;
    public ProgressBar bar;

    /// <summary>What has gone wrong at the start; none if all went well.</summary>
    StartFailure? failure;

    static bool IsNew => TutorialChain.Step == TutorialStep.NewPlayer && Profile.listMainHeroesDB.Count == 0;

    protected override void OnCreated()
    {
        FullReset.FinishIfWanted();
        Stores.Forget();
        BeginRun();
        PopupManager.Instance.Node.Destroy(); // what it still shows belongs to the save before
    }

    protected override void OnStarted()
    {
        Prefs.SetInt("GameStartOver", 1);
        if (Device.Megabytes <= SmallMachine) Prefs.SetInt(PlayerPreferDefined.HIGH_FRAME_RATE, 0);
        GameWindow.FrameRate = Prefs.GetInt(PlayerPreferDefined.HIGH_FRAME_RATE, 1) == 1 ? 60 : 30;
        ChooseLanguage();
        ShowVersion();
        SoundManager.GetInstance().PlayBackgroundMusicOutGame();
        Run(Load());
    }

    /// <summary>Chooses the language at the first start: the system's, if we speak it.</summary>
    static void ChooseLanguage()
    {
        if (!Lang.IsChosen) Lang.Chosen = TextFiles.Folders.FirstOrDefault(l => l.Value == Device.Language).Key ?? "English";
        Lang.setLanguage(Lang.Chosen);
    }

    public void ShowVersion() => txtVersion.Text = Texts.Format("version", GameVersion.Number);

    // ---------------------------------------------------------------- loading

    IEnumerator<Wait> Load()
    {
        var filling = bar.FillTo(1, Fills).Ease(Ease.Linear);
        yield return Wait.Frame;
        var reading = Read();
        while (MoveOn(reading)) yield return reading.Current;
        if (failure is null)
        {
            foreach (var work in steps)
            {
                Try(work);
                yield return Wait.Frame;
            }
            Try(MendSquad);
            Loading.GetInstance().IsDone = true;
            yield return Wait.Until(() => !filling.IsRunning);
        }
        loading.IsOn = false;
        if (failure is not null) failure.Tell();
        else if (SaveRepair.TakeNews() is { Length: > 0 } news)
        {
            Main.ShowAlert("", news);
            yield return Wait.Until(() => PopupManager.Instance.Top is null);
        }
        if (failure is null && IsNew)
        {
            while (PopupManager.Instance.Top is not null) yield return Wait.Frame; // a new player may be choosing a language
            // The tutorial takes this scene's place. Who is still here after that was not let in, and gets the button.
            Main.goToScecen(GameDataManager.TutorialScene);
            yield return Wait.Until(() => !Main.IsChangingScene);
        }
        else if (failure is null)
        {
            WelcomeBack();
            CheckNewVersion();
            if (MustChooseHero && PopupManager.Instance.Top is null) ChooseHero();
        }
        OfferStart();
    }

    static IEnumerator<Wait> Read()
    {
        var definitions = GameDataManager.GameDataManagerGetDataStart();
        while (definitions.MoveNext()) yield return definitions.Current;
        foreach (var load in loads)
        {
            load();
            yield return Wait.Frame;
        }
    }

    bool MoveOn(IEnumerator<Wait> loading)
    {
        try { return loading.MoveNext(); }
        catch (Exception e)
        {
            failure = new(e);
            return false;
        }
    }

    static void Try(Action step)
    {
        try { step(); }
        catch (Exception e) { Log.Error("the start", e); }
    }

    // ---------------------------------------------------------------- the way in

    static void WelcomeBack()
    {
        foreach (var key in new[] { "FirstPlay", "player_happy" }) Prefs.SetInt(key, 0);
        // Who has played for some days needs no more lessons.
        if (LoginCalendar.LoginDay >= 3 && TutorialChain.Step is >= TutorialStep.BattleItems and < TutorialStep.Research
            && !TutorialChain.WaitsAt(TutorialStep.Cannon))
            TutorialChain.Reach(TutorialStep.Research);
        if (TutorialChain.Step >= TutorialStep.Research) Prefs.SetInt("ReadyTutorial", 0);
        if (Player.diamond < 0) Player.diamond = 100;
        Profile.SavePlayerData();
        Prefs.Save();
    }

    /// <summary>
    /// Mends the squad of a save that has lost its heroes or its castle: those on the wall join again, and it never stands empty.
    /// </summary>
    static void MendSquad()
    {
        var castle = CastleManager.GetInstance();
        if (IsNew || castle.Squad.Any()) return;
        var wall = castle.curCastleDBModel;
        foreach (int hero in wall.Squad())
            if (Game.GetMainHeroWithId(hero) is not null) GameItemManager.GetInstance().UnlockMainHero(hero, 1);
        if (Profile.listMainHeroesDB.Count == 0) OpeningBattle.GiveFirstHero();
        if (!Profile.listMainHeroesDB.ContainsKey(Player.mainHero)) Player.mainHero = Profile.listMainHeroesDB.Keys.First();
        if (!castle.Squad.Any()) wall.mainHero1 = Player.mainHero;
        castle.UpdateCastle(wall);
        Log.Warn("the save had nobody on the wall");
    }

    static void CheckNewVersion()
    {
        if (Player.zoneID < 2 || Prefs.GetText("lastVerion", "1.0.0") == GameVersion.Number) return;
        Prefs.SetText("lastVerion", GameVersion.Number);
        Prefs.Save();
        PopupManager.Open("PopupSystemNewVersion");
    }

    void OfferStart()
    {
        _txtLoading.Node.IsOn = true;
        _txtLoading.Term = failure is null ? "tap_play" : "retry";
        _txtLoading.FadeTo(0.4f, 0.6f).Loops(backAndForth: true);
        _btnStart.IsInteractable = true;
    }

    public void OnButtonStartClick()
    {
        if (failure is not null) StartFailure.TryAgain();
        else if (IsNew) Main.goToScecen(GameDataManager.TutorialScene);
        else if (MustChooseHero) ChooseHero();
        else
        {
            Game.trialTestHero = 0;
            Main.goToScecen(GameDataManager.HomeScene);
        }
    }

    /// <summary>Tells whether the player has still to choose his first hero, between the tutorial and the first stage.</summary>
    static bool MustChooseHero => Player is { Tutorial: 1, stageID: <= 1, zoneID: 1 } && !ChoseHeroUI.HasChosen.Value;

    static void ChooseHero() => PopupManager.Open("PopupChooseHero");

    public void SettingAction() => Main.ShowPopupSettings();
}
