namespace Grimhold.Tests;

public class LoseTests : BattleTest
{
    [Theory]
    [InlineData(1000, 1, 0, 1000)]
    [InlineData(999, 2, 0, 1498)]
    [InlineData(1000, 2, 10, 1650)]
    public void ALostStagePaysWhatWasCollected(double coins, int vip, float perk, double paid)
    {
        Fight("1 5");
        Player.vipLevel = vip;
        if (perk > 0)
            ReSearchSkillManager.GetInstance().listReSearchSkillModel
                .Add(new() { skillType = ReSearchSkillType.Gold, curLevel = 1, percentUp = perk });
        Waves.curMoney = coins;
        double before = Player.money;
        int plays = GameStageManager.GetInstance().GetGameStage(1, 5)!.totalPlay;
        Fall();
        Frame();
        Assert.Equal(before + paid, Player.money);
        var row = GameStageManager.GetInstance().GetGameStage(1, 5)!;
        Assert.Equal((plays + 1, 0), (row.totalPlay, row.numbStar));
        Assert.Equal(GameStatus.GameOver, Battle.gameStatus);
    }

    /// <summary>The result comes a moment later than the coins.</summary>
    [Fact]
    public void WhoPressesPauseAndLeavesWhileTheWallFallsIsPaidOnce()
    {
        Fight("1 5");
        Waves.curMoney = 1000;
        double before = Player.money;
        Fall();
        Do("tap btnPause");
        Assert.False(GamePopupInGameController.instance!.popupPause.IsOpen);
        Assert.Equal(before + 1000, AfterRestart(() => Player.money));
    }

    [Fact]
    public void WhoFallsAfterTheWallBringsNothing()
    {
        Fight("1 5");
        Until(() => Waves.listEnemy.Count > 0, 5);
        Fall();
        SlayAll();
        Play(3);
        Assert.Equal(0, Waves.curMoney);
    }

    static DefeatTipUI Tip => Scene.Single<PopupLoseController>()!.tip;

    /// <summary>Takes what his stars and the day bring. Of quests he has just heard, so everything else is told first.</summary>
    static void TakeStarRewards()
    {
        Hear(DefeatTip.Quests);
        LoginDBAccess.SetLoginClaim(false);
        while (LuckySpin.FreeSpins > 0) LuckySpin.TakeFreeSpin();
        var rewards = StarRewardManager.GetInstance();
        int stars = GameStageManager.GetInstance().GetTotalStar();
        while (rewards.CanClaim(rewards.GetCurrentStarReward(), stars)) rewards.ClaimStarReward(rewards.GetCurrentStarReward().id);
        while (StarBonus.Claim() is not null) { }
    }

    static void Hear(DefeatTip tip) => DefeatLessons.GetInstance().Tell([new(tip, 1)]);

    /// <summary>Tells one of the things that would help him, however little it adds.</summary>
    static void Tell(DefeatTip tip) => Tip.Tell(DefeatAdvice.All().Single(one => one.Tip == tip));

    /// <summary>
    /// Loses a battle. The player taps, has his skills used and takes what his stars pay unless told otherwise: then he lacks one of the
    /// other things.
    /// </summary>
    void Lose(double coins = 0, int gems = 0, int potions = 0, bool taps = true, string skills = "tap autoSkill", string stage = "1 5 1:8",
        int weapon = 0, double scrap = 0, bool takesStars = true)
    {
        Fight(stage);
        Castle.curBlood = Castle.blood = 1e9; // until it shall fall, whoever comes
        if (takesStars) TakeStarRewards();
        Player.money = coins;
        Player.diamond = gems;
        Player.scrap = scrap;
        SkillManager.GetInstance().Add(2, potions);
        if (Definitions.Item(weapon) is { } better) GameItemManager.GetInstance().Grant(Reward.Of(better), CurrencySource.Other);
        Do("wait 1", skills, "wait 12");
        for (int i = 0; taps && i < 20; i++)
        {
            Scene.Single<TouchSkillControl>()!.OnClickScene(Vector2.Zero);
            Play(0.1);
        }
        Do("wait 6");
        Fall();
        Play(2);
    }

    [Fact]
    public void WhoLeavesHisSkillsAloneIsShownThemInTheNextTry()
    {
        Lose(skills: "");
        Do("expect lblTips Skills decide battles. Tap them when they glow, or switch this star on.", "tap PopupLose/tip");
        Until(() => Scene.All<TutorialUsedSkillHero>().Count > 0, 60);
    }

    [Fact]
    public void WhoHardlyTapsIsShownTheStreet()
    {
        Lose(taps: false);
        Do("expect lblTips Tap the street! Every tap is a shot of your own.", "tap PopupLose/tip");
        Until(() => Scene.All<TutorialClickKillZombie>().Count > 0, 60);
    }

    [Fact]
    public void WhoLeavesAHeroAtHomeIsLedToTheSquad()
    {
        Fight("3 5 1:8");
        GameItemManager.GetInstance().UnlockMainHero(2, 1);
        Fall();
        Play(2);
        Do("expect lblTips There is room on the wall. Bring another hero!", "tap PopupLose/tip", "wait until scene HomeScene2", "wait 3");
        Assert.True(Scene.Single<SquadUI>()!.listHero.IsOn);
    }

    /// <summary>Whoever joins later has more talent, but begins at level 1: he is trained at home, and then takes a place.</summary>
    [Fact]
    public void WhoHasMoreTalentAtHomeIsLedThere()
    {
        const int Sickle = 5;
        Fight("5 5 1:50 2:50 3:50 4:50");
        GameItemManager.GetInstance().UnlockMainHero(Sickle, 1);
        Player.money = 1e9;
        Fall();
        Play(2);
        Tell(DefeatTip.Successor);
        Do("expect lblTips Train Sister Sickle at home, up to level 60! One day Russet will make room.", "tap PopupLose/tip",
            "wait until scene HomeScene2", "wait 3");
        Assert.Equal(Sickle, HeroHomeTab.instance!.heroesController.curHero!.charID);

        Profile.GetMainHeroWithId(Sickle)!.level = 60;
        Fight("5 5");
        Fall();
        Play(2);
        Tell(DefeatTip.Swap);
        Do("expect lblTips Sister Sickle is better than Russet by now. Swap them, weapons too!", "tap PopupLose/tip",
            "wait until scene HomeScene2", "wait 3");
        Assert.True(Scene.Single<SquadUI>()!.listHero.IsOn);
    }

