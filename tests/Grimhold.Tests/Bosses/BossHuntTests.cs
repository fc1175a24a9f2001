/*
 * Plays boss hunts from the lair to the payment and checks what is spawned, paid, counted and
 * saved. Tests change the first boss's model or the player's counters, then start the battle
 * through Begin or Win, or open the lair with EnterLair. Models have to be changed before the
 * scene that reads them is loaded. Restart and AfterRestart start the game again, so that what is
 * compared afterwards comes from the save and not from memory.
 */
namespace Grimhold.Tests;

public class BossHuntTests : BattleTest
{
    static BossHunterManager Hunt => BossHunterManager.GetInstance();
    /// <summary>
    /// Levels count from 1 and the boss's tiers from 0, so level 9 is King.listBossModel[8].
    /// </summary>
    static BossHunterModel King => Hunt.listBossModel[0];
    /// <summary>
    /// Null until the battle scene has made its manager, so use it after Begin, or test Instance
    /// itself while waiting.
    /// </summary>
    static new EndlessWaveManager Waves => EndlessWaveManager.Instance!;
    /// <summary>
    /// FindAll makes a new list at each call. A result kept in a variable is thus a snapshot, and
    /// Except against it gives those who came later.
    /// </summary>
    static List<Enemy> Followers => Waves.listEnemy.FindAll(enemy => enemy != Waves.enemyBoss);

    /// <summary>
    /// xUnit makes a new instance for each test case, so each starts from this progress.
    /// </summary>
    public BossHuntTests() => ProgressCommand.Make("7 5");

    static void EnterLair() => Do("scene BossScene", "wait 0.1");

    /// <summary>Begins a hunt in which nobody shoots and the wall holds, and plays until the first wave is out.</summary>
    void Begin(int level = 1)
    {
        // Set before the scene is loaded, because the hunt takes its level from the model.
        King.curLevel = level;
        Do("scene BossHunterScene", "wait until PopupBossInfo", "wait 0.3", "tap btnFight", "ceasefire");
        // Without this the wall could fall while a test waits, since the ceasefire lets the
        // enemies live.
        Castle._imortalMode = true;
        // The pattern is also false while Instance is null, so this waits through the loading as
        // well.
        Until(() => EndlessWaveManager.Instance is { numbWave: 1 });
    }

    void AwaitBoss() => Until(() => Waves.enemyBoss != null, 20);

    void Win(int level = 1)
    {
        // Returns as soon as the status is Win, which is before the popup can be relied on.
        // Callers that need its buttons wait for them.
        Begin(level);
        AwaitBoss();
        Slay(Waves.enemyBoss!);
        Until(() => Battle.gameStatus == GameStatus.Win);
    }

    /// <summary>
    /// Leaves the common prize as the sole possible one, in each tier of the boss: 100 makes it
    /// certain, 0 means that a win brings no prize.
    /// </summary>
    static void PrizeRates(float common) => King.listBossModel.ForEach(tier =>
    {
        tier.commonPrizeRate = common;
        tier.rarePrizeRate = tier.epicPrizeRate = tier.legendDaryPrizeRate = 0;
    });

    [Fact]
    public void TheBossComesWithTheSecondWaveAndHasLearntFromEachDefeat()
    {
        // Three wins at level 9 add 10 % each, hence the factor 1.3 below.
        Hunt.GetBossHunterDBModel(King.bossID, 9).win = 3;
        // Equal bounds leave nothing to chance, so the wave's health can be foretold.
        King.listBossModel[8].minWaveBlood = King.listBossModel[8].maxWaveBlood = 10_000;
        // Level 12 is beyond the last tier and has to be brought down to 9.
        Begin(level: 12);
        var tier = King.listBossModel[8];
        Assert.Equal((9, 5), (King.curLevel, King.skillList.Count));
        // 10,000 of the tier times 1.3 for the three defeats, summed over the whole first wave.
        Assert.Equal(13_000, Followers.Sum(enemy => enemy.startBlood), 1.0);
        AwaitBoss();
        var boss = Waves.enemyBoss!.curEnemy;
        // His health stays that of the tier; the defeats raise his damage and armour.
        Assert.Equal((2, tier.blood), (Waves.numbWave, Waves.enemyBoss.startBlood));
        Assert.Equal(tier.damage * 1.3, boss.damage, 0.01);
        Assert.Equal(tier.armor * 1.3, boss.armor, 0.01);
    }

