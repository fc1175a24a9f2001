/*
 * Checks that a castle shared by several machines is neither mixed nor silently lost, and that
 * purchases, gifts and duels survive the choice between two castles. The constructor links one
 * save and copies its folder, so all machines begin alike. To change machines a test restarts the
 * world, points the data folder at another machine and boots; Start does this and then
 * synchronises, which either succeeds or brings up the question. The game reaches the server
 * through a relay that can break in at a chosen table, while a separate client reads what the
 * server holds.
 */
using Grimhold.Tests.Server;

namespace Grimhold.Tests;

/// <summary>
/// Three machines with one device-id.txt on a real server. Each time somebody plays, three tables get the same new number: a save or copy
/// in which they differ is a mixture.
/// </summary>
public sealed class SharedAccountTests : AccountTest
{
    /// <summary>
    /// Tag is the property that carries the number in the third table. Mark names the table whose
    /// content tells one copy from the next.
    /// </summary>
    const string Tag = "some.tag", Mark = nameof(CloudCopyDBModel);

    sealed class Machine(string folder)
    {
        public string Folder => folder;
        /// <summary>
        /// The number that this machine's save should carry, whether or not it has been sent.
        /// </summary>
        public int Number;
        /// <summary>The copy's mark when this machine last had the same save.</summary>
        public string Seen = "";
    }

    readonly ServerProcess server = new();
    readonly Relay line;
    readonly Client reader;
    readonly Machine[] machines;
    /// <summary>
    /// Only ever grows, so no two sessions share a number and a number tells whose save it is.
    /// </summary>
    int played;

    public SharedAccountTests()
    {
        line = new(server);
        server.PointGameAtIt(through: line);
        Do("progress 3 5");
        PlayOn(new(home));
        SaveGameVelmoraManager.Instance.LoginWithUserName(Device.Id, "Nightjar");
        // The folders may be copied only after the first synchronisation; otherwise the machines
        // would not start from a save that the server has too.
        Await(() => Save.playerSaveLoginDBModel!.lastimeSync is { Length: > 0 });
        reader = server.NewClient(deviceId: Device.Id);
        World.Now.Exit();
        // Whoever moves to another machine may copy all he has, session and preferences included.
        string[] folders = [home, CopyTo(TestHome.Fresh()), CopyTo(TestHome.Fresh())];
        machines = [.. folders.Select(folder => new Machine(folder) { Number = played, Seen = Copy(Mark) })];

        string CopyTo(string folder)
        {
            // Takes the files at the top of the folder only, and throws if one is already there,
            // so the target has to be empty.
            foreach (var file in Directory.GetFiles(home)) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
            return folder;
        }
    }