    /// <summary>He has heard of the free place and left it; still nobody need leave the wall.</summary>
    [Fact]
    public void NobodyIsToldToSwapWhileThereIsRoom()
    {
        Fight("3 5 1:8 2:8");
        GameItemManager.GetInstance().UnlockMainHero(5, 1);
        Player.money = 1e6;
        Assert.DoesNotContain(new GrowthAdvice().All(), one => one.Tip is DefeatTip.Successor or DefeatTip.Swap);
    }

    /// <summary>The fifth hero finds no place, so there is something else to say.</summary>
    [Fact]
    public void WhoHasMoreHeroesThanTheWallHasRoomForIsToldSomethingElse()
    {
        Fight("5 5 1:8 2:8 3:8 4:8");
        GameItemManager.GetInstance().UnlockMainHero(5, 1);
        Fall();
        Play(2);
        Do("expect lblTips Tap the street! Every tap is a shot of your own.");
    }

    [Fact]
    public void WhoCanPayALevelIsLedToThatHero()
    {
        Lose(coins: 1e6, stage: "2 5 1:20 2:8");
        Do("expect lblTips Level up Russet! Your coins are enough for level 60.", "tap PopupLose/tip", "wait until scene HomeScene2",
            "wait 3");
        Assert.Equal((HomeTab.Heroes, 2), (HomeController.instance!.curHomeTab, HeroHomeTab.instance!.heroesController.curHero!.charID));
        Assert.Equal(2, ListHeroesController.Instance!.heroSmallIcons.Single(cell => cell.selectObj.IsOn).curHero!.charID);
    }

    /// <summary>He has spent everything on one hero; the others gain more by the same coins.</summary>
    [Fact]
    public void WhoHasAWeakHeroIsLedToThatOne()
    {
        Lose(coins: 1e6, stage: "2 5 1:40 2:2");
        Do("expect lblTips Level up Russet! Your coins are enough for level 60.", "tap PopupLose/tip", "wait until scene HomeScene2",
            "wait 3");
        Assert.Equal(2, HeroHomeTab.instance!.heroesController.curHero!.charID);
    }

    /// <summary>Whoever turns away from the nightmare finds his own stages as they were.</summary>
    [Fact]
    public void WhoHasWonEverythingByDayIsLedToANightmareForItsStars()
    {
        ProgressCommand.Make("3 9");
        Lose(stage: "3 10 1:70:3 2:70:3 3:70:3");
        Tell(DefeatTip.Nightmares);
        Do("expect lblTips Old stages have a nightmare: three more stars each!", "tap PopupLose/tip", "wait until scene HomeScene2",
            "wait until PopupRaidLevel");
        var shown = Scene.Single<RaidLevelController>()!.curLevelModel!;
        Assert.Equal((CampaignPlayMode.Nightmare, 1, 1), (Game.campaignPlayMode, shown.zoneID, shown.id));
        Do("wait 1", "key back", "wait 1");
        Assert.Equal(CampaignPlayMode.Normal, Game.campaignPlayMode);
    }

    /// <summary>The shop can wait until he turns to the next fight.</summary>
    [Theory]
    [InlineData(DefeatTip.Cards, "tap tabFight")]
    [InlineData(DefeatTip.FreePlace, "key back, wait 0.6, key back")]
    public void NoLessonLeadsAwayFromWhatATipHasToldHim(DefeatTip tip, string turnsToTheFight)
    {
        Lose(stage: "2 5 1:8");
        Do("store lesson.TutorialUnlockShop 0");
        Tip.Tell(new(tip, 1, ID: 2));
        Do("tap PopupLose/tip", "wait until scene HomeScene2", "wait 3");
        Assert.Empty(Scene.All<Lesson>());
        Do([.. turnsToTheFight.Split(", "), "wait 1"]);
        Assert.Single(Scene.All<TutorialUnlockShop>());
    }

    /// <summary>He reads no tips and presses the large button.</summary>
    [Fact]
    public void WhoLosesWithAFullPurseIsShownWhereItIsSpent()
    {
        Lose(coins: 5000, taps: false, skills: "");
        Do("expect lblTips Level up Bram Gatewright! Your coins are enough for level 25.", "tap btnReplay");
        Until(() => Scene.All<TutorialUpgradeHero>().Count > 0, 60);
        Do("wait until hand", "wait 0.5", "hold column1/btnUpgrade 4", "expect column1/lblLevel Lv 25", "wait 0.5", "expect not lblChat");
    }

    /// <summary>His coins are spent, but nobody has told him what scrap is for.</summary>
    [Fact]
    public void WhoLosesWithScrapToSpareIsShownHisWeapon()
    {
        Lose(scrap: 5000);
        Assert.Equal(DefeatTip.UpgradeWeapon, Tip.Told.Tip);
        int promised = Tip.Told.Level;
        Do("tap btnReplay");
        Until(() => Scene.All<TutorialSharpenWeapon>().Count > 0, 60);
        // The hand may first point at a tab, so this must fit each thing on the way.
        Do("wait until lblChat You have scrap to spare. Put all of it into your weapon.");
        Do("learn");
        Assert.Equal(promised, Equipment.WornBy(Profile.listMainCharacter.listCharacters[0], ItemType.Weapon)!.level);
        Play(1);
        Assert.False(BattleDrawer.instance!.IsOpen); // the fight goes on behind it
    }

    [Fact]
    public void OnlyWhoCanOpenAChestIsSentToOneWithWeapons()
    {
        ProgressCommand.Make("2 4");
        Player.money = Player.diamond = 0;
        var keys = ZombieSaveGameManager.instance._treasureSaveData;
        keys.SetTreasureKey(1, 0);
        Assert.Null(CaseOpening.BestWith(BonusItems.BonusItemType.ItemWeapon));
        keys.SetTreasureKey(2, 1);
        Lose(stage: "2 5 1:8");
        Do("expect lblTips Is there a better weapon in the chest?", "tap PopupLose/tip", "wait until scene HomeScene2", "wait 3");
        Assert.Equal(2, Scene.Single<TreasurePackUI>()!._treasureModel!.id);
    }

