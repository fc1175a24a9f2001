namespace Grimhold;

/// <summary>
/// Opens and closes the popups of a battle, whatever its mode. Each is made when it is first needed and kept until the battle
/// ends. What opens the popups of a feature is a part of this class in its folder.
/// </summary>
public sealed partial class GamePopupInGameController : PopupLayer
{
    public static GamePopupInGameController? instance => Scene.Single<GamePopupInGameController>();

    public CanvasGroup blackFilter;
    public PopupController popupPause;
    public Node? btnReplay;
    /// <summary>The drawer with the heroes' next levels. It lies below the popups, for the fight goes on above it.</summary>
    public BattleDrawer? drawer => BattleDrawer.instance;

    protected override CanvasGroup Shade => blackFilter;

    // ---------------------------------------------------------------- how they open

    /// <summary>Shows a popup above what is open; only the pause stays in front.</summary>
    PopupController Show(string template)
    {
        var popup = ShowKept(template);
        popupPause.Node.MoveToLast();
        try { popup.Get<IBattlePopup>()?.Fill(); }
        catch (Exception e) { Log.Error($"filling {template}", e); }
        return popup;
    }

    PopupController ShowResult(string template)
    {
        foreach (var hold in Scene.All<BattleHold>()) hold.Get<PopupController>()!.HidePopup();
        drawer?.Hide();
        Castle?.ResetWarningImage();
        return Show(template);
    }

    PopupController ShowWin(string template)
    {
        if (Battle is { } battle) battle.gameStatus = GameStatus.Win;
        return ShowResult(template);
    }

    // ---------------------------------------------------------------- results

    /// <summary>The templates of the campaign's results; another mode's scene names its own.</summary>
    public const string Win = "PopupWin", Lose = "PopupLose";

    public PopupController ShowPopupWin() => ShowWin(Battle?.winPopup ?? Win);
    public PopupController ShowPopupLose() => ShowResult(Battle?.losePopup ?? Lose);

    // ---------------------------------------------------------------- pause

    protected override void OnCreated() => Listen(GameWindow.Minimised, PauseUnseen);

    /// <summary>
    /// Pauses a battle that nobody sees, as soon as that can be done: it may still load, or hold its breath after a blow. The endless road
    /// goes on by itself, and what a popup holds stands still already.
    /// </summary>
    void PauseUnseen()
    {
        if (Game.gamePlayType != GamePlayType.EndLess && GameTime.Scale > 0) PauseAction();
    }

    /// <summary>Pauses the battle, for the button on the screen.</summary>
    public void PauseAction()
    {
        if (Battle is not { gameStatus: GameStatus.Play, _isSlowMotion: false } battle) return;
        ShowPopupPause();
        battle.PauseGame();
    }

    public void ShowPopupPause()
    {
        btnReplay?.IsOn = Battle is not { canReplay: false };
        popupPause.ShowPopup();
        Battle?.SetTimeScale(0);
        SoundManager.GetInstance().PauseSound();
        Save.SaveGameStats();
    }

    /// <summary>Closes the pause. The battle goes on when its controller says so.</summary>
    public void HidePopupPause() => popupPause.ClosePopup();

    public void ContinueAction()
    {
        HidePopupPause();
        Battle?.ContinueGame();
    }

    public void ReplayAction()
    {
        NoteLeft();
        Battle?.ReplayGame();
    }

    public void HomeAction()
    {
        NoteLeft();
        if (Stage is { } level) OldStages.NoteInVain(level, Game.campaignPlayMode);
        Battle?.HomeScene();
    }

    /// <summary>The stage of the campaign that is fought; none in other modes.</summary>
    static LevelModel? Stage => Game.gamePlayType == GamePlayType.Campain ? EnemyWaveManager.Instance?.currentLevel : null;

    /// <summary>Notes that a stage which was never won is left. Only the first press finds the battle paused.</summary>
    static void NoteLeft()
    {
        if (Battle is not { gameStatus: GameStatus.Pause } || Stage is not { } level || Castle is not { } castle) return;
        if (GameStageManager.GetInstance().GetGameStage(level.zoneId, level.id) is not { numbStar: 0 }) return;
        Mercy.NoteLeft(EnemyWaveManager.Instance!.Felled, castle.GetBloodPecent() / 100);
    }

    // ---------------------------------------------------------------- closing

    /// <summary>Closes what is open. The pause comes first: it lies in front.</summary>
    public void ClosePopup() => CloseCurrentPopup();

    /// <summary>Closes what is open. False if nothing was.</summary>
    public bool CloseCurrentPopup() => CloseTop() || drawer?.Uncover() == true;
}
