namespace Grimhold;

/// <summary>
/// Holds what the battle core writes to the screen. The template BattleHud gives it its looks; a mode leaves out what it does not show.
/// </summary>
public class BattleHud : Component
{
    public static BattleHud? instance => Scene.Single<BattleHud>();

    // ----- waves
    public Label? lblWaveNumb, lblWaveBlood;
    public ProgressBar? imgWaveBlood;
    public Node? skullObj;
    public PanelWaveStep? _panelWaveStep;
    public LevelWaveControl? _levelWaveControl;
    public WaveProgressBar? _waveProgressBar;
    public CoinGroup? _coinGroup;

    // ----- the wall
    public ProgressBar? imgHeath;
    public Label? lblBlood;

    // ----- heroes, by their place
    public List<HeroIngameCellUI> listHeroInGame = [];
    public List<WeaponInGameUI> listWeaponInGame = [];
    /// <summary>The columns of the dock, which show the rows of listHeroInGame in short.</summary>
    public List<HeroColumn> listHeroColumn = [];
    public SkillGroupUI? _skillGroupUI;
    public BuffDebuffUIController? _buffController;

    // ----- switches
    public Toggle? _autoAttack, _autoSkill, btnSpeedUp;
    public Label? lblSpeedUp;
    public Node? iconLockSpeed;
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
            lblWaveNumb.Say(() => Texts.Format("stage_number", new StagePlace(stage.zoneID, stage.id).Index));
    }
}
