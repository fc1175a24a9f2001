namespace Grimhold;

/// <summary>
/// Holds what the battle core writes to the screen. The template BattleHud gives it its looks; a mode leaves out what it does not show.
/// </summary>
public class BattleHud : Component
{
    public static BattleHud? instance => Scene.Single<BattleHud>();

    // ----- waves
    [Optional] public Label? lblWaveNumb, lblWaveBlood;
    [Optional] public ProgressBar? imgWaveBlood;
    [Optional] public Node? skullObj;
    [Optional] public PanelWaveStep? _panelWaveStep;
    [Optional] public LevelWaveControl? _levelWaveControl;
    [Optional] public WaveProgressBar? _waveProgressBar;
    [Optional] public CoinGroup? _coinGroup;

    // ----- the wall
    [Optional] public ProgressBar? imgHeath;
    [Optional] public Label? lblBlood;

    // ----- heroes, by their place
    public List<HeroIngameCellUI> listHeroInGame = [];
    public List<WeaponInGameUI> listWeaponInGame = [];
    /// <summary>The columns of the dock, which show the rows of listHeroInGame in short.</summary>
    public List<HeroColumn> listHeroColumn = [];
    [Optional] public SkillGroupUI? _skillGroupUI;
    [Optional] public BuffDebuffUIController? _buffController;

    // ----- switches
    [Optional] public Toggle? _autoAttack, _autoSkill, btnSpeedUp;
    [Optional] public Label? lblSpeedUp;
    [Optional] public Node? iconLockSpeed;
    /// <summary>The nodes with the buttons of battle items.</summary>
    public List<Node> listItemObj = [];
    public List<HelpInGameItemControl> arrHelpInGameItem = [];

    protected override void OnCreated()
    {
        // Nobody has come yet.
        foreach (var label in (ReadOnlySpan<Label?>)[lblWaveNumb, lblWaveBlood, lblBlood])
            label?.Text = "";
        imgWaveBlood?.Fill = 0;
        for (int i = 0; i < listHeroColumn.Count; i++) listHeroColumn[i].Follow(listHeroInGame[i]);
    }

    protected override void OnStarted()
    {
        if (lblWaveNumb is not null && Battle is { isTutorial: false }
            && Game is { gamePlayType: GamePlayType.Campain, curLevelSelect: { } stage })
            lblWaveNumb.Text = Texts.Format("stage_number", new StagePlace(stage.zoneID, stage.id).Index);
    }
}