    /// <summary>The list has one of the two chests with hero cards, by the player's zone. He may have the gems for the other.</summary>
    [Theory]
    [InlineData("7 5 1:8", 8)]
    [InlineData("16 1 1:8", 4)]
    public void WhoIsToldOfCardsIsLedToTheChestThatHeCanPay(string stage, int chest)
    {
        Lose(stage: stage);
        Tip.Tell(new(DefeatTip.Cards, 1, ID: chest));
        Do("tap PopupLose/tip", "wait until scene HomeScene2", "wait 3");
        Assert.Equal(chest, Scene.Single<TreasurePackUI>()!._treasureModel!.id);
    }

    /// <summary>It would be better with the levels that his scrap buys; another one is stronger as long as it has none.</summary>
    [Fact]
    public void WhoHasABetterWeaponInTheBagIsLedToThatOne()
    {
        ProgressCommand.Make("2 4 1:8");
        var spare = Equipment.WornBy(Profile.GetMainHeroWithId(1)!, ItemType.Weapon)!.itemID;
        Profile.AddNewItems(Definitions.Item(spare)!, 1, 30);
        Lose(stage: "2 5 1:8", weapon: 20, scrap: 1e6);
        Tell(DefeatTip.BetterWeapon);
        var (hero, weapon) = (Tip.Told.Hero!, Tip.Told.ID);
        Do("tap PopupLose/tip", "wait until scene HomeScene2", "wait until PopupItem", "wait 1", "tap PopupItem/btnUpgradeScrap",
            "wait 0.5", "tap PopupItem/btnEquip");
        var worn = Equipment.WornBy(hero, ItemType.Weapon)!;
        Assert.Equal((weapon, true), (worn.counterID, worn.level > 1));
    }

    /// <summary>The page of the heroes, on which weapons are changed, opens after stage 1-2.</summary>
    [Fact]
    public void NobodyIsToldOfABetterWeaponBeforeHeCanTakeIt()
    {
        for (int i = 0; i < 3; i++)
        {
            Lose(stage: "1 2 1:2", weapon: 20);
            Assert.DoesNotContain("weapon", Tip.lblTips.Text);
        }
    }

    /// <summary>Much of a squad's growth lies on the ladder, and nothing else speaks of it.</summary>
    [Fact]
    public void WhoNeverTookWhatHisStarsPayIsLedThere()
    {
        Lose(stage: "2 5 1:8", takesStars: false);
        Do("expect lblTips Rewards for your stars are waiting. Take them!", "tap PopupLose/tip", "wait until scene HomeScene2",
            "wait until PopupSystemsStarReward", "wait 1", "tap claimAll");
    }