    [Fact]
    public void HeIsPresentedWithHisSkillsWhileAFullSquadStillTakesItsPlaces()
    {
        // Replaces the constructor's progress with one that also has a squad.
        ProgressCommand.Make("7 5 1 2 4 5");
        King.curLevel = 9;
        Do("scene BossHunterScene", "wait until PopupBossInfo");
        // The castle must still be loading while the popup is open, since the squad takes its
        // places behind it.
        Assert.False(Castle.isFinishLoad);
        // Cells without a skill are switched off and must not be counted.
        var presented = Widget("PopupBossInfo").Get<BossInGameUI>()!.listSkill.FindAll(cell => cell.Node.IsOn)
            .ConvertAll(cell => cell.lblName!.Text);
        Do("wait 0.3", "tap btnFight");
        Until(() => EndlessWaveManager.Instance is { numbWave: 1 });
        Assert.Equal(5, presented.Count);
        Assert.Equal(King.skillList.Select(skill => Texts.Get(skill.name)), presented);
    }

    [Fact]
    public void TheFifthWaveAfterHimIsAngry()
    {
        King.Tier.minWaveBlood = King.Tier.maxWaveBlood = 10_000;
        Begin();
        AwaitBoss();
        // He came with wave 2, and no game time passes in this loop, so these four calls are the
        // first four waves after him.
        for (int i = 0; i < 4; i++) Waves.SpawmNewWave();
        Assert.False(Waves.bossAngry);
        // Taken before the fifth wave, so that Except below leaves just the angry ones.
        var calm = Followers;
        Waves.SpawmNewWave();
        var angry = Followers.Except(calm).ToList();
        // The slowest of the angry wave is compared with the fastest of the calm ones: 16 against
        // 8, so anger doubles the speed.
        Assert.Equal((8f, 16f), (calm.Max(enemy => enemy.curEnemy.speed), angry.Min(enemy => enemy.curEnemy.speed)));
        // The tier's 10,000 comes out 15 % higher for this wave.
        Assert.Equal(11_500, angry.Sum(enemy => enemy.startBlood), 1.0);
        // Damage must grow twice as much as health does over the unscaled values: an enemy with 3
        // times its trueBlood has to hit with 6 times its trueDamage.
        Assert.All(angry, enemy =>
            Assert.Equal(2 * enemy.startBlood / enemy.curEnemy.trueBlood, enemy.curEnemy.damage / enemy.curEnemy.trueDamage, 0.001));
        // The fire burns for at most 20 seconds; the extra tenth keeps the check off the boundary.
        Do("expect AngryFire", "wait 20.1", "expect not AngryFire");
    }

