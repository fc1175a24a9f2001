/*
 * Runs the start of the game through its splash scene: where a player is sent, what a new day
 * brings, and how damaged or missing data are met. Most tests use Return, which builds and saves a
 * player on a fixed day and starts again at a chosen time. Others write files into the data folder
 * first or call GameHost.Begin to look at the splash itself. The scene that a start should lead to
 * is added beforehand, and the outcome is read from Player, Prefs, the database and the open
 * popups.
 */
using System.Globalization;

namespace Grimhold.Tests;

public class SplashTests : AppTest
{
    static readonly DateTime march = new(2026, 3, 5, 14, 0, 0);

    public SplashTests() => Clock.Set(march);

    /// <summary>
    /// False as well when the splash scene is gone or its button isn't there.
    /// </summary>
    static bool IsButtonOffered => Scene.Single<SplashController>()?._btnStart is { IsInteractable: true };

    /// <summary>Starts the game for somebody who has played before, and comes back.</summary>
    static void Return(DateTime now, Action? before = null)
    {
        Start();
        OpeningBattle.GiveFirstHero();
        // Step, zone and stage mark somebody who is past the beginning, so the start doesn't lead
        // to the tutorial.
        Player.Tutorial = 12;
        Player.zoneID = 1;
        Player.stageID = 5;
        // Runs after the defaults, so a test can overrule them, but before lastTimePlay is written
        // and all is saved. The last visit is therefore always march.
        before?.Invoke();
        Player.lastTimePlay = Clock.Write(march);
        Profile.SavePlayerData();
        Frame();
        StartAgain(now);
    }

    [Fact]
    public void ANewPlayerGoesToTheTutorial()
    {
        Add("scenes/TutorialScene.xml", "<scene/>");
        Start();
        Assert.Equal("TutorialScene", Scenes.Current);
        Assert.Equal((1, "03/05/2026 14:00:00", 100), (Player.loginDay, Player.lastTimePlay, Player.stamina));
        Assert.True(LoginDBAccess.GetLoginClaim());
    }

    [Fact]
    public void WhoReturnsIsOfferedTheButtonAndGoesHome()
    {
        Add("scenes/HomeScene2.xml", "<scene/>");
        Return(march);
        Assert.True(IsButtonOffered);
        Pointer.Tap(Screen.Size / 2);
        Play(1);
        Assert.Equal("HomeScene2", Scenes.Current);
    }

    [Fact]
    public void TheFirstHeroIsChosenBeforeAnythingElse()
    {
        Add("scenes/HomeScene2.xml", "<scene/>");
        Add("popups/PopupChooseHero.xml", "<popup size=\"600\"><PopupController/></popup>");
        // Overrules step 12 and stage 5, so that the first hero is still to be chosen.
        Return(march, () => { Player.Tutorial = 1; Player.stageID = 0; });
        Assert.Equal("PopupChooseHero", OpenPopups());
        PressBack();
        Play(1);
        Assert.Equal("", OpenPopups());
        // Closing the question doesn't get round it: the start button asks again until choose_hero
        // is set.
        Scene.Single<SplashController>()!.OnButtonStartClick();
        Play(1);
        Assert.Equal(("Splash", "PopupChooseHero"), (Scenes.Current, OpenPopups()));
        PressBack();
        Property.SetInt("choose_hero", 1);
        Scene.Single<SplashController>()!.OnButtonStartClick();
        Play(1);
        Assert.Equal("HomeScene2", Scenes.Current);
    }

    [Theory]
    [InlineData("2026-03-05 23:59", false)]
    [InlineData("2026-03-06 00:01", true)]
    [InlineData("2026-04-05 14:00", true)] // the same day of another month
    [InlineData("2027-03-05 14:00", true)]
    public void ANewDayIsAnotherDate(string now, bool isNew)
    {
        // The values set here differ from what a new day gives, so a reset shows up, and so does
        // one that comes on the same day.
        Return(DateTime.Parse(now, CultureInfo.InvariantCulture), () =>
        {
            Player.coinLootBox = 0;
            Player.pvpEnergy = 3;
            Player.DailyQuest = "1.1";
            LoginDBAccess.SetLoginClaim(false);
            Property.SetInt("FreeSpin", 0);
            Main.timeOnline = 90;
        });
        Assert.Equal(isNew ? (5, 10, "") : (0, 3, "1.1"), (Player.coinLootBox, Player.pvpEnergy, Player.DailyQuest));
        Assert.Equal((isNew, isNew ? 1 : 0), (LoginDBAccess.GetLoginClaim(), Property.GetInt("FreeSpin")));
        Assert.Equal(isNew ? 2 : 1, Save._gameStatsDBModel!.dayActive);
        // Written on the same day as well: until 23:59 it is 599 minutes, until 00:01 of the next
        // day 601.
        Assert.Equal((int)(Clock.Now - march).TotalMinutes, Property.GetInt("OflineMinutes"));
    }

