namespace Grimhold;

/// <summary>
/// The popup that shows what a duel has brought, won or lost; all of it is saved by then. However it is closed, a new board follows.
/// </summary>
public sealed class PopupWinPVPUI : Component
{
    const float Appears = 0.5f, BarMoves = 0.55f;

    public Label lblRank, lblLeaguePoints, lblWinPoint, lblEnergy, lblPvpPoint;
    public Image imgRank;
    /// <summary>The pictures of the league's bar: as it was, and behind that as it becomes.</summary>
    public Image imgExpCurrent, imgExpNew;
    /// <summary>The parts of the popup, which come one after the other.</summary>
    public CanvasGroup rankObj, rewardObj, btnObj;
    public Node rankUp, rankDown, changeRankFx, energyObj, prizeObj;
    public AirdopItemUI bonusItem;
    /// <summary>What the fighters of both sides have done, and who of them still stands.</summary>
    public PvpTallyUI myTally, opponentTally;

    protected override void OnCreated() => Get<PopupController>()!.Closed += HomeAction;

    protected override void OnEnabled() => MaxMediationHelper.LoadInterstitialAd();

    static void HomeAction() => Main.goToScecen(GameDataManager.PVPScene);

    public void SetEndMatchData(EndMatchData result, bool isWin)
    {
        int points = result.endMatchResultModel.winPoint;
        var pay = PvpManager.GetInstance().Season.PayFor(isWin);
        lblWinPoint.Text = points > 0 ? $"+{points}" : $"{points}";
        lblEnergy.Text = $"+{pay.Energy}";
        lblPvpPoint.Text = $"+{pay.Points}";
        energyObj.IsOn = pay.Energy > 0;
        ShowExp(result.before);
        PvpGamePlayControl.instance?.ShowTeams(myTally, opponentTally);
        foreach (var group in new[] { rankObj, rewardObj, btnObj })
        {
            group.Alpha = 0;
            group.IsInteractable = false;
            group.Node.Scale = new(2);
        }
        Run(ShowEndMatch(result));
    }

    void ShowExp(PvpUserModel user)
    {
        Leagues.Show(user.league, lblRank, imgRank);
        imgExpCurrent.Fill = imgExpNew.Fill = Leagues.Fill(user.league, user.point);
        lblLeaguePoints.Text = $"{user.point}";
    }

    IEnumerator<Wait> ShowEndMatch(EndMatchData result)
    {
        Reveal(rankObj);
        SoundManager.GetInstance().PlayButtonClick();
        yield return Wait.RealSeconds(1.5f);
        Run(ShowExpProgress(result));
        yield return Wait.RealSeconds(result.endMatchResultModel.increaseLeague != 0 ? 3 : 1);
        Reveal(rewardObj);
        yield return Wait.RealSeconds(1);
        Reveal(btnObj);
        yield return Wait.RealSeconds(1);
        if (Main.ShowAds()) FireBaseReportManager.GetInstance().PVPIntelADS();
    }

    static void Reveal(CanvasGroup group)
    {
        group.IsInteractable = true;
        group.FadeTo(1, Appears).Real();
        group.Node.ScaleTo(1, Appears).Real();
    }

    IEnumerator<Wait> ShowExpProgress(EndMatchData result)
    {
        var (before, after) = (result.before, result.pvpUserModel);
        // What is gained grows out from behind the old bar; what is lost stays behind it.
        (after.point > before.point ? imgExpNew : imgExpCurrent).FillTo(Leagues.Fill(before.league, after.point), BarMoves)
            .Ease(Ease.Linear).Real();
        Node.Count(before.point, after.point, BarMoves, points => lblLeaguePoints.Write($"{(int)MathF.Round(points)}")).Real();
        yield return Wait.RealSeconds(BarMoves + 0.5f);
        if (result.endMatchResultModel.increaseLeague == 0) yield break;
        bool hasRisen = after.league > before.league;
        (hasRisen ? rankUp : rankDown).IsOn = true;
        SoundManager.GetInstance().PlaySound(hasRisen ? SoundManager.OpenBox : SoundManager.Sell, 1);
        ShowRewardEndPvp(result.prize);
        yield return Wait.RealSeconds(0.25f);
        changeRankFx.IsOn = true;
        yield return Wait.RealSeconds(0.25f);
        ShowExp(after);
    }

    void ShowRewardEndPvp(List<LevelBonusItemModel> prize)
    {
        prizeObj.IsOn = prize.Count > 0;
        foreach (var (i, entry) in prize.Index())
            (i == 0 ? bonusItem : bonusItem.Node.Copy(bonusItem.Node.Parent).Get<AirdopItemUI>()!).SetBonusLevelData(entry);
    }
}
