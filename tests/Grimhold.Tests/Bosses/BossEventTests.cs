/*
 * Checks the boss event: the fight with its growing bosses, the damage sent to the server, the
 * rounds, the tickets and the exchange of points for prizes. AtTheTab brings the game to the
 * event's tab and Begin leads on into a fight in which bosses are felled by hand. The stores keep
 * the total damage and the total last sent side by side; where they differ, something still waits
 * to be sent. Intercept lets a test listen to the requests or answer them in place of the game's
 * own server.
 */
using static Grimhold.BossEventServerAssetData;
using static Grimhold.BossPointDBAssetData;
using static Grimhold.BossTicketDBAssetData;

namespace Grimhold.Tests;

public class BossEventTests : BattleTest
{
    static BossEventServerControl Server => BossEventServerControl.GetInstance();
    /// <summary>
    /// Hides the member of the base class, so Waves means the boss fight throughout this class.
    /// </summary>
    static new BossWaveManager Waves => BossWaveManager.Instance!;
    static BossTierModel Tier => BossEventFight.Tiers[0];

    static void OpenTab() => Do("wait 0.3", "tap btnBossEvent", "wait 0.5");

    static void AtTheTab()
    {
        Do("progress 7 5");
        OpenTab();
    }

    /// <summary>Begins a fight in which nobody shoots, and the bosses' blows do not hurt.</summary>
    static void Begin()
    {
        // Has to happen before the fight begins, since the tier is what the bosses get their blows
        // from.
        Tier.bossDamage = 0;
        Do("tap btnGoObj", "wait 0.5", "tap PopupSelectBoss/btnPlay");
        // Presses play a second time right after the tap. It must not start or cost a second
        // fight: the tests that count tickets afterwards find 9.
        Scene.Single<PopupSelectBossUI>()!.PlayBossAction();
        Do("wait until EventBoss5", "ceasefire");
    }

    Enemy NextBoss()
    {
        // Waits for a list of exactly one enemy who is not dying, so a boss that has just been
        // felled is not taken for the next one.
        Until(() => Waves.listEnemy is [{ enemyStatus: not Enemy.EnemyStatus.Die }]);
        return Waves.listEnemy[0];
    }

    /// <summary>Stands between the game and its own server; who answers none lets that one speak.</summary>
    static void Intercept(Func<string, IReadOnlyList<FormField>, HttpAnswer?> answer)
    {
        // The handler is fetched before it is replaced; read inside the lambda, it would be the
        // lambda itself and call itself without end.
        var own = Http.LocalServer!;
        Http.LocalServer = (path, fields) => answer(path, fields) ?? own(path, fields);
    }

    [Fact]
    public void BossesGrowUntilTheClockEndsTheFightAndAllOfItCounts()
    {
        AtTheTab();
        // A better result from before, so that the damage of this fight falls short and the
        // difference shown begins with a minus.
        BossDamageDBAssetData.SetBossDamage(1e12, 1);
        Begin();
        double damage = 0;
        List<int> ids = [];
        for (int n = 1; n <= 10; n++)
        {
            var boss = NextBoss();
            // The first boss already carries the factor once, and the tenth has ten times the
            // blood on top. The ids run through six bosses and start over with the seventh.
            Assert.Equal(Tier.baseBlood * Math.Pow(Tier.bloodFactor, n) * (n == 10 ? 10 : 1), boss.startBlood, 0.01);
            damage += boss.startBlood;
            ids.Add(boss.curEnemy.charID);
            Slay(boss);
        }
        Assert.Equal([5, 10, 15, 20, 30, 35, 5, 10, 15, 20], ids);
        var last = NextBoss();
        // The eleventh boss survives with 39% of his blood. His part still counts, which makes
        // 10.61 bosses in the points below, beside the 500 for the standing.
        last.OnHitDamage(last.startBlood * 0.61, 0, 0);
        damage += last.startBlood * 0.61;
        Until(() => Battle.gameStatus == GameStatus.GameOver, 150);
        Assert.Equal(0, Waves.curPlayTime);
        // This blow lands after the end; damage and points must stay as they were, which the
        // checks after the restart prove.
        Slay(last); // a shot that was still on its way
        Play(1);
        Do("expect standing/lblValue +500");
        Assert.StartsWith("-", Widget("difference/lblValue").Get<Label>()!.Text);
        var board = Server.bossEventServerModel!;
        var own = board.topList.Single(row => row.rank == board.rank && !row.userName.EndsWith("[bot]"));
        // The stored total keeps its fraction while the board has whole numbers, hence the
        // rounding and the tolerance.
        Assert.Equal(Math.Floor(damage), own.damage, 1.0);
        Restart();
        Assert.Equal((9, Math.Floor(10.61 * Tier.bossPoint) + 500), (GetBossTicket(), GetBossPoint()));
        Assert.All([GetBossEventTotalDMG(), GetBossEventLastSendTotalDMG(), BossDamageDBAssetData.GetBossDamage(1)],
            stored => Assert.Equal(damage, stored, 0.01));
    }