    [Fact]
    public void HisSkillsHelpHisFollowersAndNotHimself()
    {
        King.Tier.minWaveBlood = King.Tier.maxWaveBlood = 10_000;
        // He draws no skills of his own, so those used below by hand are the only ones at work.
        King.Tier.numbSkill = 0;
        Begin();
        AwaitBoss();
        var (boss, one) = (Waves.enemyBoss!, Followers[0]);
        // Both are brought to half their health, so that healing would show on either.
        foreach (var enemy in (Enemy[])[boss, one]) enemy.OnHitDamage(enemy.startBlood / 2, 0, 0);
        double damage = one.curEnemy.damage;
        // Between them the first three skills heal, double the damage and give a shield.
        foreach (var skill in Hunt.skillList.Take(3)) Waves.UseSkill(skill);
        // The follower goes from 0.5 to 0.75 of his health, hits twice as hard and has a shield of
        // 0.4, while the boss stays at 0.5 with no shield.
        Assert.Equal((0.5, 0.75, 2 * damage, 0f, 0.4f),
            (boss.blood / boss.startBlood, Math.Round(one.blood / one.startBlood, 3), one.curEnemy.damage, boss.shield, one.shield));
        Do("expect lblBossSkillEffect Armour +40%");

        var before = Followers;
        foreach (var skill in Hunt.skillList[3..5]) Waves.UseSkill(skill);
        // Just over 8 seconds, after which the shield must have run out.
        Play(8.1);
        Assert.Equal(0, one.shield);

        // They hatch where there is room, and nobody does into a crowd. New waves come meanwhile.
        Assert.InRange(Followers.Except(before).Count(), 1, 16);
        // Each newcomer is noted by his health and killed at once, which makes room for the next
        // to hatch. The dead have to leave the list within the second, or they would be counted
        // twice.
        List<int> hatched = [];
        for (int second = 0; second < 60; second++)
        {
            foreach (var enemy in Followers.Except(before).ToList())
            {
                hatched.Add((int)enemy.startBlood);
                enemy.OnHitDamage(double.MaxValue, 0, 0);
            }
            Play(1);
        }
        // Ordinary waves add to the list too, so the hatched are told apart by their health: 20
        // with 1000 and 5 with 6000.
        Assert.Equal((20, 5), (hatched.Count(blood => blood == 1000), hatched.Count(blood => blood == 6000)));
    }

    /// <summary>The Beadle's bell gives back 40 %, which in a hunt is a minute of shooting.</summary>
    [Fact]
    public void NobodyInHisCrowdMendsHim()
    {
        Begin();
        AwaitBoss();
        var boss = Waves.enemyBoss!;
        // The others are placed beside him, so his position is taken once he is on the scene.
        Until(() => boss._isShowOnScene);
        var at = boss.Node.WorldPosition;
        Do($"enemy 10 {at.X + 1} {at.Y}", $"enemy 1 {at.X + 1} {at.Y + 1.5f}");
        // Enemy 1 was added last, which makes it the end of the list.
        var other = Waves.listEnemy[^1];
        foreach (var enemy in (Enemy[])[boss, other]) enemy.OnHitDamage(enemy.startBlood / 2, 0, 0);
        // The neighbour's healing proves that the bell has rung. Without this wait the boss's
        // unchanged health would prove nothing.
        Until(() => other.blood > other.startBlood / 2, 20);
        Assert.Equal(boss.startBlood / 2, boss.blood);
    }

    [Fact]
    public void NoFollowerTakesHisHealthBar()
    {
        Begin();
        AwaitBoss();
        // He must have his bar before the rival comes, or the test would say nothing about its
        // being taken away.
        Until(() => Waves.enemyBoss!._bloodUIControl is not null);
        Do("enemy 15 0 3", "wait 0.5");
        // Enemy 15 counts as a boss itself and is on the scene, so nothing but the hunt's own boss
        // keeps it from a bar.
        Assert.True(Waves.listEnemy[^1] is { IsBoss: true, _isShowOnScene: true, _bloodUIControl: null });
        Assert.NotNull(Waves.enemyBoss!._bloodUIControl);
    }

    [Fact]
    public void WhatAnotherEnemyHasMadeJoinsTheFight()
    {
        Begin();
        // Takes an enemy straight from the pool, which doesn't yet put it in the list of those who
        // fight.
        Enemy Made() => Waves.enemyPool.Take(EnemyDataByID.GetGameObjectByID(1), new(0, 2)).Get<Enemy>()!;
        var added = Made();
        var started = Made();
        var orphan = Made();
        Waves.AddEnemy(added, parentID: 6, hp: 77);
        // With -1 there is no parent to copy from, and the enemy must not join.
        Waves.AddEnemy(orphan, parentID: -1, hp: 77);
        orphan.Node.Destroy();
        // A copy, so that this enemy's fight doesn't write into the shared definition.
        var own = new EnemyModel();
        own.CopyByOther(Game.GetEnemyEndlessWithID(1)!);
        started.SetEnemy(own);
        Waves.SpawnNewEnemy(started);
        // The list has to end with these two in the order in which they joined, without the
        // orphan.
        Assert.Equal([added, started], Waves.listEnemy[^2..]);
        Assert.Equal((6, EnemyType.Archer, 77, true), (added.curEnemy.charID, added.curEnemy.enemyType, added.blood, added._collider.IsOn));
        // He has the values of enemy 6 but a model of his own; on a shared one his 77 health would
        // become that of others.
        Assert.NotSame(Game.GetEnemyEndlessWithID(6), added.curEnemy);
        Slay(added);
        Slay(started);
        // Both ways of joining must lead to a counted kill.
        Assert.Equal(2, Waves.numbEnemyKill);
    }

