/*
 * Leads the matching screen from the search to the fight. FindOpponent shows the player's side and
 * starts a routine that asks the server, then offers to cancel. PvpGamePlayControl hands an
 * accepted opponent to SetOpponentData, which ends that routine, shows him and, after the sign's
 * flourish, counts down to Fight.
 */
namespace Grimhold;

/// <summary>The matching screen: it searches, shows who was found, and counts down to the fight.</summary>
public sealed class PvpFindOpponentUI : Component
{
    const float AsksAfter = 1, Patience = 10, Flourish = 0.5f;
    const int CountsFrom = 3, PerksShown = 6;

    public PvpPlayerUI myplayerUI, opponentUI;
    public PvpLineUpUI myHeroes, listHeroObj;
    public Node searchingObj, btnCancel, findOpponentFx, timerObj;
    /// <summary>The node with all that is shown of the opponent.</summary>
    public Node opponentObj;
    /// <summary>The sign between the two. It swells and tilts when an opponent is found.</summary>
    public Node vsOBj;
    /// <summary>The cell of a perk, which is copied for each that the opponent has.</summary>
    public Node perkCell;
    public Label lblCounter, lblRankPlace;
    public CanvasGroup group;

    public bool CanCancel => btnCancel.IsActive;

    public void FindOpponent(IEnumerable<HeroPvpInGameControl> team)
    {
        Node.IsOn = searchingObj.IsOn = true;
        opponentObj.IsOn = btnCancel.IsOn = vsOBj.IsOn = findOpponentFx.IsOn = timerObj.IsOn = false;
        myplayerUI.SetMyPlayerData(PvpManager.GetInstance().pvpUserModel);
        // Hands over the difference from the total already held: with 500 held and 800 due, 300.
        myplayerUI.UpdateTeamBlood(PvpManager.GetInstance().totalHP - myplayerUI.totalBlood);
        myHeroes.Show([.. team.Select(fighter => (fighter.CurHero!, fighter.gun.Weapon))]);
        Run(CheckTimeOut());
    }

    IEnumerator<Wait> CheckTimeOut()
    {
        yield return Wait.Seconds(AsksAfter);
        PvpAPIManager.GetInstance().FindOpponent();
        // Counted from the request, so the button to cancel appears 11 seconds after the search
        // began.
        yield return Wait.Seconds(Patience);
        btnCancel.IsOn = true;
    }

    public void SetOpponentData(PvpOpponentDataModel opponent)
    {
        FireBaseReportManager.GetInstance().FightPVP();
        SoundManager.GetInstance().PlaySound(SoundManager.Cannon_1, 1);
        // Ends CheckTimeOut, which would otherwise bring the button to cancel back during the
        // countdown. It must come before CounterStart is run.
        StopRoutines();
        searchingObj.IsOn = btnCancel.IsOn = false;
        Node.IsOn = opponentObj.IsOn = vsOBj.IsOn = findOpponentFx.IsOn = true;
        Show(opponent);
        vsOBj.ScaleTo(1.2f, Flourish).Ease(Ease.InExpo);
        vsOBj.RotateTo(7, Flourish).Ease(Ease.InExpo).Then(() => Run(CounterStart(CountsFrom)));
    }

    void Show(PvpOpponentDataModel opponent)
    {
        opponentUI.SetOpponentData(opponent);
        opponentUI.UpdateTeamBlood(opponent.TeamBlood());
        // One index picks hero and weapon, since entry i of both lists is the same fighter.
        listHeroObj.Show([.. opponent.listHeroModel.Select((_, i) => (opponent.HeroAt(i), opponent.WeaponAt(i)))]);
        // A place of 0 means that it was not counted, so the label is hidden.
        lblRankPlace.Node.IsOn = opponent.rankPlace > 0;
        lblRankPlace.Text = $"#{opponent.rankPlace}";
        foreach (var perk in opponent.GetListReSearchSkillModel().Take(PerksShown))
        {
            var cell = perkCell.Copy(perkCell.Parent);
            cell.IsOn = true;
            cell.GetBelow<Image>()!.Sprite = perk.sprItem;
            cell.GetBelow<Label>()!.Text = $"{perk.curLevel}";
        }
    }

    IEnumerator<Wait> CounterStart(int from)
    {
        timerObj.IsOn = true;
        // Zero is shown too: 3, 2, 1, 0 at a second each, so the fight begins four seconds after
        // the countdown starts.
        for (int left = from; left >= 0; left--)
        {
            lblCounter.Text = OstrelHelper.ForMatTimeCounterPVPSeason(left);
            yield return Wait.Seconds(1);
        }
        Node.ScaleTo(4, Flourish);
        group.FadeTo(0.25f, Flourish).Then(() => Node.IsOn = false);
        // Does not wait for the fade: the fight starts while the screen is still vanishing over
        // half a second.
        PvpGamePlayControl.instance?.Fight();
    }
}
