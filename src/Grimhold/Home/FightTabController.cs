namespace Grimhold;

/// <summary>The Fight tab: the squad on the wall and the way into the campaign. It takes new players by the hand.</summary>
public sealed class FightTabController : Component
{
    const float Settles = 0.7f;

    public Node handLevelTutorial;

    /// <summary>The figures of the squad, by their places on the wall.</summary>
    public List<HeroOutGameUI> listHero;

    protected override void OnCreated() => Watch(CastleManager.GetInstance().Changed, ShowSquad);

    protected override void OnEnabled()
    {
        handLevelTutorial.IsOn = Player is { zoneID: 1, stageID: 0 };
        if (Player is { zoneID: 1, stageID: 1 } && TutorialChain.Step == TutorialStep.FirstWin) Run(ShowPopupPlay(2));
        else if (Player is { zoneID: 1, stageID: 3 } && TutorialChain.Step == TutorialStep.WeaponWorn) Run(ShowPopupPlay(4));
    }

    static IEnumerator<Wait> ShowPopupPlay(int stageID)
    {
        yield return Wait.Seconds(Settles);
        new StagePlace(1, stageID).Open();
    }

    /// <summary>Shows the heroes who stand on the wall now.</summary>
    void ShowSquad() => HeroOutGameUI.Show(listHero, CastleManager.GetInstance().curCastleDBModel.Squad());
}
