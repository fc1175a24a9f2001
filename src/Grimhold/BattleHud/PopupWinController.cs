using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The steps in which a result is shown.</summary>
public enum PopupWinStatus { showPopup = 1, showStar, showReward, showButton }

/// <summary>The popup at the end of a won stage. What it brings is granted before any of it is shown.</summary>
public sealed class PopupWinController : SteppedResult, IBattlePopup
{
    const float StarsWait = 0.35f, StarTime = 0.38f, ButtonsWait = 0.15f, PopTime = 0.25f;
    /// <summary>Seconds for one cell, and for all: with many gains they come faster.</summary>
    const float CellTime = 0.12f, CellsTime = 0.6f;
    const int GiftsInRow = 4;

    public List<Animator> listStar;
    public ItemEndGameRewardUI itemCoins, itemGems, itemScraps, itemExtra;
    /// <summary>The cells of everything else that was won, in its order.</summary>
    public List<ItemEndGameRewardUI> listItemEndGame;
    public CanvasGroup gainsObj;
    public Node buttonObj, giftsObj, bonusObj, bonusCoinsPercentObj, reSearchSKillObj, imgBgNightmare;
    public Button btnX2Coins, btnClaim1St, btnVipSkip, btnNextStage;
    public Label lblStage, lblZone, lblSurvivalRate, lblTimePlay, lblNumX2, lblFirst, lblBonus1St, lblBonusPercent, lblSkillDes;
    public Image imgSkill;
    public DefeatTipUI tip;

    [NotCopied] public PopupWinStatus curPopupStatus;
    StageWin win = null!;
    List<Advice> leftAlone = [];
    bool isCoinsDoubled, isBonusDoubled;
    readonly List<Node> gains = [];

    public int numbStar => win.numbStar;
    static bool IsVip => Player.vipLevel >= 2;

    /// <summary>Tells whether the last stage of the campaign was won for the first time.</summary>
    bool IsCampaignWon => win.isFirstClear && StageResult.Next(win.currentLevel) is null;

    void IBattlePopup.Fill() => ShowPopupWin();

    public void ShowPopupWin()
    {
        leftAlone = DefeatAdvice.LeftAlone();
        win = StageWin.Take();
        if (DefeatAdvice.HasFreePlace) leftAlone = [new(DefeatTip.FreePlace, 1)]; // perhaps for who has just joined
        isCoinsDoubled = isBonusDoubled = false;
        ShowResult();
    }

    void ShowResult()
    {
        curPopupStatus = PopupWinStatus.showStar;
        isHurried = false;
        StageResult.ShowPlace(win.currentLevel, lblStage, lblZone);
        lblTimePlay.Text = StageResult.Time(Battle?.timePlay ?? 0);
        // Rounded down: never a share that would have earned another star.
        lblSurvivalRate.Text = $"{Texts.Get("survival_rate")} {Math.Floor(win.survival)}%";
        lblSurvivalRate.Tint = Palette.Read(numbStar switch { 3 => "gold1", 2 => "leaf1", _ => "red2" });
        imgBgNightmare.IsOn = win.campaignMode == CampaignPlayMode.Nightmare;
        foreach (var star in listStar) star.Node.IsOn = false;
        FillGains();
        StageResult.ShowGoldPerk(reSearchSKillObj, imgSkill, lblSkillDes);
        gainsObj.Node.IsOn = false;
        gainsObj.Alpha = 0;
        buttonObj.IsOn = false;
        SoundManager.GetInstance().PlaySound(SoundManager.YouWin, 1);
        StopRoutines();
        Run(ShowSteps());
    }

    // ---------------------------------------------------------------- what was won

    void FillGains()
    {
        gains.Clear();
        Fill(itemCoins, Coins, win.coinBonus + win.giftCoins);
        Fill(itemGems, Gem, win.gems);
        Fill(itemScraps, Scrap, win.scraps);
        itemExtra.Node.IsOn = win.extra is not null;
        if (win.extra is { } extra)
        {
            itemExtra.Show(extra.Picture, extra.Amount);
            gains.Add(itemExtra.Node);
        }
        giftsObj.IsOn = win.gifts.Count > 0;
        for (int i = 0; i < listItemEndGame.Count; i++)
        {
            var cell = listItemEndGame[i];
            cell.Node.IsOn = i < win.gifts.Count;
            if (!cell.Node.IsOn) continue;
            cell.Show(win.gifts[i]);
            gains.Add(cell.Node);
        }
        bonusObj.IsOn = win.firstBonus > 0;
        lblFirst.Term = win.campaignMode == CampaignPlayMode.Nightmare ? "first_win" : "first_stars";
        lblBonus1St.Text = $"+{OstrelHelper.FormatGameMoney(win.firstBonus)}";
        if (bonusObj.IsOn) gains.Add(bonusObj);
        bonusCoinsPercentObj.IsOn = win.coinsPercent > 0;
        lblBonusPercent.Text = $"+{win.coinsPercent:0.#}%";
        // Whoever always presses on to the next stage is told nowhere else. Below two rows of gifts there is no room for it.
        tip.Node.IsOn = leftAlone.Count > 0 && win.lesson is null && win.gifts.Count <= GiftsInRow;
        if (tip.Node.IsOn)
        {
            tip.Tell(DefeatLessons.GetInstance().TellWinner(leftAlone));
            gains.Add(tip.Node);
        }
        ShowDoubling();
        gains.Add(btnX2Coins.Node);
        foreach (var gain in gains) gain.Scale = Vector2.Zero;

        void Fill(ItemEndGameRewardUI cell, BonusItems.BonusItemType kind, double amount)
        {
            cell.Node.IsOn = amount >= 1;
            if (!cell.Node.IsOn) return;
            cell.Show(new(kind, 0, (long)Math.Min(amount, long.MaxValue)));
            gains.Add(cell.Node);
        }
    }