    [Fact]
    public void MidnightBeginsADayWhileTheGameRunsAndARestartNoSecond()
    {
        Return(march, () => Player.coinLootBox = 0);
        List<int> heard = [];
        Days.GetInstance().Begun += () => heard.Add(Player.coinLootBox);
        Clock.Set(march.Date.AddDays(1).AddSeconds(-3));
        // This ends one second before midnight, and the next four seconds cross it.
        Play(2);
        Assert.Empty(heard);
        Play(4);
        // The listener reads 5 and not 0, so the day's coins are already there when it hears of
        // the new day.
        Assert.Equal([5], heard);
        // 2 is neither the old value nor the daily 5, so a second reset on the restart would be
        // seen.
        Player.coinLootBox = 2;
        Profile.SavePlayerData();
        Frame();
        StartAgain(Clock.Now);
        Assert.Equal(2, Player.coinLootBox);
    }

    /// <summary>
    /// Below five, five are added, so 4 becomes 9. Who holds five gets none.
    /// </summary>
    [Theory]
    [InlineData(4, 9), InlineData(5, 5)]
    public void FewBossTicketsAreFilledUpEachDay(int held, int then)
    {
        Return(march.AddDays(1), () => BossTicketDBAssetData.SetBossTicket(held));
        Assert.Equal(then, BossTicketDBAssetData.GetBossTicket());
    }

    [Fact]
    public void SubscriptionsAddToTheDay()
    {
        Return(march.AddDays(1), () =>
        {
            var paid = SubscriptionDBModel.CreateSubAFK();
            paid.unlock = 1;
            Db.Save(paid);
            Player.diamond = 7;
        });
        // The subscription adds 100 diamonds to the 7 that were there.
        Assert.Equal((20, 107), (BossTicketDBAssetData.GetBossTicket(), Player.diamond));
    }

    [Fact]
    public void WhatFailsDoesNotStopTheRestOfTheDay()
    {
        Return(march.AddDays(1), () =>
        {
            BossTicketDBAssetData.SetBossTicket(0);
            // The trigger makes the database refuse the row for boss tickets, so that one step of
            // the new day fails while the others can still write. It comes after the tickets are
            // set, which writes the same row.
            Db.Execute("create trigger jam before insert on GamePropertyDB when new.pKey = 'boss.ticket' "
                + "begin select raise(abort, 'jammed'); end");
            LoginDBAccess.SetLoginClaim(false);
            ReRollPerkDBAssetData.SetReRollPerk(1);
        });
        // The claim is open and the perks have gone from 1 to 4 although the tickets failed.
        Assert.Equal((true, 4), (LoginDBAccess.GetLoginClaim(), ReRollPerkDBAssetData.GetNumbRerollPerk()));
        ExpectError(nameof(BossTicketsReset));
        Assert.True(IsButtonOffered);
    }

    /// <summary>
    /// On day 3 step 5 jumps to 9. On day 2 it stays, step 2 is too early to be moved, and step 12
    /// isn't taken back.
    /// </summary>
    [Theory]
    [InlineData(3, 5, 9)] // lessons end after some days
    [InlineData(2, 5, 5)]
    [InlineData(3, 2, 2)]
    [InlineData(9, 12, 12)]
    public void LessonsEndAfterSomeDays(int loginDay, int step, int then)
    {
        // Login day 3 is stored as a gift7day of 2.
        Return(march, () => { Player.gift7day = loginDay - 1; Player.Tutorial = step; });
        Assert.Equal(then, Player.Tutorial);
    }

    [Fact]
    public void BalancesThatCantBeAreMended()
    {
        Return(march, () => { Player.stamina = 150; Player.diamond = -1; });
        // Too much stamina is cut to 100, while a negative number of diamonds becomes 100 and not
        // 0.
        Assert.Equal((100, 100), (Player.stamina, Player.diamond));
    }

    [Theory]
    [InlineData("Brazilians", "Toque para jogar")]
    [InlineData("Klingon", "Tap to play")] // none of ours; the choice stays
    public void TheChosenLanguageIsSpokenFromTheStart(string language, string shown)
    {
        Return(march, () => Prefs.SetText("save_language", language));
        // For an unknown language the texts are English, but the stored choice isn't overwritten.
        Assert.Equal((shown, language), (Scene.Single<SplashController>()!._txtLoading.Text, Prefs.GetText("save_language")));
    }