    /// <summary>Research opens after stage 3-10; the points may have come before.</summary>
    [Theory]
    [InlineData("3 10 1:8 2:8 3:8", false)]
    [InlineData("4 1 1:8 2:8 3:8 4:8", true)]
    public void WhoLeavesHisResearchPointsAloneIsLedToThem(string stage, bool isTold)
    {
        Fight(stage);
        TakeStarRewards();
        Player.money = 0;
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.ResearchPoint, 0, 200_000), CurrencySource.Other);
        Fall();
        Play(2);
        Assert.Equal(isTold, DefeatAdvice.All().Exists(one => one.Tip == DefeatTip.Research));
        if (!isTold) return;
        Tell(DefeatTip.Research);
        Do("expect lblTips Research can make your castle stronger right now!", "tap PopupLose/tip", "wait until scene HomeScene2",
            "wait 3");
        Assert.Equal(HomeTab.Upgrade, HomeController.instance!.curHomeTab);
    }

    /// <summary>The next cannon comes after stage 60; the tab would open with the cannons all the same.</summary>
    [Fact]
    public void WhoCanPayAPerkIsLedToThePerks()
    {
        Fight("4 6 1:8 2:8 3:8 4:8 cannon1:1");
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.ResearchPoint, 0, 500), CurrencySource.Other);
        Fall();
        Play(2);
        Tell(DefeatTip.Research);
        Do("expect lblTips Research can make your castle stronger right now!", "tap PopupLose/tip", "wait until scene HomeScene2",
            "wait 2", "tap btnGetPerkSP");
    }

    /// <summary>The choice is kept, so he may have forgotten that he made it.</summary>
    [Fact]
    public void WhoLosesTheNightmareOfAStageThatHeHasNotWonIsLedOutOfIt()
    {
        Fight("3 5 nightmare 1:8");
        CampaignPlayModeAssetData.Choose(CampaignPlayMode.Nightmare);
        Fall();
        Play(2);
        var battle = Battle;
        Do("expect lblTips Nightmares are tougher. Win the normal stage first!", "tap PopupLose/tip");
        Until(() => Battle != battle && EnemyWaveManager.Instance?.currentLevel is not null, 60);
        Assert.Equal((CampaignPlayMode.Normal, 3, 5), (Game.campaignPlayMode, Waves.currentLevel!.zoneId, Waves.currentLevel.id));
    }

    [Fact]
    public void WhoHasTheCardsForAStarIsLedToTheHeroWhomTheyFit()
    {
        ProgressCommand.Make("2 4");
        ZombieSaveGameManager.instance.AddHeroCard(10, 1);
        Lose(stage: "2 5 1:8");
        Do("expect lblTips Your cards are enough for a star. Evolve Bram Gatewright!", "tap PopupLose/tip", "wait until scene HomeScene2",
            "wait 3");
        Assert.Equal(1, HeroHomeTab.instance!.heroesController.curHero!.charID);
    }

    /// <summary>He has too few cards, too; the hero's page tells where they come from.</summary>
    [Fact]
    public void WhoseHeroHasHisLastLevelIsToldToEvolveHim()
    {
        Lose(stage: "2 5 1:60");
        Tell(DefeatTip.LastLevel);
        Do("expect lblTips Bram Gatewright has the top level for now. Evolve to go on!", "tap PopupLose/tip",
            "wait until scene HomeScene2", "wait 3");
        Assert.Equal(1, HeroHomeTab.instance!.heroesController.curHero!.charID);
    }

    [Fact]
    public void WhoHasLeftStarsBehindIsLedToTheirStage()
    {
        ProgressCommand.Make("2 4");
        var row = GameStageManager.GetInstance().GetGameStage(1, 7)!;
        row.numbStar = 2;
        GameStageManager.GetInstance().SaveGameStage(row);
        Lose(stage: "2 5 1:8");
        Tell(DefeatTip.OldStages);
        Do("expect lblTips A third star on an old stage pays a heap of scrap. Stars bring coins, too.", "tap PopupLose/tip",
            "wait until scene HomeScene2", "wait until PopupRaidLevel");
        var shown = Scene.Single<RaidLevelController>()!.curLevelModel!;
        Assert.Equal((1, 7), (shown.zoneID, shown.id));
    }

    /// <summary>Moonfall costs fifteen gems, and the player need not own one.</summary>
    [Fact]
    public void MoonfallIsForWhoCanPayIt()
    {
        Lose(gems: 15, stage: "2 5 1:8");
        Do("expect lblTips Moonfall sweeps the whole street, for 15 gems.", "tap PopupLose/tip");
        Until(() => Scene.All<TutorialAfterDefeat>().Count > 0, 60);
    }

    /// <summary>Each costs more than the one before, until the battle is over.</summary>
    [Fact]
    public void MoonfallIsToldForWhatTheFirstOneCosts()
    {
        Fight("2 5 1:8");
        Player.diamond = 100;
        Do("wait 3", "tap item3", "wait 1");
        Assert.Equal(85, Player.diamond);
        InGameSkillManager.GetInstance()!.listSkill.Find(item => item.skillID == 3)!.EndCoolDown();
        Assert.Equal(15, DefeatAdvice.All().Find(one => one.Tip == DefeatTip.Moonfall).Level);
    }

    /// <summary>It takes coins that could make him stronger at once, unless he has the last level.</summary>
    [Theory]
    [InlineData(8, false)]
    [InlineData(60, true)]
    public void AChestForCoinsWaitsForLevels(int level, bool isTold)
    {
        Fight($"2 5 1:{level}");
        var cases = ZombieSaveGameManager.instance._treasureSaveData;
        foreach (int box in cases.treasureKey.Keys.ToList()) cases.SetTreasureKey(box, 0);
        Player.money = 20000;
        Player.diamond = 0;
        Assert.Equal(isTold, DefeatAdvice.All().Exists(one => one is { Tip: DefeatTip.Chests, Coins: >= 8000 }));
    }

    /// <summary>The coins reach for no level, but for a barrier.</summary>
    [Fact]
    public void WhoPutsUpNoStakesIsShownThem()
    {
        Lose(coins: 300, stage: "2 5 1:60");
        Do("expect lblTips Stakes and barrels make a street longer.", "tap PopupLose/tip");
        Until(() => Scene.All<TutorialAfterDefeat>().Count > 0, 60);
    }

    /// <summary>He lacks nothing but stakes, and leaves them alone although he has heard of them.</summary>
    [Fact]
    public void NobodyIsToldTheSameTwiceInARowWhileThereIsSomethingElse()
    {
        ProgressCommand.Make("2 4");
        ZombieSaveGameManager.instance._treasureSaveData.SetTreasureKey(2, 1);
        List<string> told = [];
        for (int i = 0; i < 4; i++)
        {
            Lose(coins: 300, stage: "2 5 1:59", takesStars: i == 0);
            Assert.NotEqual(Tip.lblTips.Text, told.LastOrDefault());
            told.Add(Tip.lblTips.Text);
        }
        Assert.Contains(told, tip => tip.StartsWith("Stakes and barrels"));
    }

    /// <summary>He has no stars to fetch. The gift of the day comes before the wheel, which he may not have met yet.</summary>
    [Theory]
    [InlineData(true, "PopupGiftList")]
    [InlineData(false, "PopupLuckySpin")]
    public void WhoNeverTookTheDaysGiftsIsLedToThem(bool hasGift, string popup)
    {
        Fight("2 5 1:8");
        TakeStarRewards();
        LoginDBAccess.SetLoginClaim(hasGift);
        LuckySpinDBAsset.SetLuckySpin(1);
        Fall();
        Play(2);
        Tell(DefeatTip.Gifts);
        Do("expect lblTips Gifts are waiting at home. Take them!", "tap PopupLose/tip", "wait until scene HomeScene2",
            $"wait until {popup}");
    }

    /// <summary>Midnight has passed in the battle, so the gifts would also come by themselves.</summary>
    [Fact]
    public void WhoTurnsAwayFromTheDaysGiftsIsNotShownThemASecondTime()
    {
        Fight("2 5 1:8");
        Do("calendar 2");
        new GiftsReset().Run(isFirst: false);
        Fall();
        Play(2);
        Tell(DefeatTip.Gifts);
        Do("tap PopupLose/tip", "wait until scene HomeScene2", "wait until Popup7dayGift", "wait 1", "key back", "wait 3",
            "expect not Popup7dayGift");
    }

    /// <summary>
    /// His squad has not grown since, so the next defeat leads him to another stage. An old save has rows of stages that don't exist.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoWinsNoStarAtAnOldStageIsNotSentThereAgain(bool staysToTheEnd)
    {
        ProgressCommand.Make("2 4");
        GameStageManager.GetInstance().SaveGameStage(new() { zoneID = 1, stageID = 0, numbStar = 1 });
        foreach (int stage in (int[])[3, 7])
        {
            var row = GameStageManager.GetInstance().GetGameStage(1, stage)!;
            row.numbStar = 2;
            GameStageManager.GetInstance().SaveGameStage(row);
        }
        Assert.Equal(new(1, 3), OldStages.Next(isNightmare: false));
        if (staysToTheEnd) Lose(stage: "1 3 1:8");
        else
        {
            Fight("1 3 1:8");
            Do("wait 1", "tap btnPause", "wait 0.5", "tap btnHome", "wait until scene HomeScene2");
        }
        Assert.Equal(new(1, 7), OldStages.Next(isNightmare: false));
        Profile.GetMainHeroWithId(1)!.level = 12;
        Assert.Equal(new(1, 3), OldStages.Next(isNightmare: false));
    }

    /// <summary>He has heard everything else since, and comes to the list in which something waits.</summary>
    [Theory]
    [InlineData(QuestSequenceType.Complete)]
    [InlineData(QuestSequenceType.Daily)]
    public void WhoNeverClaimedHisQuestsIsLedThere(QuestSequenceType list)
    {
        Fight("2 5 1:8");
        if (list == QuestSequenceType.Daily)
        {
            while (QuestState.All(QuestSequenceType.Complete).Any(quest => quest.Claim())) { }
            for (int i = 0; i < 5; i++) Deeds.Levelled(Profile.listMainCharacter.listCharacters[0]);
        }
        Fall();
        Play(2);
        Tell(DefeatTip.Quests);
        Do("expect lblTips You have finished quests. Collect your rewards!", "tap PopupLose/tip", "wait until scene HomeScene2",
            "wait until PopupQuests", "wait 1", "tap PopupQuests/btnClaim#1");
    }

    /// <summary>His weapon has its last level, and two more of it lie in the bag.</summary>
    [Fact]
    public void WhoseWeaponCanBeFusedIsLedToTheFusion()
    {
        Fight("2 5 1:8");
        var weapon = Equipment.WornBy(Profile.GetMainHeroWithId(1)!, ItemType.Weapon)!;
        weapon.level = ItemStats.MaxLevel(weapon);
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.ItemWeapon, weapon.itemID, 2), CurrencySource.Other);
        Lose(stage: "2 5 1:8");
        Do("expect lblTips Your bag has more of Bram Gatewright's weapon. Fuse them!", "tap PopupLose/tip", "wait until scene HomeScene2",
            "wait until PopupQuickFusion", "wait 1", "tap PopupQuickFusion/btnFusion");
        Assert.Equal(2, weapon.evolutionLevel);
    }

    /// <summary>The first stages never have the crowd for which the lesson waits elsewhere.</summary>
    [Fact]
    public void StakesAreShownInTheFirstStagesToo()
    {
        Fight("1 2 1:2");
        Fall();
        Play(2);
        Player.money = 1000;
        DefeatLessons.GetInstance().ShowInBattle(new(DefeatTip.Barriers, 0, ID: 101));
        Do("tap btnReplay");
        Until(() => Scene.All<TutorialAfterDefeat>().Count > 0, 60);
    }

    /// <summary>Whoever breaks the lesson's battle off and begins it anew gets no second one. Whoever loses it does.</summary>
    [Fact]
    public void TheLessonsCrateIsNotPaidTwice()
    {
        Fight("1 3 1:9:1");
        Assert.True(IsSentAtTheLesson());
        GamePopupInGameController.instance!.ShowPopupAirdropClaim();
        Assert.False(IsSentAtTheLesson());
        Castle.EnemyAttack(1e12, 0, null);
        Assert.True(IsSentAtTheLesson());

        bool IsSentAtTheLesson()
        {
            DefeatLessons.GetInstance().ShowInBattle(default); // it would hold the battle up
            Player.Tutorial = (int)TutorialStep.FirstWin;
            Scenes.Switch(Game.GetGameplaySceneName());
            Play(3);
            Castle.curBlood = Castle.blood = 1e9;
            Play(30);
            return Property.GetInt("Free_Airdrop") > 0;
        }
    }

    /// <summary>He wears one of each, has money for their levels, and comes to the very page on which they are bought.</summary>
    [Theory]
    [InlineData(DefeatTip.Skill, "PopupSkillDetail")]
    [InlineData(DefeatTip.UpgradeWeapon, "PopupItem")]
    [InlineData(DefeatTip.UpgradeGear, "PopupItem")]
    [InlineData(DefeatTip.RaisePet, "PopupChangePet")]
    [InlineData(DefeatTip.FusePet, "PopupSystemPetFusion")]
    [InlineData(DefeatTip.CastleLevel, "HomeCastle")]
    [InlineData(DefeatTip.RaiseAlly, "HomeAllies")]
    [InlineData(DefeatTip.Perk, "PopupDetailPerk")]
    [InlineData(DefeatTip.Tokens, "btnVip")]
    public void WhoCanPayLevelsIsLedToWhereTheyAreBought(DefeatTip tip, string place)
    {
        Fight($"5 5 1:100:2 2:{(tip == DefeatTip.Tokens ? 60 : 100)}:2 ally1:5"); // coins buy no more levels, so they are left for others
        var hero = Profile.GetMainHeroWithId(2)!;
        PetCare.Give(PetManager.GetInstance().AddNewPet(1, 1, 1), hero);
        for (int i = 0; i < 2; i++) PetManager.GetInstance().AddNewPet(2, 1, 1); // two make a rank certain
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.ItemArmor, 201, 1), CurrencySource.Other);
        if (GameItemManager.GetInstance().GetStrongestItem(hero, ItemType.Armor) is { } armour) Equipment.Wear(hero, armour);
        Perks.GetInstance().Learn(Perks.All[0]);
        RaiseCastle();
        Player.money = 2e5;
        Player.diamond = 500;
        Player.scrap = Player.reSearchPoint = 5000;
        Player.goldenStar = 3;
        BattleSwitches.AutoSkill = true;
        Fall();
        Play(2);
        Tell(tip);
        var told = Tip.Told;
        Do("tap PopupLose/tip", "wait until scene HomeScene2", "greet", $"wait until {place}", "wait 1");
        if (tip == DefeatTip.Skill) Assert.Equal(told.ID, Scene.Single<SkillDetailUI>()!.curSkill!.skillID);
        if (told.Hero is { } shown) Assert.Equal(shown, HeroHomeTab.instance!.GetCurrentHero().curHero);
    }

    /// <summary>He has used another one, which is no reason to keep these.</summary>
    [Fact]
    public void WhoseBagIsFullOfMoonfallsIsToldSo()
    {
        Fight("2 5 1:8");
        SkillManager.GetInstance().Add(3, 51);
        SkillManager.GetInstance().Add(2, 1);
        Do("wait 3", "tap item2");
        Fall();
        Play(2);
        Tell(DefeatTip.UseItem);
        Do("expect lblTips Use what lies in your bag before the wall falls: Moonfall (51).");
    }

    /// <summary>Chests and Moonfalls are soon forgotten, so they wait until no skill wants the gems.</summary>
    [Theory]
    [InlineData(100, true)]
    [InlineData(5000, false)]
    public void GemsAreKeptForSkills(int gems, bool areKept)
    {
        Fight("5 5 1:60 2:60");
        Player.money = 1e6;
        Player.diamond = gems;
        BattleSwitches.AutoSkill = true;
        Fall();
        Play(2);
        var told = DefeatAdvice.All().ConvertAll(one => one.Tip);
        Assert.Contains(DefeatTip.Skill, told);
        Assert.Equal(areKept, !told.Contains(DefeatTip.Moonfall));
    }

    /// <summary>His coins could pay many levels, but he has the last one that his stars allow.</summary>
    [Fact]
    public void AStarCountsWithTheLevelsThatItOpens()
    {
        Fight("5 5 1:60 2:60");
        ZombieSaveGameManager.instance.AddHeroCard(10, 1);
        double alone = Star();
        Player.money = 1e6;
        Assert.True(Star() > alone * 1.5);

        static double Star() => new GrowthAdvice().All().Where(one => one.Tip == DefeatTip.Evolve).Max(one => one.Gain);
    }

    [Fact]
    public void WhoseHeroHasNoPetIsLedToThoseThatAreFree()
    {
        Fight("3 5 1:8 2:8 3:8");
        PetManager.GetInstance().AddNewPet(1, 1, 1);
        Fall();
        Play(2);
        Tell(DefeatTip.Pet);
        Do("tap PopupLose/tip", "wait until scene HomeScene2", "wait until PopupChangePet");
    }

    /// <summary>Gives the castle the level that a lesson brings.</summary>
    static void RaiseCastle()
    {
        var castle = CastleManager.GetInstance();
        castle.curCastleDBModel.level = 2;
        castle.UpdateCastle(castle.curCastleDBModel);
    }

    /// <summary>The castle's next levels would make a place for him, and the coins reach.</summary>
    [Fact]
    public void WhoHasAnAllyTooManyIsLedToTheCastle()
    {
        Fight("3 5 1:60 2:60 3:60 ally1:1"); // their coins buy them no more levels
        RaiseCastle();
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.AllyHero, 2, 1), CurrencySource.Other);
        Player.money = 1e5;
        Player.diamond = 100;
        Fall();
        Play(2);
        Tell(DefeatTip.Castle);
        Do("tap PopupLose/tip", "wait until scene HomeScene2", "greet", "wait 3");
        Assert.True(HeroHomeTab.instance!.castle.IsOn);
    }

    /// <summary>The castle is full, and nobody looks at those who have come since.</summary>
    [Fact]
    public void WhoLeavesABetterAllyAtHomeIsToldToSwap()
    {
        Fight("3 5 1:60 2:60 3:60 ally1:1");
        RaiseCastle();
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.AllyHero, 9, 1), CurrencySource.Other);
        Fall();
        Play(2);
        Tell(DefeatTip.SwapAlly);
        var better = Tip.Told.Hero!;
        Do("tap PopupLose/tip", "wait until scene HomeScene2", "greet", "wait 3");
        Assert.True(HeroHomeTab.instance!.castle.IsOn);
        Assert.True(LineUp.Place(1, better));
        Assert.DoesNotContain(new GrowthAdvice().All(), one => one is { Tip: DefeatTip.SwapAlly, Gain: > 0 });
    }

    /// <summary>Keys pile up unseen, and the day's hunts are over at midnight.</summary>
    [Theory]
    [InlineData(DefeatTip.Keys, "You have chest keys in your bag: 12. Time to open up!", "HomeScene2")]
    [InlineData(DefeatTip.Hunt, "Today's hunt is still open, and bosses pay well.", "BossScene")]
    public void WhoLeavesWhatTheDaysBroughtIsLedThere(DefeatTip tip, string text, string scene)
    {
        const int Feast = 11;
        ProgressCommand.Make("3 4");
        var keys = ZombieSaveGameManager.instance._treasureSaveData;
        foreach (int box in keys.treasureKey.Keys.ToList()) keys.SetTreasureKey(box, 0);
        keys.SetTreasureKey(Feast, 12);
        Lose(stage: "3 5 1:8 2:8 3:8");
        Tell(tip);
        Do($"expect lblTips {text}", "tap PopupLose/tip", $"wait until scene {scene}", "wait 3");
        if (tip == DefeatTip.Keys) Assert.Equal(Feast, Scene.Single<TreasurePackUI>()!._treasureModel!.id);
    }

    [Fact]
    public void WhoLosesAStageAgainIsToldTwoThingsAtOnce()
    {
        Lose(coins: 5000);
        Assert.False(Scene.Single<PopupLoseController>()!.secondTip.Node.IsOn);
        Do("tap btnReplay", "wait 3");
        Fall();
        Play(2);
        var second = Scene.Single<PopupLoseController>()!.secondTip;
        Assert.True(second.Node.IsOn);
        Assert.NotEqual(Tip.Told.Tip, second.Told.Tip);
    }

    /// <summary>The player is told one thing at a time, and not always the same.</summary>
    [Fact]
    public void TheNextDefeatTeachesSomethingElse()
    {
        var lessons = DefeatLessons.GetInstance();
        Advice[] useful = [new(DefeatTip.Tap, 0.1), new(DefeatTip.LevelUp, 0.11), new(DefeatTip.UseItem, 0.09)];
        Assert.Equal([DefeatTip.LevelUp, DefeatTip.Tap, DefeatTip.UseItem, DefeatTip.LevelUp],
            Enumerable.Range(0, 4).Select(_ => lessons.Tell(useful)[0].Tip));
    }

    [Fact]
    public void ADefeatTellsWhatAWinnerHasJustHeard()
    {
        var lessons = DefeatLessons.GetInstance();
        List<Advice> useful = [new(DefeatTip.Tap, 0.1), new(DefeatTip.UpgradeWeapon, 0.2)];
        Assert.Equal(DefeatTip.UpgradeWeapon, lessons.TellWinner(useful).Tip);
        Assert.True(lessons.WasToldLast(DefeatTip.UpgradeWeapon));
        Assert.Equal(DefeatTip.UpgradeWeapon, lessons.Tell(useful)[0].Tip);
        lessons.Tell([new(DefeatTip.Tap, 0.1)]);
        Assert.False(lessons.WasToldLast(DefeatTip.UpgradeWeapon)); // so the next victory may say it again
    }

    /// <summary>Whoever hoards is shown in the next try where to spend, unless he has found it at home.</summary>
    [Theory]
    [InlineData(0, DefeatTip.LevelUp)]
    [InlineData(3, DefeatTip.None)]
    public void WhoHasSpentAtHomeIsNotShownWhere(int levels, DefeatTip shown)
    {
        Lose(coins: 4000, stage: "2 5 1:20");
        Do("tap PopupLose/btnHome", "wait until scene HomeScene2", "wait 3", "tap tabHeroes", "wait 1");
        for (int i = 0; i < levels; i++) Do("tap btnUpgradeGold", "wait 0.2");
        Assert.Equal(shown, DefeatLessons.GetInstance().TakeAsked());
    }

    /// <summary>There is scrap for one weapon, what is spare goes to one, and cards, gems and a place are given once.</summary>
    [Theory]
    [InlineData(DefeatTip.BetterWeapon, DefeatTip.UpgradeWeapon)]
    [InlineData(DefeatTip.FusePet, DefeatTip.Pet)]
    [InlineData(DefeatTip.Evolve, DefeatTip.Successor)]
    [InlineData(DefeatTip.Swap, DefeatTip.Successor)]
    [InlineData(DefeatTip.Fuse, DefeatTip.BetterWeapon)]
    [InlineData(DefeatTip.Skill, DefeatTip.RaisePet)]
    [InlineData(DefeatTip.Research, DefeatTip.Perk)]
    [InlineData(DefeatTip.FreePlace, DefeatTip.Successor)]
    public void NoTwoTipsPromiseTheSame(DefeatTip best, DefeatTip next)
    {
        CharacterModel one = new() { charID = 1 }, other = new() { charID = 2 };
        Advice[] useful = [new(best, 0.4, one), new(next, 0.3, other), new(DefeatTip.LevelUp, 0.2, other)];
        Assert.Equal([best, DefeatTip.LevelUp], DefeatLessons.GetInstance().Tell(useful, most: 2).ConvertAll(advice => advice.Tip));
    }

    /// <summary>He would pay for levels of a coat that is then taken off.</summary>
    [Fact]
    public void WhatAHeroShallChangeIsNotUpgraded()
    {
        CharacterModel hero = new(), other = new();
        Assert.Equal(2, Told(other));
        Assert.Equal(1, Told(hero));

        int Told(CharacterModel second) => DefeatLessons.GetInstance()
            .Tell([new(DefeatTip.Gear, 0.4, hero), new(DefeatTip.UpgradeGear, 0.2, second)], most: 2).Count;
    }

    [Theory]
    [InlineData(100, 390, DefeatTip.RaiseAlly)]
    [InlineData(101, 0, DefeatTip.Tap)]
    [InlineData(0, 391, DefeatTip.Tap)]
    public void WhatIsToldIsPaidForTogether(double coins, double gems, DefeatTip second)
    {
        (Player.money, Player.diamond) = (1000, 400);
        Advice[] useful = [new(DefeatTip.CastleLevel, 0.9, Coins: 900, Gems: 10), new(DefeatTip.RaiseAlly, 0.3, Coins: coins, Gems: gems),
            new(DefeatTip.Tap, 0.1)];
        Assert.Equal([DefeatTip.CastleLevel, second], DefeatLessons.GetInstance().Tell(useful, most: 2).ConvertAll(advice => advice.Tip));
    }

    /// <summary>The level is the one that is reached when all else has been paid, or nothing is said of it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(15000)]
    [InlineData(20000)]
    public void LevelsArePromisedForTheCoinsThatAreLeft(double castle)
    {
        Lose();
        Player.money = 20000;
        var hero = CastleManager.GetInstance().Squad.First();
        Advice[] useful = [new(DefeatTip.LevelUp, 0.9, hero, Level: 99), new(DefeatTip.CastleLevel, 0.5, Coins: castle)];
        var told = DefeatLessons.GetInstance().Tell(useful, most: 2);
        Assert.Equal(castle == 0 ? DefeatTip.LevelUp : DefeatTip.CastleLevel, told[0].Tip); // what needs a part of the coins comes first
        Player.money -= castle;
        int reached = hero.level;
        for (double left = Player.money; (left -= HeroLevel.PriceOf(hero, reached).Amount) >= 0;) reached++;
        Assert.Equal(castle switch { 0 => [99], 20000 => [], _ => [reached] },
            told.Where(one => one.Tip == DefeatTip.LevelUp).Select(one => one.Level));
    }

    /// <summary>Coins bring him on from where the tokens leave him; if they don't, something else is told.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(0)]
    public void LevelsForCoinsComeAfterThoseForTokens(int affordable)
    {
        Lose();
        var hero = CastleManager.GetInstance().Squad.First();
        int byTokens = hero.level + 5;
        Player.money = Enumerable.Range(byTokens, affordable).Sum(level => HeroLevel.PriceOf(hero, level).Amount)
            + HeroLevel.PriceOf(hero, hero.level).Amount;
        Advice[] useful = [new(DefeatTip.LevelUp, 0.9, hero, Level: hero.level + 1), new(DefeatTip.Tokens, 0.5, hero, Level: byTokens),
            new(DefeatTip.Tap, 0.1)];
        Assert.Equal(affordable > 0 ? [(DefeatTip.Tokens, byTokens), (DefeatTip.LevelUp, byTokens + affordable)]
            : [(DefeatTip.Tokens, byTokens), (DefeatTip.Tap, 0)],
            DefeatLessons.GetInstance().Tell(useful, most: 2).ConvertAll(advice => (advice.Tip, advice.Level)));
    }

    [Theory]
    [InlineData(DefeatTip.Successor, 1, DefeatTip.Tap)]
    [InlineData(DefeatTip.Swap, 1, DefeatTip.Tap)]
    [InlineData(DefeatTip.Swap, 2, DefeatTip.Gear)]
    public void NothingIsToldOfWhoShallLeaveTheWall(DefeatTip change, int wearer, DefeatTip second)
    {
        const int Leaving = 1;
        Advice[] useful = [new(change, 0.9, new() { charID = 3 }, ID: Leaving), new(DefeatTip.Gear, 0.5, new() { charID = wearer }),
            new(DefeatTip.Tap, 0.1)];
        Assert.Equal([change, second], DefeatLessons.GetInstance().Tell(useful, most: 2).ConvertAll(advice => advice.Tip));
    }

    /// <summary>He has the most to gain from coins, gems and tokens, but somebody at home is better already.</summary>
    [Fact]
    public void NothingIsSpentOnAHeroWhoShallLeaveTheWall()
    {
        const int Barrel = 4;
        Fight("10 5 4:50:3 6:60:1 7:60:1 5:60:1");
        Player.money = 5e5;
        Player.diamond = 600;
        Player.goldenStar = 9;
        BattleSwitches.AutoSkill = true;
        Assert.Equal([DefeatTip.LevelUp, DefeatTip.Skill, DefeatTip.Tokens], SpentOnHim());
        GameItemManager.GetInstance().UnlockMainHero(12, 1);
        var better = Profile.GetMainHeroWithId(12)!;
        (better.evolutionLevel, better.level) = (3, 60);
        Assert.Empty(SpentOnHim());

        static List<DefeatTip> SpentOnHim() => [.. new GrowthAdvice().All().Where(one => one.Gain > 0.01 && one.Hero?.charID == Barrel)
            .Select(one => one.Tip).Where(tip => tip is DefeatTip.LevelUp or DefeatTip.Skill or DefeatTip.Tokens).Order()];
    }

    [Fact]
    public void WhatTakesAllCoinsIsToldOnceAndAfterTokens()
    {
        Advice[] useful = [new(DefeatTip.Successor, 0.4), new(DefeatTip.LevelUp, 0.3), new(DefeatTip.Tokens, 0.2)];
        Assert.Equal([DefeatTip.Tokens, DefeatTip.Successor],
            DefeatLessons.GetInstance().Tell(useful, most: 3).ConvertAll(advice => advice.Tip));
    }

    /// <summary>He has heard everything else less lately than that; but all the rest together would help him less.</summary>
    [Fact]
    public void WhoHoardsHearsOfItAgainBeforeTheSmallerTips()
    {
        Fight("2 5 1:8");
        TakeStarRewards();
        foreach (var tip in Enum.GetValues<DefeatTip>().Except([DefeatTip.Barriers, DefeatTip.UseItem, DefeatTip.Moonfall]))
            Hear(tip);
        foreach (var tip in (DefeatTip[])[DefeatTip.Tap, DefeatTip.UseSkills, DefeatTip.Quests, DefeatTip.OldStages])
            Hear(tip);
        Player.money = 1e6;
        Fall();
        Play(2);
        Do("expect lblTips Level up Bram Gatewright! Your coins are enough for level 60.");
    }

    /// <summary>The content check knows only the sample text; these are told with the names of heroes and things.</summary>
    [Fact]
    public void TipsFitInEveryLanguage()
    {
        var row = Copying.Double(Templates.Get("TipRow"));
        row.SetParent(Scene.Add(Canvas.Make("canvas")), keepWorldPlace: false);
        var label = row.GetAllBelow<Label>(inactive: true).Single();
        var heroes = Game.GetListMainCharacter().listCharacters.Where(hero => !hero.isOldMaster).Select(hero => hero.name).ToList();
        var items = new[] { "GameItemsWeapon", "GameItemsArmor", "GameItemsArtifact" }
            .SelectMany(file => Definitions.Get<ListItemModel>(file).listItemModel).Select(item => item.name).ToList();
        var skills = Game.GetListMainCharacter().listCharacters.SelectMany(one => one.skillList).Select(skill => skill.name).ToList();
        var perks = Perks.All.ConvertAll(perk => perk.name);
        var bag = Definitions.Get<ItemSupportAssetData>().listItemSkill.ConvertAll(item => item.name);
        List<DefeatTip> withoutHero = [DefeatTip.Perk, DefeatTip.UseItem, DefeatTip.Moonfall, DefeatTip.CastleLevel, DefeatTip.Keys];
        var faults = new HashSet<string>();
        foreach (var language in TextFiles.Folders.DistinctBy(folder => folder.Value).Select(folder => folder.Key))
        {
            Texts.Language = language;
            var hero = new CharacterModel { name = Longest(heroes), evolutionList = [new()] };
            foreach (var tip in Enum.GetValues<DefeatTip>().Where(tip => tip != DefeatTip.None))
            {
                string thing = tip switch
                {
                    DefeatTip.BetterWeapon or DefeatTip.Gear or DefeatTip.UpgradeGear => Longest(items),
                    DefeatTip.Skill => Longest(skills),
                    DefeatTip.Perk => Longest(perks),
                    DefeatTip.UseItem => Longest(bag),
                    DefeatTip.Successor or DefeatTip.Swap => Longest(heroes),
                    _ => ""
                };
                label.Text = new Advice(tip, 1, withoutHero.Contains(tip) ? null : hero, thing, Level: 120).Text;
                World.Now.EndFrame();
                faults.UnionWith(TextFit.Find(row).Select(fault => $"{language}: \"{label.Text}\" {fault.What}"));
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        static string Longest(List<string> terms) => terms.MaxBy(term => Texts.Get(term).Length)!;
    }

    [Fact]
    public void TheStageCanBeTriedAgain()
    {
        Fight("1 5");
        var battle = Battle;
        Fall();
        Play(0.5);
        Scene.Single<PopupLoseController>()!.ReplayAction();
        Until(() => GamePlayController.instance is { gameStatus: GameStatus.Play } now && now != battle, 5);
        Assert.Null(Scene.Single<PopupLoseController>());
    }
}
