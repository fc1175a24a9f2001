/*
 * Draws the page from the saved run and the round's state, and redraws it through ReloadData when
 * either signals a change. The same pass looks for a new absence and opens its popup; when that is
 * claimed, OfflineOffer raises Walked and CountUp plays the kilometres gained. Buttons hand their
 * work to the managers first, and the animations only show what has already been reckoned. While a
 * count runs, it alone writes the kilometre label.
 */
namespace Grimhold;

/// <summary>The page of the endless road at home: how far the run is, the round's ladder, a new dawn, and the way onto the road.</summary>
public sealed class EndlessHomeControl : Component
{
    const float Beat = 0.1f;
    /// <summary>
    /// MostStones caps the copies flown for an absence, so even a long one is counted in 10 beats
    /// of 0.1 seconds, one second in all. Flasks is a fixed number, whatever the points gained.
    /// </summary>
    const int MostStones = 10, Flasks = 15;

    public Label lblKM, lblHighestDistance, lblTimePlay, lblNumbResearch, lblLadder, lblPrestigeNeed;
    public RoundClock roundClock;
    public Button btnPrestige;
    public Node btnGo, btnClaim;
    /// <summary>The sign of what the player's perk adds to a new dawn.</summary>
    public Node skillRPEndless;
    public Label lblPerk;
    public ScrollList ladder;
    /// <summary>The rungs of the ladder, at least one; the others are copies of it.</summary>
    public List<EndlessRewardCellUI> listRewardCell;
    public List<HeroOutGameUI> listHero;
    /// <summary>The numbers whose copies fly to what they count.</summary>
    public IdleNumbKMAnim kmObj, rpOBJ;

    /// <summary>
    /// The latest count of kilometres. ReloadData leaves lblKM alone while it runs, or the final
    /// number would show before the count reached it.
    /// </summary>
    Routine? counting;

    static EndlessDBModel endlessDBModel => EndlessManager.Row;

    protected override void OnCreated()
    {
        Watch(EndlessManager.GetInstance().Changed, ReloadData);
        Listen(EndlessRounds.GetInstance().LadderChanged, ReloadData);
        Listen(OfflineOffer.GetInstance().Walked, CountUp);
        // The squad comes from the castle, so it has its own signal and is not redrawn by
        // ReloadData.
        Watch(CastleManager.GetInstance().Changed, ShowSquad);
        roundClock.Ended += OnRoundEnded;
    }

    protected override void OnEnabled()
    {
        EndlessRounds.GetInstance().GetEndlessConfig();
        Run(ShowNextRung());
    }

    // ---------------------------------------------------------------- what it shows

    public void ReloadData()
    {
        // A signal that comes while the page is hidden is dropped, which also keeps the check at
        // the end from opening the offline popup over another page.
        if (!Node.IsActive) return;
        bool isOver = roundClock.CheckCounterTime();
        ShowWayOn(isOver);
        if (counting is not { IsRunning: true }) ShowKm(endlessDBModel.numbKm);
        lblHighestDistance.Text = Texts.Format("endless_best", endlessDBModel.lastKmGo);
        lblTimePlay.Text = OstrelHelper.ForMatTimeCounterPVPSeason(endlessDBModel.timePlay);
        lblTimePlay.Node.Parent!.IsOn = endlessDBModel.timePlay > 0; // with its clock
        ShowPrestige();
        ShowLadder();
        // Runs only while no prizes wait. CheckOfflineCoins answers true once for an absence,
        // since the offer then stays open until it is claimed or withdrawn, so further reloads do
        // not open a second popup.
        if (!isOver && OfflineOffer.GetInstance().CheckOfflineCoins()) Main.ShowPopupOfflineTokens();
    }

    void ShowKm(int km) => lblKM.Text = Texts.Format("endless_km", km);

    void ShowWayOn(bool isOver)
    {
        (btnGo.IsOn, btnClaim.IsOn) = (!isOver, isOver);
        lblLadder.Term = isOver ? "endless_end" : "endless_ladder";
    }

    /// <summary>Offers the prizes. Without any the next round begins, and the run goes on with its tokens and levels.</summary>
    void OnRoundEnded()
    {
        if (EndlessRounds.GetInstance().HasPrizes) ShowWayOn(isOver: true);
        else ReloadData();
    }

    void ShowSquad() => HeroOutGameUI.Show(listHero, CastleManager.GetInstance().curCastleDBModel.Squad());

    void ShowPrestige()
    {
        var endless = EndlessManager.GetInstance();
        btnPrestige.IsInteractable = endless.CanPrestige;
        // Rounded down, so that no part of a point is promised: 12.9 counts as 12.
        lblNumbResearch.Text = $"+{OstrelHelper.FormatGameMoney(Math.Floor(endless.PrestigeValue))}";
        lblPrestigeNeed.Node.IsOn = !endless.CanPrestige;
        lblPrestigeNeed.Text = Texts.Format("prestige_need", Remote.endlessLevelPrestige);
        var perk = ReSearchSkillManager.GetInstance().GetSaveReSearchSkillWithType(ReSearchSkillType.ReasearchPointPrestige);
        skillRPEndless.IsOn = perk is not null && endless.CanPrestige;
        if (perk is not null) lblPerk.Text = $"{Texts.Get(perk.name)} +{perk.Value:0.#}%";
    }