    [Fact]
    public void HeUsesHisDrawnSkillsInTurn()
    {
        Begin();
        AwaitBoss();
        Assert.Equal(2, King.skillList.Count);
        // Each turn takes some 20 seconds: no banner may show after 16.5, then it comes with the
        // next skill's name, and 3.2 seconds later the next turn begins.
        foreach (var skill in King.skillList)
            Do("wait 16.5", "expect not huntHud/banner", "wait until huntHud/banner", $"expect huntHud/lblName {Texts.Get(skill.name)}",
                "wait 3.2");
    }

    /// <summary>
    /// Stage 3 was the highest reached: winning it opens 4, winning 2 leaves 3. VIP 2 gets half as
    /// many coins again, rounded down: 100,001 * 1.5 = 150,001.5 becomes 150,001.
    /// </summary>
    [Theory]
    [InlineData(3, 1, 4, 100_001)]
    [InlineData(2, 2, 3, 150_001)]
    public void AWinIsPaidAndCountedAtOnce(int level, int vip, int highest, long coins)
    {
        Hunt.GetBossDetailWithID(King.bossID).star = 3;
        // Saved by hand, because the restart below reads the star back from the save.
        Db.Save(Hunt.GetBossDetailWithID(King.bossID));
        var tier = King.listBossModel[level - 1];
        tier.coinRefund = 100_001;
        tier.gemRefund = 7;
        Player.vipLevel = vip;
        var (money, gems) = (Player.money, Player.diamond);
        Win(level);
        // Comes straight after the win, before any button of the popup is tapped, so reward and
        // record must already be saved.
        Restart();
        var record = Hunt.GetBossHunterDBModel(King.bossID, level);
        // The gems are 7 more in both cases; the VIP bonus is for coins.
        Assert.Equal((money + coins, gems + 7, highest), (Player.money, Player.diamond, Hunt.GetBossDetailWithID(King.bossID).star));
        Assert.Equal((1, 0, 1, 1), (record.win, record.lose, record.numbPlay, Save._gameStatsDBModel!.bossKill));
    }