    public override void Dispose()
    {
        // The game goes first, then the relay it talks through, and the server last.
        base.Dispose();
        line.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// Reads one table of the server's copy. The work runs on the thread pool because the caller
    /// blocks on the result, and a continuation that needed the caller's thread would never run. If
    /// the first download is refused, it links anew and tries once more.
    /// </summary>
    string Copy(string table) => Task.Run(async () =>
    {
        if (await reader.Download(table) is var reply && reply.Status() == 0) return reply.Text("keyData");
        await reader.Link(""); // others have logged in more often
        return (await reader.Download(table)).Text("keyData");
    }).Result;

    /// <summary>
    /// Fails if the three tables in the server's copy disagree; otherwise answers the number they
    /// share.
    /// </summary>
    int NumberInCopy()
    {
        List<T> Rows<T>() => [.. CloudTableData.Decode(typeof(T), Copy(typeof(T).Name))!.Cast<T>()];
        var tag = Rows<GamePropertyDB>().Single(row => row.pKey == Tag);
        return Same(Rows<PlayerDataModel>()[0].diamond, Rows<GameStatsDBModel>()[0].enemyKill, int.Parse(tag.pValue!));
    }

    static int NumberHere() => Same(Player.diamond, Save.gameStatsDBModel!.enemyKill, Property.GetInt(Tag));

    static int Same(int gems, double kills, int mark)
    {
        Assert.Equal((gems, gems), ((int)kills, mark));
        return gems;
    }

    /// <summary>Comes home; tells whether the player is asked which save shall stand.</summary>
    bool Start(Machine machine, TimeSpan later = default)
    {
        World.Restart();
        Clock.Set(Clock.Now + later);
        // Has to come before the boot, which would otherwise load the save of the machine that
        // played last.
        DataFolder.Root = machine.Folder;
        GameHost.Boot();
        Do("scene HomeScene2");
        // False also means that the save has been sent, since Synced waits for either success or
        // the question.
        return Synced() is null;
    }

    /// <summary>Sends the save, and tells whether that worked; null if the player is asked which save shall stand.</summary>
    bool? Synced()
    {
        bool? isWhole = null;
        SaveGameVelmoraManager.Instance.forceSynData(result => isWhole = result);
        // A result of false does not end the wait, so a failed synchronisation shows up here and
        // not as a return value.
        Await(() => isWhole is true || Scene.Find("btnSyn") is not null);
        return Scene.Find("btnSyn") is null ? isWhole : null;
    }

    /// <summary>Answers that the other castle shall stand.</summary>
    void TakeOver()
    {
        Do("wait 1.5", "tap btnSyn", "wait 5");
        // Taking the other castle leads back to the splash scene. Callers then Start the machine
        // again to see what was really stored.
        Await(() => Scenes.Current == GameDataManager.SplashScene && !Main.IsChangingScene);
        Play(2);
    }

    /// <summary>
    /// Writes the same new number into the three tables and saves them, without sending anything.
    /// </summary>
    void PlayOn(Machine machine)
    {
        machine.Number = ++played;
        Player.diamond = played;
        Save.gameStatsDBModel!.enemyKill = played;
        Save.SavePlayerData();
        Save.SaveGameStats();
        Property.SetInt(Tag, played);
        Play(0.1);
    }

    /// <summary>Kills the program while it waits for the answer to this table.</summary>
    void KillAt(string table, Action begin, int spared = 0)
    {
        // The trap is set before the action begins, or the request could slip past. With spared,
        // that many matching requests are let through first.
        line.Strike($"keyName={table}", () => Task.CompletedTask, spared);
        begin();
        Await(() => line.HasStruck);
        World.Restart();
    }

    [Fact]
    public void InWhateverOrderTheyPlayNothingIsMixedAndNothingLostWithoutAQuestion()
    {
        // A fixed seed makes every run play the same sequence, so a failing step can be repeated.
        var dice = new Random(505);
        HashSet<string> met = [];
        Machine? last = null;
        // Runs until everything has been met: 6 ordered pairs of different machines, 3 answers to
        // the question and 4 ways to stop playing.
        for (int step = 0; met.Count < 6 + 3 + 4; step++)
        {
            // Ends the test with a failure if the dice leave something unmet for too long.
            Assert.InRange(step, 0, 60);
            var machine = machines[dice.Next(machines.Length)];
            // Both this and the number in the copy must be read before Start, which may send the
            // save and change them.
            bool isOthers = Copy(Mark) != machine.Seen;
            int there = NumberInCopy();
            // The question must come exactly when another machine has sent something since, and
            // the machine's own number must still be there. Start runs before NumberHere because a
            // tuple is evaluated from left to right; the step is included so that a failure names
            // it.
            Assert.Equal((step, isOthers, machine.Number), (step, Start(machine), NumberHere()));
            if (isOthers)
            {
                // As long as the question is open, the copy stays as it was.
                Assert.Equal(there, NumberInCopy());
                met.Add($"{Array.IndexOf(machines, machine)} after {Array.IndexOf(machines, last)}");
                Do("wait 1.5");
                switch (Meet("takes it", "takes it and is killed", "keeps his own"))
                {
                    case 0:
                        Do("tap btnSyn", "wait 5");
                        Await(() => Scenes.Current == GameDataManager.SplashScene && !Main.IsChangingScene);
                        machine.Number = there;
                        // Once the other castle is taken, the next start has nothing left to ask.
                        Assert.False(Start(machine));
                        break;
                    case 1:
                        // Killed halfway through fetching, the machine keeps its old Number. When
                        // its turn comes again it must still have its own save whole and be asked
                        // anew.
                        KillAt("PetDBModel", () => Do("tap btnSyn", "wait 5"));
                        continue;
                    case 2:
                        Do("tap btnHome", "wait 0.5", "tap btnYes", "wait until scene HomeScene2");
                        break;
                }
            }
            Assert.True(Synced());
            Assert.Equal((step, machine.Number, machine.Number), (step, NumberHere(), NumberInCopy()));
            machine.Seen = Copy(Mark);
            last = machine;
            // From here on, the number that the copy holds before the new session is sent.
            there = machine.Number;

            PlayOn(machine);
            switch (Meet("ends at once", "sends", "is killed while he sends", "is killed before he hears that all has come"))
            {
                case 1:
                    Assert.True(Synced());
                    break;
                case 2:
                    KillAt("GameStatsDBModel", () => SaveGameVelmoraManager.Instance.forceSynData());
                    // An upload that breaks off halfway must leave the previous copy readable and
                    // whole.
                    Assert.Equal(there, NumberInCopy());
                    continue;
                case 3:
                    // Here the copy is complete although the game never hears of it. Seen is
                    // therefore renewed below, and the next start must not take the machine's own
                    // upload for somebody else's.
                    KillAt(Mark, () => SaveGameVelmoraManager.Instance.forceSynData(), spared: 2);
                    break;
                // Played but not sent: Number is now ahead of the copy and Seen stays valid, so
                // the machine may send later without a question unless another comes first.
                default: continue;
            }
            Assert.Equal(machine.Number, NumberInCopy());
            machine.Seen = Copy(Mark);
        }

        int Meet(params string[] ways)
        {
            int way = dice.Next(ways.Length);
            met.Add(ways[way]);
            return way;
        }
    }

    /// <summary>Each machine has bought something; two of them were offline.</summary>
    [Fact]
    public void WhatWasPaidForIsInTheCastleThatStandsAndOnlyOnce()
    {
        // The second machine buys pack 302 and the third pack 4, both unknown to the server; the
        // first then buys pack 2 online.
        foreach (var (machine, pack) in machines.Skip(1).Zip([302, 4]))
        {
            World.Restart();
            DataFolder.Root = machine.Folder;
            GameHost.Boot();
            Do("network off");
            Buy(pack);
        }
        Start(machines[0]);
        Buy(2);
        Assert.True(Synced());
        var gems = Player.diamond;

        Assert.True(Start(machines[1]));
        TakeOver();
        Assert.False(Start(machines[1]));
        // The castle taken over has pack 2 already; the 400 gems are those of pack 302, brought
        // along from the castle given up.
        Assert.Equal((gems + 400, "2 302"), (Player.diamond, Bought()));

        Assert.True(Start(machines[2]));
        gems = Player.diamond;
        Do("wait 1.5", "tap btnHome", "wait 0.5", "tap btnYes", "wait until scene HomeScene2");
        Assert.True(Synced());
        const int PackAfterAFirstOne = 550;
        // Keeping its own castle, the third machine gains what the copy had and it lacked: 550
        // gems for pack 2 and 400 for pack 302. Its own pack 4 is already in gems.
        Assert.Equal((gems + PackAfterAFirstOne + 400, "2 302 4"), (Player.diamond, Bought()));
        Assert.Empty(SaveAudit.Differences());

        gems = Player.diamond;
        Assert.True(Start(machines[0]));
        TakeOver();
        // The first machine has nothing the copy lacks, so taking over must not pay for pack 2
        // again.
        Assert.Equal((gems, "2 302 4"), (Player.diamond, Bought()));

        // Sorted as text, which is why 302 comes before 4.
        static string Bought() => string.Join(' ', IAPStoreManager.GetInstance().listIapStoreDBModel
            .Select(row => $"{row.packID}").Order(StringComparer.Ordinal));
    }

    [Fact]
    public void WhoHasLeftADuelHasNotRidHimselfOfItByTakingTheOtherCastle()
    {
        Start(machines[0]);
        PlayOn(machines[0]);
        Assert.True(Synced());
        Assert.True(Start(machines[1]));
        // A duel begun but not decided, recorded only on this machine after the question has come
        // up.
        PvpTeamManager.GetInstance().AddNewHistory(new() { id = 9, matchId = "left" }, PvpHistoryDBModel.Begun, win: -1, winpoint: -1);
        TakeOver();
        Assert.False(Start(machines[1]));
        // The number is the other castle's, yet the unfinished duel has moved into it, and only
        // once.
        Assert.Equal((machines[0].Number, "left"), (NumberHere(), PvpTeamManager.GetInstance().GetPvpHistory().Single().matchID));
    }

    /// <summary>Each machine's store knows only the week that it has sold itself.</summary>
    [Fact]
    public void AWeekThatAnotherMachineSoldLaterRunsToItsEnd()
    {
        World.Restart();
        DataFolder.Root = machines[1].Folder;
        GameHost.Boot();
        Do("network off");
        Buy(Tariff.WeekSubscription);

        // The second week is bought 30 hours after the first, so it also ends later.
        var later = TimeSpan.FromHours(30);
        Start(machines[0], later);
        Buy(Tariff.WeekSubscription);
        var end = End();
        Assert.True(Synced());

        Assert.True(Start(machines[1], later));
        TakeOver();
        Assert.False(Start(machines[1], later));
        Do("wait 1"); // the home screen asks the store
        // If the machine's own store had the last word, the end would lie about 30 hours too
        // early. The minute allows for time passing during the test.
        Assert.Equal(end, End(), TimeSpan.FromMinutes(1));

        static DateTime End()
        {
            var subscriptions = ZombieSubscriptionManager.GetInstance();
            return subscriptions.EndOf(subscriptions.OfPack(Tariff.WeekSubscription))!.Value;
        }
    }

    [Fact]
    public void TheOperatorsGiftComesAlongOnceWhicheverCastleStands()
    {
        int theirs = FetchGift(machines[0], 700);
        Assert.True(Synced());

        Assert.True(Start(machines[1]));
        int own = Player.diamond;
        Do("wait 1.5", "tap btnHome", "wait 0.5", "tap btnYes", "wait until scene HomeScene2");
        Assert.True(Synced());
        // The machine kept its own castle and still gets the 700 gems and 2 tickets fetched on the
        // other. Tickets from before can be compared across machines because both started from the
        // same save.
        Assert.Equal((own + 700, 2), (GemsAtHome(machines[1]), BossTicketDBAssetData.GetBossTicket() - theirs));
        Assert.True(Synced());

        FetchGift(machines[0], 300);
        Assert.Null(Synced());
        TakeOver();
        // The castle taken over already includes the first gift, so only the 300 are added; asking
        // twice shows that another start adds nothing.
        Assert.Equal(own + 700 + 300, GemsAtHome(machines[0]));
        Assert.Equal(own + 700 + 300, GemsAtHome(machines[0]));

        int GemsAtHome(Machine machine)
        {
            Assert.False(Start(machine));
            Do("scene HomeScene2", "wait 3");
            return Player.diamond;
        }

        // Answers how many tickets the player had before.
        int FetchGift(Machine machine, int gems)
        {
            Assert.Equal((0, ""), server.Operate("gift", GameServer.PublicId, $"gem={gems}", "boss=2"));
            World.Restart();
            DataFolder.Root = machine.Folder;
            GameHost.Boot();
            // Noted between the boot and the home scene, because the gift is paid at home.
            var (before, tickets) = (Player.diamond, BossTicketDBAssetData.GetBossTicket());
            Do("scene HomeScene2");
            Await(() => Player.diamond == before + gems);
            return tickets;
        }
    }

    [Fact]
    public void WhoDecidesForNeitherIsAskedAgainUntilHeUnlinks()
    {
        Start(machines[0]);
        PlayOn(machines[0]);
        Synced();
        // In the first round the question about unlinking is left unanswered, and the restart must
        // bring back the choice between the castles.
        for (int i = 0; i < 2; i++)
        {
            Assert.True(Start(machines[1]));
            Do("wait 1.5", "tap btnCancel", "wait 0.5", $"expect PopupSystemsConfirm/lblContent {Texts.Get("unlink_account_msg")}");
        }
        Do("tap btnYes", "wait until scene HomeScene2", "wait 2");
        // Unlinking keeps the castle on this machine, still at number 1 from the constructor, and
        // leaves the server's copy as the first machine sent it.
        Assert.Equal((false, 1, machines[0].Number), (AfterRestart(() => IsLinked), NumberHere(), NumberInCopy()));
    }

    /// <summary>He may choose neither castle at first, and link again later.</summary>
    [Fact]
    public void WhoUnlinksAndComesBackGetsWhatWasBoughtElsewhere()
    {
        Start(machines[0]);
        Buy(302);
        Assert.True(Synced());

        Assert.True(Start(machines[1]));
        int own = Player.diamond;
        Do("wait 1.5", "tap btnCancel", "wait 0.5", "tap btnYes", "wait until scene HomeScene2", "wait 1");
        SaveGameVelmoraManager.Instance.LoginWithUserName(Device.Id, "Nightjar");
        Await(() => Scene.Find("btnSyn") is not null);
        Do("wait 1.5", "tap btnHome", "wait 0.5", "tap btnYes", "wait until scene HomeScene2");
        Assert.True(Synced());
        // His own castle stands, plus the 400 gems of the pack bought on the other machine;
        // unlinking in between must not lose them.
        Assert.Equal(own + 400, Player.diamond);
    }
}