    /// <summary>
    /// Copies the first cell until each rung has one, and hides spare cells because a later ladder
    /// may be shorter. A cell also gets the rung before it, as its bar fills between the two: with
    /// rungs at 10 and 30 and a best of 20, the second bar is half full.
    /// </summary>
    void ShowLadder()
    {
        var rungs = EndlessRounds.GetInstance().Ladder;
        while (listRewardCell.Count < rungs.Count) listRewardCell.Add(listRewardCell[0].Copy(listRewardCell[0].Node.Parent));
        for (int i = 0; i < listRewardCell.Count; i++)
        {
            listRewardCell[i].Node.IsOn = i < rungs.Count;
            if (i < rungs.Count) listRewardCell[i].SetEndlessRewardData(rungs[i], i > 0 ? rungs[i - 1] : null, endlessDBModel.lastKmGo);
        }
    }

    /// <summary>Scrolls to the next rung when the ladder has been laid out.</summary>
    IEnumerator<Wait> ShowNextRung()
    {
        var rounds = EndlessRounds.GetInstance();
        yield return Wait.Frame;
        // Counts the rungs up to the best distance, which relies on a rising ladder. With rungs at
        // 10, 20, 30 and 40 and a best of 20 it is 2, the index of the next rung; the scroll below
        // goes to index 3, one further, and stops at the last cell.
        int reached = rounds.Ladder.Count(rung => rung.star <= endlessDBModel.lastKmGo);
        ladder.HorizontalPosition = 0;
        ladder.Show(listRewardCell[Math.Min(reached + 1, rounds.Ladder.Count - 1)].Node, margin: 60);
    }

    // ---------------------------------------------------------------- what it does

    public void GoAction()
    {
        // Asked anew at the tap, because the round may have ended since the page was drawn; the
        // road stays shut while prizes wait.
        if (roundClock.CheckCounterTime()) return;
        // BackFromEndless reads this mode at home to reopen the road's screen, and then sets it
        // back to the campaign.
        Game.gamePlayType = GamePlayType.EndLess;
        GamePopupController.instance?.ShowPopupRaidLevel(null, null);
    }

    public void InfoAction() => Main.ShowPopupEndless();

    /// <summary>Claims the round's prizes. A run that ends with it is asked for first.</summary>
    public void ClaimAction()
    {
        var endless = EndlessManager.GetInstance();
        if (!endless.HasBegun)
        {
            Claim();
            return;
        }
        var question = Texts.Format("endless_claim_question", endlessDBModel.numbKm, OstrelHelper.FormatGameMoney(Player.token));
        // The question names the research points only if the run could be turned into them now.
        if (endless.CanPrestige)
            question += " " + Texts.Format("endless_claim_gain", OstrelHelper.FormatGameMoney(Math.Floor(endless.PrestigeValue)));
        Main.ShowPopupConfirm("", question, Texts.Get("claim"), Claim, loses: true);
    }

    void Claim()
    {
        // An answer of null or an empty list opens no popup, but the ladder is scrolled either
        // way.
        if (EndlessRounds.GetInstance().Claim() is { Count: > 0 } given) Main.ShowPopupGranted(given);
        Run(ShowNextRung());
    }

    /// <summary>
    /// Nothing is reset here: PrestigeAction runs only when the popup calls it. If there is no
    /// controller or no popup, the assignment is skipped.
    /// </summary>
    public void PrestigeInfo() => GamePopupController.instance?.ShowPopupPrestige()?.confirmed = PrestigeAction;

    public void PrestigeAction()
    {
        double points = EndlessManager.GetInstance().Prestige(CurrencySource.EndLess);
        // Without a gain there is neither a popup nor flying flasks.
        if (points <= 0) return;
        Main.ShowPopupGranted([(new(BonusItems.BonusItemType.ResearchPoint, 0, (long)points), default)]);
        Run(ShowAnimRP());
    }

    // ---------------------------------------------------------------- counting

    void CountUp(int offlineKM)
    {
        if (!Node.IsActive) return;
        counting = Run(ShowAnimKM(offlineKM));
        Run(ShowNextRung());
    }

    /// <summary>
    /// The row already holds the new distance, since Claim adds the kilometres before it raises
    /// Walked; the start is therefore found by subtracting. For 25 kilometres that lead to 125, the
    /// count starts at 100 with 10 steps of 25 / 10 = 2, shows 100 to 118, and the line after the
    /// loop sets 125 to make up for the whole-number division. With 0 kilometres the loop does not
    /// run, so nothing is divided by zero.
    /// </summary>
    IEnumerator<Wait> ShowAnimKM(int offlineKM)
    {
        int from = endlessDBModel.numbKm - offlineKM, steps = Math.Min(offlineKM, MostStones);
        ShowKm(from);
        for (int i = 0; i < steps; i++)
        {
            Fly(kmObj);
            yield return Wait.Seconds(Beat);
            ShowKm(from + offlineKM / steps * i);
        }
        ShowKm(endlessDBModel.numbKm);
        lblKM.Node.PunchScale(0.2f, 0.4f);
    }

    IEnumerator<Wait> ShowAnimRP()
    {
        for (int i = 0; i < Flasks; i++)
        {
            Fly(rpOBJ);
            yield return Wait.Seconds(Beat);
        }
    }

    /// <summary>
    /// Only the copy is switched on and sent off, so the sample stays in place for the next one.
    /// </summary>
    static void Fly(IdleNumbKMAnim sample)
    {
        var copy = sample.Copy(sample.Node.Parent);
        copy.Node.IsOn = true;
        copy.GoToDesObj();
    }
}
