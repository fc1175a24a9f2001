/*
 * Settles a lost battle and then displays the outcome. Filling the popup first pays and saves the
 * coins, next records the defeat, and only then sets the labels, the wave bar, the tips and the
 * coin cell, because the tips depend on the updated play count. The buttons replay, go home, or
 * play an ad whose callback pays the same coins once more. The amount paid and the two doubling
 * flags link the first payment to that later one.
 */
namespace Grimhold;

/// <summary>The popup at the end of a lost stage. It pays what was collected, says how far the player came, and what would help.</summary>
public sealed class PopupLoseController : Component, IBattlePopup
{
    public ItemEndGameRewardUI itemCoins;
    public Button btnX2Coins;
    public Label lblStage, lblZone, lblWave, lblTimePlay, lblSkillDes;
    public ProgressBar barWaves;
    public Node coinsObj, reSearchSKillObj;
    public Image imgSkill;
    public DefeatTipUI tip, secondTip, thirdTip;

    /// <summary>What is told, the most useful first.</summary>
    [NotCopied] public IReadOnlyList<Advice> Told { get; private set; } = [];

    /// <summary>
    /// The amount already paid, after the VIP share and the perk; doubling pays exactly this again.
    /// </summary>
    [NotCopied] public double coinBonus;
    /// <summary>
    /// The offer is decided once per defeat and kept, since deciding it can advance a saved-up
    /// count, while the coins are redrawn after doubling.
    /// </summary>
    bool isDoubled, isDoubleOffered;

    void IBattlePopup.Fill() => ShowPopupLose();

    public void ShowPopupLose()
    {
        EnemyCoin.PayAll();
        var waves = EnemyWaveManager.Instance!;
        var level = waves.currentLevel!;
        Pay(waves.TakeCoins() + level.GetBonusCoins(0));
        Count(level);
        isDoubled = false;
        isDoubleOffered = IsDoubleOffered(level.zoneId);

        StageResult.ShowPlace(level, lblStage, lblZone);
        lblWave.Text = Texts.Format("wave_count", waves.curWave, level.listWaveLevel.Count);
        // The current wave counts only by the part of its blood that is gone: in wave 3 of 10 with
        // 40 of 100 left, (3 - 0.4) / 10 = 0.26. A total of zero counts the wave as whole, which
        // avoids dividing by zero.
        barWaves.Fill = (waves.curWave - (waves.totalWaveBlood > 0 ? (float)(waves.curWaveBlood / waves.totalWaveBlood) : 0))
            / level.listWaveLevel.Count;
        lblTimePlay.Text = StageResult.Time(Battle?.timePlay ?? 0);
        ShowTips(level);
        StageResult.ShowGoldPerk(reSearchSKillObj, imgSkill, lblSkillDes);
        ShowCoins();
        SoundManager.GetInstance().PlaySound(SoundManager.YouLose, 1);
    }

    /// <summary>Pays what was collected. VIPs get half as much again, before the perk counts.</summary>
    void Pay(double collected)
    {
        // Only whole coins are added: 101 becomes 151.
        if (Player.vipLevel > 1) collected += Math.Truncate(collected * 0.5);
        coinBonus = ReSearchSkillManager.GetInstance().GetBonusCoins(collected);
        Player.IncreaseMoney(coinBonus, CurrencySource.LoseCampaign);
        Save.SavePlayerData();
    }

    static void Count(LevelModel level)
    {
        Save.SaveGameStats();
        FireBaseReportManager.GetInstance().LoseCampaignLevel(StageResult.Number(level));
        Analytics.Log("lose_level", new("daily_play", $"{level.dailyPlay}"), new("zone_id", $"{level.zoneId}"),
            new("level_mode", $"{level.leveMode}"));
        OldStages.NoteInVain(level, Game.campaignPlayMode);
        var stages = GameStageManager.GetInstance();
        // Without a row for the stage neither the play nor the mercy is counted.
        if (stages.GetGameStage(level.zoneId, level.id) is not { } row) return;
        row.totalPlay++;
        if (row.numbStar == 0) Mercy.NoteDefeat(EnemyWaveManager.Instance!.Felled);
        stages.SaveGameStage(row);
    }

    /// <summary>Tells what would help most, and more at once to who loses a stage again and again.</summary>
    void ShowTips(LevelModel level)
    {
        int defeats = GameStageManager.GetInstance().GetGameStage(level.zoneId, level.id) is { numbStar: 0 } stage ? stage.totalPlay : 0;
        var all = DefeatAdvice.All();
        // This defeat is already in the count, so the first asks for one tip, the second and third
        // for two, and later ones for three. Once the stage has a star, it is one again.
        Told = DefeatLessons.GetInstance().Tell(all, defeats switch { < 2 => 1, < 4 => 2, _ => 3 });
        foreach (var (place, row) in new[] { tip, secondTip, thirdTip }.Index())
        {
            row.Node.IsOn = place < Told.Count;
            if (row.Node.IsOn) row.Tell(Told[place]);
        }
        DefeatTipUI.ShowWhereToSpend(Told.Concat(all.OrderBy(one => one.Tip)));
    }

    /// <summary>Tells whether the coins can be doubled. Players who lose often are not asked every time.</summary>
    static bool IsDoubleOffered(int zone)
    {
        if (!Remote.adsHardCorePlayer) return true;
        int defeats = ++Main.numbPlay;
        // The switch binds before the remainder and gives the divisor: in zone 3 every second
        // defeat brings the offer, in zone 4 every third.
        return defeats % zone switch { <= 2 => 1, 3 => 2, 4 or 5 => 3, _ => 4 } == 0;
    }

    // ---------------------------------------------------------------- buttons

    void ShowCoins()
    {
        coinsObj.IsOn = coinBonus >= 1;
        itemCoins.Show(new(BonusItems.BonusItemType.Coins, 0, (long)Math.Min(coinBonus * (isDoubled ? 2 : 1), long.MaxValue)));
        btnX2Coins.Node.IsOn = isDoubleOffered && !isDoubled && coinBonus >= 1 && MaxMediationHelper.IsRewardedReady();
    }

    public void X2GoldAction() => MaxMediationHelper.ShowRewaredAd(AdsSource.Lose_Campaign, ClaimX2Coins);

    void ClaimX2Coins()
    {
        // Set before paying, so a repeated callback pays nothing.
        if (isDoubled) return;
        isDoubled = true;
        Prefs.SetInt("x2CoinsOnLose", Prefs.GetInt("x2CoinsOnLose") + 1);
        Prefs.Save();
        Player.IncreaseMoney(coinBonus, CurrencySource.LoseCampaign);
        Save.SavePlayerData();
        ShowCoins();
    }

    public void ReplayAction() => StageResult.Replay();
    public void HomeAction() => StageResult.GoHome();
}
