/*
 * Settles a won hunt through HuntSpoils.Win and then reveals the result step by step, so the steps
 * only show what is already paid. Fill keeps the returned HuntSpoils in a field that ShowCoins and
 * the ad's callback read, so it has to run before them. The prize is not part of that object: it
 * is read from HuntSpoils.Prize, and decides in ShowWayOn which button ends the sequence.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// The popup at the end of a hunt in which the boss has fallen. All is paid when it opens; then come the stars, the gains, the praise and
/// the prize.
/// </summary>
public sealed class PopupWinBossHunterUI : SteppedResult, IBattlePopup
{
    const float StarsWait = 0.6f, StarTime = 0.5f, Step = 0.3f, PopTime = 0.25f;

    public List<Animator> listStar;
    public Node rewardObj, praise, buttonObj, prizeItems, iconVip;
    public ItemEndGameRewardUI itemCoins, itemGems;
    public Image imgBgRare, imgCenterBox;
    public Button btnX2Coins, btnClaim;
    public Label lblBoss, lblRank, lblTimePlay;

    HuntSpoils spoils = null!;

    void IBattlePopup.Fill()
    {
        var boss = BossHunterManager.GetInstance().curBossHunter;
        spoils = HuntSpoils.Win(boss);
        lblBoss.Text = boss.Title;
        lblTimePlay.Text = OstrelHelper.ForMatTimeCounter((int)Battle!.timePlay);
        lblRank.Text = TopUserManager.GetInstance().CheckTopOnWinBoss(boss);
        iconVip.IsOn = Player.vipLevel > 1;
        itemCoins.Node.IsOn = spoils.Coins > 0;
        itemGems.Node.IsOn = spoils.Gems > 0;
        itemGems.Show(new(Gem, 0, spoils.Gems));
        ShowCoins();
        ShowPrize();
        foreach (var star in listStar) star.Node.IsOn = false;
        // Scale zero hides these until Pop grows them; whether they are on is decided apart, so
        // popping one that is off shows nothing.
        foreach (var later in (Node[])[rewardObj, btnX2Coins.Node, praise, prizeItems]) later.Scale = Vector2.Zero;
        buttonObj.IsOn = btnClaim.Node.IsOn = false;
        SoundManager.GetInstance().PlaySound(SoundManager.YouWin, 1);
        Run(ShowSteps());
    }

    void ShowCoins()
    {
        // DoubleCoins pays the same sum a second time, so a win of 300 reads 600 afterwards.
        itemCoins.Show(new(Coins, 0, spoils.Coins * (spoils.AreCoinsDoubled ? 2 : 1)));
        btnX2Coins.Node.IsOn = spoils is { Coins: > 0, AreCoinsDoubled: false };
        btnX2Coins.IsInteractable = OstrelHelper.checkInternetAvail();
    }

    /// <summary>
    /// The prize comes from the save, so one left unopened by an earlier hunt shows here even if
    /// this win drew none.
    /// </summary>
    void ShowPrize()
    {
        prizeItems.IsOn = HuntSpoils.Prize is not null;
        if (HuntSpoils.Prize is not { PrizeRare: var rarity }) return;
        imgBgRare.Sprite = GamePrefabsManager.instance.listImgRareBg[(int)rarity];
        imgCenterBox.Sprite = GamePrefabsManager.instance.listImgLootBox[(int)rarity];
    }

    // ---------------------------------------------------------------- one after the other

    IEnumerator<Wait> ShowSteps()
    {
        yield return Pause(StarsWait);
        foreach (var star in listStar)
        {
            star.Node.IsOn = true;
            star.Play("ShowStarEndGame");
            SoundManager.GetInstance().PlaySound("star_explore", 1);
            yield return Pause(StarTime);
        }
        yield return Pause(StarsWait);
        Pop(rewardObj);
        Pop(btnX2Coins.Node);
        yield return Pause(Step);
        Pop(praise);
        yield return Pause(Step);
        Pop(prizeItems);
        ShowWayOn();

        static void Pop(Node node) => node.ScaleTo(1, PopTime).Ease(Ease.OutBack).Real();
    }

    /// <summary>
    /// Turns on just one of the two: claiming empties HuntSpoils.Prize, so the second call swaps
    /// the claim button for the others.
    /// </summary>
    void ShowWayOn() => (btnClaim.Node.IsOn, buttonObj.IsOn) = (HuntSpoils.Prize is not null, HuntSpoils.Prize is null);

    // ---------------------------------------------------------------- buttons

    public void claimPrize()
    {
        HuntSpoils.ClaimPrize();
        imgCenterBox.Tint = new(1, 1, 1, 0.55f);
        ShowWayOn();
    }

    public void X2GoldAction() => MaxMediationHelper.ShowRewaredAd(AdsSource.End_Campaign_Gold, ClaimX2Coins);

    void ClaimX2Coins()
    {
        if (!spoils.DoubleCoins()) return;
        // The ad can end after the popup has gone: the coins are paid all the same, and only the
        // redraw is left out.
        if (!IsGone) ShowCoins();
        Main.ShowPopupAddMoney(spoils.Coins, 0, 0, 0, 0, "");
    }

    public void HomeAction() => Battle?.HomeScene();
}