    /// <summary>The button that doubles a part of the gains, now or never; none if there is nothing to double any more.</summary>
    public Node? Doubling => new[] { btnX2Coins, btnClaim1St, btnVipSkip }.FirstOrDefault(offer => offer.Node.IsActive)?.Node;

    void ShowDoubling()
    {
        btnX2Coins.Node.IsOn = CanDoubleCoins;
        (btnClaim1St.Node.IsOn, btnVipSkip.Node.IsOn) = (CanDoubleBonus && !IsVip, CanDoubleBonus && IsVip);
        lblNumX2.Text = $"{Texts.Get("double_coins")} ({DoublesLeft.Value})";
    }

    // ---------------------------------------------------------------- one after the other

    IEnumerator<Wait> ShowSteps()
    {
        yield return Pause(Get<PopupController>()!.comesAfter + StarsWait);
        for (int i = 0; i < numbStar; i++)
        {
            listStar[i].Node.IsOn = true;
            listStar[i].Play("ShowStarEndGame");
            SoundManager.GetInstance().PlaySound("star_explore", 1);
            yield return Pause(StarTime);
        }
        curPopupStatus = PopupWinStatus.showReward;
        gainsObj.Node.IsOn = true;
        gainsObj.FadeTo(1, PopTime).Real();
        foreach (var gain in gains)
        {
            gain.ScaleTo(1, PopTime).Ease(Ease.OutBack).Real();
            yield return Pause(MathF.Min(CellTime, CellsTime / gains.Count));
        }
        yield return Pause(ButtonsWait);
        curPopupStatus = PopupWinStatus.showButton;
        buttonObj.IsOn = true;
        buttonObj.Scale = new(0.8f);
        buttonObj.ScaleTo(1, PopTime).Ease(Ease.OutBack).Real();
        btnNextStage.Node.IsOn = !win.isSentHome && StageResult.Next(win.currentLevel) is not null;
        if (Castle is { } castle) win.lesson?.Invoke(castle);
        // Nothing may cover the first victory, the last one, or a lesson.
        if (IsCampaignWon) Main.ShowAlert(Texts.Get("campaign_won"), Texts.Format("campaign_won_text", StagePlace.Last.Index));
        else if (win.lesson is null && StageResult.Number(win.currentLevel) > 1) Main.ShowAds();
    }

    // ---------------------------------------------------------------- the way out

    public void HomeAction() => StageResult.GoHome();

    public void ReplayAction()
    {
        if (StageResult.PayStamina()) StageResult.Replay();
    }

    public void NextStageAction()
    {
        if (StageResult.Next(win.currentLevel) is not { } next || !StageResult.PayStamina()) return;
        Game.curLevelSelect = next;
        StageResult.Replay();
    }

    // ---------------------------------------------------------------- for an ad

    internal const int DoublesADay = 5;

    /// <summary>How often an ad can still double the coins of won stages today.</summary>
    internal static readonly Stored<int> DoublesLeft = Stored.Int("x2Remain", DoublesADay, least: 0);

    /// <summary>Tells whether an ad can double the coins. Of coins and first bonus one is offered, never both.</summary>
    bool CanDoubleCoins => win is { firstBonus: 0, coinBonus: >= 1 } && !isCoinsDoubled && DoublesLeft.Value > 0
        && MaxMediationHelper.IsAnyReady();
    bool CanDoubleBonus => win.firstBonus > 0 && !isBonusDoubled && (IsVip || MaxMediationHelper.IsAnyReady());

    public void X2GoldAction()
    {
        if (CanDoubleCoins) MaxMediationHelper.ShowAnyAd(AdsSource.End_Campaign_Gold, ClaimX2Coins);
    }

    /// <summary>Doubles the first bonus, for an ad; VIPs need not watch any.</summary>
    public void X2ScrapAction()
    {
        if (!CanDoubleBonus) return;
        if (IsVip) ClaimX2Scrap();
        else MaxMediationHelper.ShowAnyAd(AdsSource.End_Campaign_Scrap, ClaimX2Scrap);
    }

    void ClaimX2Coins()
    {
        if (isCoinsDoubled) return;
        isCoinsDoubled = true;
        DoublesLeft.Value--;
        Prefs.SetInt("x2CoinsOnWin", Prefs.GetInt("x2CoinsOnWin") + 1);
        Property.SetInt("AdsDailyGift", 0);
        Player.IncreaseMoney(win.coinBonus, CurrencySource.AdsEndGame);
        Save.SavePlayerData();
        itemCoins.Show(new(Coins, 0, (long)Math.Min(win.coinBonus * 2 + win.giftCoins, long.MaxValue)));
        ShowDoubling();
        Main.ShowPopupAddMoney(win.coinBonus, 0, 0, 0, 0, "");
    }

    void ClaimX2Scrap()
    {
        if (isBonusDoubled) return;
        isBonusDoubled = true;
        double again = win.FirstBonusBase;
        Player.IncreaseScrap(again, CurrencySource.AdsEndGame);
        Save.SavePlayerData();
        lblBonus1St.Text = $"+{OstrelHelper.FormatGameMoney(win.firstBonus + again)}";
        ShowDoubling();
    }
}