    /// <summary>
    /// Who beats a boss a whole city early once got 47 battles' coins for it, and the last zones' players a tenth of one battle's.
    /// </summary>
    [Theory]
    [InlineData(1, long.MaxValue, 5)]
    [InlineData(2, 1, 0.12)]
    public void WhatAWinPaysFollowsTheBattlesOfThePlayersStage(int level, long refund, double battles)
    {
        // No prize is drawn, so the money changes by the win's coins alone.
        PrizeRates(0);
        Hunt.GetBossDetailWithID(King.bossID).star = level;
        King.curLevel = level;
        King.Tier.coinRefund = refund;
        // However large the refund, a win pays at most 5 battles' coins, and however small, at
        // least 0.12 of one.
        double money = Player.money, coins = Math.Floor(battles * BattlePay.Coins);
        EnterLair();
        // The lair has to promise the same amount that the win then pays.
        Do($"expect coins/lblAmount {OstrelHelper.FormatGameMoney(coins)}");
        Win(level);
        Assert.Equal(money + coins, Player.money);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThePrizeIsPaidOnceAlsoIfTheGameIsKilledBeforeItIsOpened(bool isKilled)
    {
        PrizeRates(100);
        foreach (var prize in Definitions.Get<ListPrizeDetailModel>().listPrizeModel)
        {
            // Each prize becomes two raid tickets, so it doesn't matter which one is drawn.
            prize.prizeType = EventPrizeType.raidTicket;
            prize.fixValue = 2;
        }
        int tickets = Player.raidTicket;
        Win();
        if (isKilled)
        {
            // The restart loads the definitions anew, so the prizes have to be changed again.
            Restart();
            foreach (var prize in Definitions.Get<ListPrizeDetailModel>().listPrizeModel)
            {
                prize.prizeType = EventPrizeType.raidTicket;
                prize.fixValue = 2;
            }
        }
        else Do("wait until btnClaim", "expect not PopupWinBossHunter/btnHome", "tap btnClaim", "wait 1", "key back", "wait 0.5",
            "tap prizeItems", "expect PopupWinBossHunter/btnHome");
        // Once the lair is open, both ways must have come to exactly two tickets: none lost by the
        // kill, none paid again after the claim.
        EnterLair();
        Assert.Equal(tickets + 2, AfterRestart(() => Player.raidTicket));
    }

    [Fact]
    public void AnAdDoublesTheCoinsOnce()
    {
        PrizeRates(0);
        MaxMediationHelper.PaysAtOnce = true;
        double money = Player.money;
        Win();
        // The button goes away once used, so the coins can't be doubled a second time.
        Do("wait until PopupWinBossHunter/btnHome", "expect not prizeItems", "tap btnX2Coins", "wait 1", "expect not btnX2Coins");
        Assert.Equal(money + 2 * HuntSpoils.CoinsOf(King.listBossModel[0]), AfterRestart(() => Player.money));
    }

    [Fact]
    public void AKillDuringTheLastBlowsSlowMotionTakesNoWin()
    {
        double money = Player.money;
        Begin(level: 1);
        AwaitBoss();
        // The boss is dead here but the popup isn't out yet, which is the moment at which the game
        // is killed.
        Do("hurt 500", "wait 0.2", "expect not PopupWinBossHunter");
        int bosses = Save._gameStatsDBModel!.todayBossKill;
        // Keeps the comparison after the restart from passing as 0 against 0.
        Assert.True(bosses > 0);
        // The first start must show the win as paid, and the second must not pay it again.
        for (int start = 0; start < 2; start++)
        {
            Restart();
            Assert.Equal(bosses, Save._gameStatsDBModel!.todayBossKill);
            Assert.Equal((money + HuntSpoils.CoinsOf(King.listBossModel[0]), 1, 2),
                (Player.money, Hunt.GetBossHunterDBModel(King.bossID, 1).win, Hunt.GetBossDetailWithID(King.bossID).star));
        }
    }

    [Fact]
    public void AWallThatFallsInTheLastBlowsSlowMotionLoses()
    {
        Begin();
        AwaitBoss();
        Slay(Waves.enemyBoss!);
        // Begin made the wall immortal, so this has to be undone before the blow.
        Castle._imortalMode = false;
        Castle.EnemyAttack(1e12, 0, null);
        Do("wait 2", "expect PopupLoseBossHunter", "expect not PopupWinBossHunter");
        // The boss died first, yet the hunt is one defeat and no win.
        Assert.Equal((0, 1), AfterRestart(() => (Hunt.RecordOf(King).win, Hunt.RecordOf(King).lose)));
    }

    /// <summary>
    /// After three hunts VIP 1 has to pay, while VIP 2 still plays freely. An ad adds one hunt to
    /// both counts; with both ads used, 100 gems start the count again at 1 and give the ads back.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 1, null, 3, 0, 0)]
    [InlineData(3, 0, 2, null, 4, 0, 0)]
    [InlineData(3, 1, 1, "btnAds", 4, 2, 0)]
    [InlineData(5, 2, 1, "btnReset", 1, 0, 100)]
    public void AHuntCountsOnceAndBeyondTheLimitHasItsPrice(int hunts, int ads, int vip, string? button, int huntsThen,
        int adsThen, int paid)
    {
        Player.bossHunterDaily = hunts;
        Player.numbAdsBossHunter = ads;
        Player.vipLevel = vip;
        Player.diamond = 100;
        MaxMediationHelper.PaysAtOnce = true;
        EnterLair();
        Do("tap btnPlay");
        // A second call on top of the tap, as from a double tap; the hunt must still count once.
        if (button is null) BossSceneControl.instance!.PlayHunterBossAction();
        else
        {
            Do("wait 0.5");
            // Two ads a day are the limit, after which the button is dead.
            Assert.Equal(ads < 2, Widget("btnAds").Get<Button>()!.IsInteractable);
            Do($"tap {button}");
            if (paid > 0) Do("wait 0.4", "tap btnYes");
        }
        Do("wait until scene BossHunterScene");
        Assert.Equal((huntsThen, adsThen, 100 - paid),
            AfterRestart(() => (Player.bossHunterDaily, Player.numbAdsBossHunter, Player.diamond)));
    }

    /// <summary>
    /// In the first case the question about the gems is already open when the day changes, in the
    /// second just the choice is. "wait 0" merely fills the place of a step.
    /// </summary>
    [Theory, InlineData("tap btnReset", "tap btnYes"), InlineData("wait 0", "tap btnAds")]
    public void WhatANewDayBringsBackIsNotSold(string before, string after)
    {
        Player.bossHunterDaily = 5;
        Player.vipLevel = 1;
        Player.diamond = 100;
        EnterLair();
        Do("tap btnPlay", "wait 0.5", before, "wait 0.4");
        Clock.Set(Clock.Now.AddDays(1));
        Do("wait 2", after, "wait until scene BossHunterScene");
        // The new day's first hunt is free: one hunt counted, no ad used, all 100 gems left.
        Assert.Equal((1, 0, 100), AfterRestart(() => (Player.bossHunterDaily, Player.numbAdsBossHunter, Player.diamond)));
    }

    [Fact]
    public void OnlyWhatHasBeenReachedCanBePlayedAndTheLairRemembersTheLastBoss()
    {
        // The fifth boss, whose icon5 is tapped below, is locked.
        Hunt.listBossModel[4].unlock = false;
        EnterLair();
        var play = Widget("btnPlay").Get<Button>()!;
        // Eight taps lead from level 1 to 9, the last one. It can be looked at but not played, and
        // there is no next.
        for (int i = 1; i < 9; i++) Do("tap btnNextStar");
        Assert.Equal((9, false, false), (King.curLevel, play.IsInteractable, Widget("btnNextStar").Get<Button>()!.IsInteractable));
        // The third icon is tapped last before the hunt, so this boss has to be shown after the
        // restart.
        Do("tap icon5", "wait 1.1", "expect lblRequest Coming soon...", "tap icon2", "tap icon3", "wait 1.1", "tap btnPlay",
            "wait until scene BossHunterScene");
        Restart();
        EnterLair();
        Do("expect lblName Mother Mire");
    }

    /// <summary>
    /// Level 2 is the highest reached. Above it the boss boasts, below it the heroes do; at it they
    /// are even until two defeats make the heroes meek.
    /// </summary>
    [Theory]
    [InlineData(3, 0, "boss_taunt_strong", "hero_taunt_weak")]
    [InlineData(2, 1, "boss_taunt_normal", "hero_taunt_normal")]
    [InlineData(2, 2, "boss_taunt_normal", "hero_taunt_weak")]
    [InlineData(1, 0, "boss_taunt_weak", "hero_taunt_strong")]
    public void TheyTauntEachOtherByWhoHasTheUpperHand(int level, int losses, string boss, string heroes)
    {
        Hunt.GetBossDetailWithID(King.bossID).star = 2;
        Hunt.GetBossHunterDBModel(King.bossID, level).lose = losses;
        EnterLair();
        // The lair opens at the highest level reached, 2, so one tap is enough for 3 or 1.
        if (level != 2) Do(level > 2 ? "tap btnNextStar" : "tap btnPrevStar");
        Do("wait 4.5", "expect not bossChatObj", "wait 4");
        // Only the start is compared, as the term goes on after it.
        Assert.StartsWith(boss, Widget("bossChatObj").Get<TauntBubble>()!.lblChat.Term);
        Assert.StartsWith(heroes, Widget("heroChatObj").Get<TauntBubble>()!.lblChat.Term);
    }
}