    /// <summary>The save keeps the board, also for a player who chooses another language.</summary>
    [Fact]
    public void RivalsBearTheirMarkInThePlayersLanguage()
    {
        AtTheTab();
        Do("language Vietnamese", "scene HomeScene2");
        Assert.Empty(SaveAudit.Differences());
        OpenTab();
        Do("tap tabRanking");
        Assert.Contains(Scene.All<TopCellUI>(), row => row.lblUserName.Text.EndsWith(" [máy]"));
    }

    [Fact]
    public void TheLastHerosFallEndsItAndAFallenBossBringsNoBonus()
    {
        AtTheTab();
        Begin();
        Slay(NextBoss());
        // Fells all heroes at once. The next boss must not appear, and the points are those of the
        // one fallen boss, with nothing added.
        Castle.AttackAllHero(1e12, 0, null);
        Castle.CheckEndBossEvent();
        Do("wait 3", "expect not EventBoss10", "tap PopupEndBossEvent/btnHome", "wait until PopupBoss");
        Assert.Equal((Tier.bossPoint, GamePlayType.Campain), (GetBossPoint(), Game.gamePlayType));
    }

    [Fact]
    public void DoubleSpeedCostsItsSecondsThoughNoWaveComes()
    {
        AtTheTab();
        Begin();
        var bank = X2SpeedDBAccess.instance!;
        int before = bank.numbTimeCounter;
        bank.X2Action();
        // Three units are used up before the fight ends; after the restart the saved bank must
        // show them spent.
        Until(() => bank.numbTimeCounter == before - 3);
        Waves.OnGameOver();
        Frame();
        Assert.Equal(before - 3, AfterRestart(() => TimeBank.Read(GameConstant.X2SPEED_SAVE_KEY)));
    }

    [Fact]
    public void AKilledGameKeepsWhatHasFallenAndSendsItFromHome()
    {
        AtTheTab();
        SetBossEventDamage(1000);
        Begin();
        // The new damage is added to the 1000 that the round held before, and the total is what
        // the server gets.
        double total = 1000 + NextBoss().startBlood;
        Slay(NextBoss());
        // A single frame is all the game gets before it is killed, so the fallen boss must be
        // saved by then. Sending waits until the home scene.
        Frame();
        Restart();
        Do("scene HomeScene2", "wait 3");
        Assert.Equal((9, Tier.bossPoint, total, total),
            (GetBossTicket(), GetBossPoint(), GetBossEventTotalDMG(), GetBossEventLastSendTotalDMG()));
    }

    /// <summary>
    /// Three kinds of failure: an error status, a body that is no JSON, and JSON that holds nothing
    /// but a status.
    /// </summary>
    [Theory]
    [InlineData(503, "")]
    [InlineData(200, "<html>")]
    [InlineData(200, """{"status":1}""")]
    public void WithoutAServerTheStoredRoundHoldsTheTabSaysSoAndDamageWaits(int status, string body)
    {
        AtTheTab();
        SetBossEventDamage(1234.9);
        Restart();
        // The lambda below captures this variable, so setting it to false later brings the server
        // back without a new handler.
        bool isDown = true;
        string? sent = null;
        Intercept((path, fields) =>
        {
            if (!isDown && path.Contains("BossEventUp")) sent = fields.Single(field => field.Name == "damage").Value;
            return isDown && path.Contains("BossEvent") ? new(status, body) : null;
        });
        Do("scene HomeScene2");
        OpenTab();
        Do("expect offlineObj", "expect btnGoObj");
        Assert.Equal(0, GetBossEventLastSendTotalDMG());
        isDown = false;
        Do("scene HomeScene2");
        OpenTab();
        Do("expect not offlineObj");
        // The server gets the whole part, but the full 1234.9 is noted as sent; otherwise the rest
        // of 0.9 would keep waiting.
        Assert.Equal(("1234", 1234.9), (sent, GetBossEventLastSendTotalDMG()));
    }

