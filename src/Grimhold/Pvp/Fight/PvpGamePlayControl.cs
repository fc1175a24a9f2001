namespace Grimhold;

/// <summary>
/// The scene of the duels. One visit is one match: the player sets his team (Board.cs), an opponent is found and paid for
/// (Matching.cs), and the two teams fight it out (Fight.cs).
/// </summary>
public sealed partial class PvpGamePlayControl : BaseGameController
{
    const float BoardComes = 0.2f;

    public static PvpGamePlayControl? instance => Scene.Single<PvpGamePlayControl>();

    public PrefabsPvpInGame prefabs;
    public PvpPlayerUI myplayerUI, opponentUI;
    /// <summary>The parts of the screen that are only there before the fight.</summary>
    public Node headerObj, footerObj, seasonInfoObj;
    public SoundSource pvpSound;

    [NotCopied] public GameStatus gameStatus = GameStatus.Idle;

    public bool IsOver => gameStatus is GameStatus.Win or GameStatus.GameOver;

    protected override void OnStarted()
    {
        var pvpManager = PvpTeamManager.GetInstance();
        Game.gamePlayType = GamePlayType.PvP;
        EnemyBulf.ResetBulf();
        var sound = SoundManager.GetInstance();
        sound.PauseSound();
        sound.sceneMusic = pvpSound;
        sound.PlayBgMusic();
        pvpManager.GetPvpTeam(); // the first visit brings energy
        Listen(PvpAPIManager.GetInstance().onRevDataMatching, OnRevDataMatching);
        Listen(pvpManager.Settled, OnRevDataEnd);
        Listen(PvpPetManager.GetInstance().Changed, ReloadPetBuff);
        Watch(PvpManager.GetInstance().Changed, ShowStanding);
        Watch(Wallet.Changed, CheckEnergy);
        CallLater(BoardComes, LoadDataStart);
    }

    void LoadDataStart()
    {
        PvpTeamManager.GetInstance().CheckLastMatch();
        LayOutBench();
        PlaceSavedTeam();
        ShowCount();
    }

    void ShowStanding()
    {
        myplayerUI.SetMyPlayerData(PvpManager.GetInstance().pvpUserModel);
        CheckSeason();
        ShowCount();
    }

    protected override void OnDestroyed()
    {
        BattleSpeed.Reset();
        PvpAPIManager.Known?.CancelSearch();
        PvpTeamManager.Known?.matchOnScreen = null;
    }

    // ---------------------------------------------------------------- ways out

    public override bool OnBackKey()
    {
        if (gameStatus == GameStatus.Play) PauseGame();
        else if (findOpponentUI.OrNull() is { CanCancel: true }) CancelSearch();
        else if (IsArranging) HomeScene();
        return true;
    }

    public void HomeScene() => Main.goToScecen(GameDataManager.HomeScene);
    public void MysteryEventAction() => Main.PVPEventAction();
    public void PetsAction() => PopupManager.Open("PopupPvpPets");
    public void EnergyAction() => PopupManager.Open("PopupPvpEnergy");
}