    /// <summary>
    /// With only the save damaged its copy takes over; with both damaged nothing is left to go on
    /// from. The preferences are a file of their own and leave the progress alone.
    /// </summary>
    [Theory]
    [InlineData("gamedata2.sqlite", "You go on from the copy of 20")]
    [InlineData("gamedata2.sqlite gamedata2.sqlite.copy1", "The game begins anew")]
    [InlineData("preferences.json", "Your settings were damaged")]
    public void ThePlayerIsToldWhatWasDamagedAndWhereItLies(string files, string told)
    {
        Add("scenes/TutorialScene.xml", "<scene/>");
        Start();
        // The first start has made the files. Its world is ended before they are overwritten, and
        // the second start then meets the nonsense.
        World.Now.Exit();
        World.Restart();
        foreach (var file in files.Split(' ')) File.WriteAllText(DataFolder.PathOf(file), "nonsense");
        Start();
        Assert.Equal(("Splash", "PopupSystemsAlert"), (Scenes.Current, OpenPopups()));
        var lines = Scene.Single<AlertController>()!.lblContent.Text.Split('\n');
        Assert.Equal(2, lines.Length);
        Assert.Contains(told, lines[0]);
        // The second line ends with the path of the one file that was set aside. Zero-width spaces
        // in the shown path are taken out before comparing.
        Assert.EndsWith(Assert.Single(Directory.GetFiles(home, "*damaged*")), lines[1].Replace("\u200b", ""));
        PressBack();
        Play(1);
        Assert.Equal("TutorialScene", Scenes.Current);
    }

    /// <summary>Nobody is made who can't be seen, and at 9:16 nobody looks in over the edge.</summary>
    [Fact]
    public void TheHordeReachesBothEdgesOfTheWindow()
    {
        static int Seen(int width, int height)
        {
            Screen.Size = new(width, height);
            // The horde fits itself to the new size in this frame; counting before it would give
            // the number for the old window.
            Frame();
            return Scene.All<Figure>().Count(figure => figure.IsActiveAndOn);
        }
        GameHost.Begin(inGallery: false);
        Frame();
        int high = Seen(608, 1080), wide = Seen(1600, 900), wider = Seen(2560, 1080);
        Assert.InRange(wide, high + 20, high + 45);
        Assert.InRange(wider, wide + 8, wide + 25);
        // 608 by 1080 and 1080 by 1920 are both about 9:16, so the number depends on the shape of
        // the window and not on its pixels.
        Assert.Equal(high, Seen(1080, 1920));
    }

    [Fact]
    public void ANewPlayerMayChooseALanguageInPeace()
    {
        Add("scenes/TutorialScene.xml", "<scene/>");
        GameHost.Begin(inGallery: false);
        Play(1);
        Scene.Single<SplashController>()!.SettingAction();
        // Without the open settings a new player would be sent on by now. Closing them lets the
        // start go on by itself.
        Play(10);
        Assert.Equal(("Splash", "PopupSystemsSettings"), (Scenes.Current, OpenPopups()));
        PressBack();
        Play(1.5);
        Assert.Equal("TutorialScene", Scenes.Current);
    }

    /// <summary>
    /// 2048 megabytes still count as small: 30 frames, and 0 is stored. One more gives 60.
    /// </summary>
    [Theory]
    [InlineData(2048, 30, 0)]
    [InlineData(2049, 60, 1)]
    public void SmallMachinesDrawFewerFrames(int megabytes, int frames, int preference)
    {
        Device.Megabytes = megabytes;
        GameHost.Begin(inGallery: false);
        Play(0.5);
        Assert.Equal((frames, preference), (GameWindow.FrameRate, Prefs.GetInt("HIGH_FRAME_RATE", 1)));
    }

    [Fact]
    public void ASaveThatCantBeReadIsTriedAgain()
    {
        Add("scenes/TutorialScene.xml", "<scene/>");
        var path = DataFolder.PathOf(PlayerManager.DB_NAME);
        // A folder in the place of the save can't be opened as a database, which makes reading
        // fail until it is removed.
        Directory.CreateDirectory(path);
        Start();
        Assert.Equal("PopupSystemsAlert", OpenPopups());
        Directory.Delete(path);
        // The start button reads the save again, without a restart of the game.
        Scene.Single<SplashController>()!.OnButtonStartClick();
        Play(8);
        Assert.Equal(("TutorialScene", ""), (Scenes.Current, OpenPopups()));
    }

    [Fact]
    public void EverythingIsReadAnewWhenTheSaveWasReplaced()
    {
        Return(march, () => Player.money = 100);
        Main.ShowPopupQuitGame();
        var before = Player;
        // Changes the row behind the back of the loaded Player, which still holds 100. Only a
        // Player read anew in the splash scene can show 7.
        Db.Execute("update PlayerDataModel set money = 7");
        Main.goToScecen("Splash");
        Play(8);
        Assert.NotSame(before, Player);
        Assert.Equal((7, ""), (Player.money, OpenPopups()));
    }
}