    [Fact]
    public void DamageDealtWhileATotalIsOnItsWayIsSentAfterIt()
    {
        AtTheTab();
        List<string> sent = [];
        Intercept((path, fields) =>
        {
            if (path.Contains("BossEventUp")) sent.Add(fields.Single(field => field.Name == "damage").Value);
            return null;
        });
        SetBossEventDamage(100);
        Server.SendBossDMGToServer();
        // Raised while the first request is still under way. What follows is the new total of 250,
        // not the 150 that were added.
        SetBossEventDamage(250);
        Play(1);
        Assert.Equal(["100", "250"], sent);
    }

    [Fact]
    public void WhoLinksAnAccountTakesHisDamageAlong()
    {
        AtTheTab();
        SetBossEventDamage(1e9);
        Server.SendBossDMGToServer();
        // Linking must come after the server knows the damage, or there would be nothing to take
        // along.
        Until(() => Server.bossEventServerModel!.rank > 0);
        SaveGameVelmoraManager.Instance.LoginWithUserName(Device.Id, "Old Kettle");
        Until(() => SaveGameVelmoraManager.IsLinked);
        Play(1);
        Assert.Contains(Server.bossEventServerModel!.topList, row => (row.userName, row.damage) == ("Old Kettle", 1e9));
    }

    /// <summary>Its first account has the same number as that of the server before.</summary>
    [Fact]
    public void ANewServerHearsOfTheDamageThatAnotherOneKnew()
    {
        AtTheTab();
        SetBossEventDamage(1000);
        Server.SendBossDMGToServer();
        Do("wait 1");
        var account = SaveGameController.PlayerSave.UserId;
        Restart();
        // The server's files are removed while the save stays. The new server gives the same user
        // number, so that number cannot tell the two apart; a rank above 0 shows that the damage
        // was sent again.
        foreach (var file in Directory.GetFiles(home, $"{EmbeddedServer.FileName}*")) File.Delete(file);
        Do("scene HomeScene2");
        OpenTab();
        Do("wait 1");
        Assert.Equal((account, true), (SaveGameController.PlayerSave.UserId, Server.bossEventServerModel!.rank > 0));
    }

    [Fact]
    public void RoundsBeginAndEndWhileTheTabIsOpen()
    {
        Do("clock 2026-01-03 12:00");
        AtTheTab();
        Do("expect not btnGoObj", "expect PopupBoss/lblStatus Starts in", "clock 2026-01-07 12:00", "wait 0.5", "expect btnGoObj");
        SetBossEventDamage(500);
        // A week further the second round starts at 0 damage. The 500 of the first round must be
        // kept all the same, because the clock is set back below and they have to return.
        Do("clock 2026-01-14 12:00", "wait 0.5", "expect btnGoObj", "expect lblMyDamage 0 damage");
        Assert.Equal((2, 0), (GetBossEventRound(), GetBossEventTotalDMG()));

        // The clock had stood wrong: the round goes on.
        Do("clock 2026-01-07 12:00", "scene HomeScene2");
        OpenTab();
        Do("wait 1", "expect lblMyDamage 500 damage");
        Assert.Equal((1, 500), (GetBossEventRound(), GetBossEventLastSendTotalDMG()));
    }

    /// <summary>
    /// The cases fit one ticket in 6 hours, up to 5. After 13 hours two are added and the next is a
    /// full 6 hours away; from 3 held, 20 hours fill up to 5; 8 held stay 8. A counter that lies in
    /// the future starts the 6 hours anew.
    /// </summary>
    [Theory]
    [InlineData(1, 13, 3, 6)]
    [InlineData(3, 20, 5, null)]
    [InlineData(8, 20, 8, null)]
    [InlineData(4, 2, 4, 4)]
    [InlineData(0, -9, 0, 6)]
    public void TicketsComeBackWithTime(int held, int hours, int then, int? hoursToNext)
    {
        Do("progress 7 5", "wait 0.3");
        SetBossTicket(held);
        BossTicketTimeDBAssetData.SetBossTicketTimeCounter(Clock.Write(Clock.Now.AddHours(-hours)));
        var next = BossTickets.Refill();
        Do("tap btnBossEvent", "wait 0.3", hoursToNext is null ? "expect not timerTicketObj" : "expect timerTicketObj");
        // A little time passes between setting the counter and this check; the added minute keeps
        // the cut to whole hours from showing one too few. Without a next ticket the value is
        // null.
        Assert.Equal((then, hoursToNext), (GetBossTicket(), (int?)(next - Clock.Now)?.Add(TimeSpan.FromMinutes(1)).TotalHours));
    }

    [Theory]
    [InlineData("tap btnGems", 1, 0)]
    [InlineData("tap btnBuy,wait 0.5,tap PopupPurchase/btnBuy", 10, 50)]
    public void WithoutATicketOneIsOfferedAndLeadsToTheFight(string taps, int tickets, int gems)
    {
        AtTheTab();
        // The counter starts now, so no ticket can come back by itself during the test.
        BossTicketTimeDBAssetData.SetBossTicketTimeCounter(Clock.Write(Clock.Now));
        SetBossTicket(0);
        Player.diamond = 50;
        Save.SavePlayerData();
        // The first way pays 50 gems for one ticket, the second buys ten and leaves the gems
        // alone. Both have to go on to the choice of the boss.
        Do(["tap btnGoObj", "wait 0.5", "expect not PopupSelectBoss", .. taps.Split(','), "wait until PopupSelectBoss"]);
        Assert.Equal((tickets, gems), AfterRestart(() => (GetBossTicket(), Player.diamond)));
    }

    [Fact]
    public void TicketsThatANewDayHasBroughtAreNotSold()
    {
        AtTheTab();
        SetBossTicket(0);
        Player.diamond = 50;
        Do("tap btnGoObj", "wait 0.5");
        // The day changes while the offer is still open. The press on btnGems must notice the new
        // tickets and lead on without taking the 50 gems.
        Clock.Set(Clock.Now.AddDays(1));
        Do("wait 2", "tap btnGems", "wait until PopupSelectBoss");
        Assert.Equal((9, 50), AfterRestart(() => (GetBossTicket(), Player.diamond)));
    }

    static StarRewardModel SellOnly(string prize)
    {
        // Removes the other prizes from the loaded definitions, so the tab has one button to tap.
        // Single fails if the prize is not on offer.
        Definitions.Get<BossEventAssetData>().listEndlessPrizeModel.RemoveAll(other => other.name != prize);
        return BossExchange.Prizes.Single();
    }

    [Fact]
    public void OnlyTheFirstExchangeCostsHalf()
    {
        AtTheTab();
        SellOnly("cash").bossPoint = 100;
        Player.diamond = 0;
        SetBossPoint(450);
        Do("tap tabExchange", "wait 0.1", "expect saleFirstTime",
            "expect exchangeView/lblAbout Every fight brings boss points. Your first exchange, and only that, costs half.");
        // Two taps on btnNext raise the amount to three. The first time they cost 3 * 50 and leave
        // 300 of 450, so more could be chosen; the second time 3 * 100 takes all, and the button
        // is locked. Six pieces bring 300 gems, in two exchanges.
        foreach (double left in (double[])[300, 0])
        {
            Do("tap PopupBoss/btnExchange", "wait 0.5", "tap PopupBossExchange/btnNext", "tap PopupBossExchange/btnNext");
            Assert.Equal(left > 0, Widget("PopupBossExchange/btnNext").Get<Button>()!.IsInteractable);
            Do("tap PopupBossExchange/btnExchange", "wait 0.5", "key back", "wait 0.5", "expect not saleFirstTime",
                "expect exchangeView/lblAbout Every fight brings boss points. Here they become prizes.");
            Assert.Equal(left, GetBossPoint());
        }
        Assert.Equal((300, 2), AfterRestart(() => (Player.diamond, GetBossPointNumbEx())));
    }

    [Fact]
    public void AHeroIsSoldOnceAndOnlyWhileHeIsMissing()
    {
        AtTheTab();
        SellOnly("Pip Jinglebox");
        SetBossPoint(1e6);
        Do("tap tabExchange", "wait 0.1", "tap PopupBoss/btnExchange", "wait 0.5",
            "expect PopupBossExchange/lblDes A jester in a spring box. He comes out for applause. Joins you for free after stage 140.");
        // The points would pay for many, so it is the hero himself who limits the amount to one.
        Assert.False(Widget("PopupBossExchange/btnNext").Get<Button>()!.IsInteractable);
        Do("tap PopupBossExchange/btnExchange", "wait 0.5");
        Assert.True(Profile.listMainHeroesDB.ContainsKey(9));
        Assert.DoesNotContain(Scene.All<BossExchangeCell>(), cell => cell is { Node.IsActive: true, btnExchange: not null });
    }

    /// <summary>
    /// Progress 6 9 is stage 59, one short of what the plate asks for.
    /// </summary>
    [Fact]
    public void ItOpensAfterStageSixty() =>
        Do("progress 6 9", "wait 0.3", "tap BossEventPlate", "wait 0.5", "expect not PopupBoss", "expect lblContent Opens after stage 60");
}
