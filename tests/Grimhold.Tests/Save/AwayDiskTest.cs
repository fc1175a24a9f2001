namespace Grimhold.Tests;

/// <summary>
/// The save lies on a stick or in a network, and the player goes on while it is away. GRIMHOLD_GAMES=100 plays so many random games.
/// </summary>
public class AwayDiskTest : GameTest
{
    static readonly int games = int.TryParse(Environment.GetEnvironmentVariable("GRIMHOLD_GAMES"), out int many) ? many : 4;

    public static IEnumerable<TheoryDataRow<int>> Seeds => Enumerable.Range(1, games).Select(seed => new TheoryDataRow<int>(seed));

    public AwayDiskTest()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "elsewhere no open file can be taken away");
        Assert.NotEmpty(Device.Id); // each start asks for it
    }

    /// <summary>Tells how many heroes, allies, things, cannons, hero cards, gems and free spins the player has.</summary>
    static string Owned => string.Join(' ', Profile.listMainHeroesDB.Count, Profile.listAllyHeroesDB.Count,
        Profile.listAllItemsDB.Values.Sum(item => item.numb), CannonManager.GetInstance().listCannonDBModel.Count,
        ZombieSaveGameManager.instance.GetHeroCard(1), Player.diamond, LuckySpin.FreeSpins);

    [Theory, InlineData(false), InlineData(true)]
    public void WhatIsGainedMeanwhileStaysAndWhatIsSpentIsGone(bool isStick)
    {
        Do("progress 7 5", "tap \"Lucky spin\"", "wait 0.3");
        var before = Owned;
        using (new AwayDisk(isStick))
        {
            Do("tap btnFreeSpin", "wait 6", "key back", "wait 0.3", "expect not btnFreeSpin");
            Do("reward MainHero 2, MainHero 1, AllyHero 3, ItemWeapon 7, Gem 50", "wait 1", "expect lblUnsaved");
            Assert.True(Cannons.GetInstance().Unlock(Cannons.Next!, []));
            Do("wait 3");
        }
        var owned = Owned;
        Assert.NotEqual(before, owned);
        Assert.EndsWith(" 0", owned);
        Do("wait 2", "expect not lblUnsaved");
        Assert.Equal(owned, AfterRestart(() => Owned));
    }

    /// <summary>
    /// Without a link the game has to tell that no start will find the save. It still gets all: the player may start the game there.
    /// </summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ASaveWhoseFolderIsMovedMeanwhileGetsAllThatFollows(bool leavesLink)
    {
        const string Reward = "reward MainHero 2, Gem 5000";
        Do("progress 7 5", "wait 1.1");
        var to = home + ".large";
        if (leavesLink) MoveToLargerDisk(to);
        else Directory.Move(home, to);
        Do(Reward, "wait 1.1", leavesLink ? "expect not lblUnsaved" : "expect lblUnsaved");
        var owned = Owned;
        World.Now.Exit();
        Assert.Equal(leavesLink, Directory.Exists(home)); // the game made no other one, which would lie in the way
        DataFolder.Root = to;
        Assert.Equal(owned, AfterRestart(() => Owned));
        Directory.CreateDirectory(home); // tests that follow delete it
    }

    void MoveToLargerDisk(string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(home)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
        Directory.Delete(home, recursive: true);
        Directory.CreateSymbolicLink(home, to);
    }

    [Fact]
    public void TheLogGoesOnInTheFolderThatWasMoved()
    {
        var to = home + ".large";
        using (new LogFile())
        {
            Log.Line("before");
            MoveToLargerDisk(to);
            Log.Line("after");
        }
        Assert.Equal(["before", "after"], File.ReadLines(Path.Combine(to, "log.txt")).Select(line => line.Split(' ')[^1]));
    }

    /// <summary>
    /// Whoever pulls out a stick takes what the system had not yet written there, and can leave half of something. He can do so again.
    /// </summary>
    [Theory, InlineData(null), InlineData(""), InlineData("nonsense")]
    public void AStickThatComesBackWithoutTheSaveGetsItAgain(string? left)
    {
        Do("progress 7 5");
        Restart(); // the save is older than this run
        using (var disk = new AwayDisk(isStick: true))
        {
            Do("reward MainHero 2, Gem 5000", "wait 1.1", "expect lblUnsaved");
            disk.Leave(PlayerManager.DB_NAME, left);
        }
        Do("wait 1.1", "expect not lblUnsaved");
        using (new AwayDisk(isStick: true)) Do("reward Gem 300", "wait 1.1", "expect lblUnsaved");
        Do("wait 2.1", "expect not lblUnsaved");
        var owned = Owned;
        Assert.Equal(owned, AfterRestart(() => Owned));
    }

    /// <summary>A change is safe only once the log is in the file, and what was open of a disk that failed never gets that far.</summary>
    [Fact]
    public void AFileThatTakesNothingFromItsLogIsOpenedAnew()
    {
        Do("progress 7 5", "buy 2", "wait 0.5");
        AwayDisk.Break(Path.Combine(home, PlayerManager.DB_NAME));
        Do("tap PopupPurchase/btnBuy", "wait 0.1", "expect lblUnsaved", "wait 2", "expect not lblUnsaved");
        Assert.Equal(OrderBook.State.Confirmed, OrderBook.Read().orders.Single().state);
    }

    /// <summary>The system takes what is written for a stick that is gone, and only refuses to bring it there.</summary>
    [Fact]
    public void WhatOnlyTheSystemHasIsNotOnTheDisk()
    {
        var path = Path.Combine(home, "one");
        using var file = new FileStream(path, FileMode.Create);
        AwayDisk.Break(path);
        Assert.Throws<IOException>(() => DiskSync.Keep(file));
    }

    public enum Failure { Full, Copying, TakingBack }

    /// <summary>
    /// The system can go on refusing what was open, whatever it said at first: that there is no room, or no file when the whole copy was on
    /// its way there, or when a part of a frame was taken back.
    /// </summary>
    [Theory, InlineData(Failure.Full), InlineData(Failure.Copying), InlineData(Failure.TakingBack)]
    public void AfterEachKindOfFailureTheFileIsOpenedAnew(Failure failure)
    {
        Do("progress 7 5");
        if (failure == Failure.Full) Db.File.ExecuteScalar<int>("pragma max_page_count = 1");
        else Assert.Throws<TimeoutException>(() => Db.RunInTransaction(() =>
        {
            if (failure == Failure.TakingBack)
            {
                Db.SetProperty("long", new('x', 100000)); // the file's first page changes, too, and must then be read again
                AwayDisk.Break(Path.Combine(home, PlayerManager.DB_NAME));
            }
            AwayDisk.Break(Path.Combine(home, PlayerManager.DB_NAME + "-wal"));
            throw new TimeoutException();
        }));
        Do("reward MainHero 2, Gem 5000", "wait 2.1", "expect not lblUnsaved");
        var owned = Owned;
        Assert.Equal(owned, AfterRestart(() => Owned));
    }

    /// <summary>A second file system can have another file of the same number.</summary>
    [Fact]
    public void FilesAreToldApartByDiskAndNumber()
    {
        string one = Path.Combine(home, "one"), other = Path.Combine(home, "other");
        File.WriteAllText(one, "");
        File.WriteAllText(other, "");
        File.CreateSymbolicLink(other + ".link", one);
        Assert.Equal(FileId.Of(one), FileId.Of(other + ".link"));
        Assert.NotEqual(FileId.Of(one), FileId.Of(other));
        Assert.Equal(FileId.Of(one)!.Value.Disk, FileId.Of(other)!.Value.Disk);
        Assert.NotEqual(FileId.Of(one)!.Value.Disk, FileId.Of("/proc/version")!.Value.Disk);
        Assert.Null(FileId.Of(Path.Combine(home, "none")));
    }

    /// <summary>Once the disk is back, with the save or without it, a restart finds what the player was shown.</summary>
    [Theory, MemberData(nameof(Seeds))]
    public void ADiskThatComesAndGoesLosesNothing(int seed)
    {
        var dice = new Random(seed);
        Do($"seed {seed}", $"progress {dice.Next(1, 34)} {dice.Next(1, 11)}", "reward Gem 50000, Coins 1000000000, Scrap 10000000");
        Restart(); // the save is older than this run
        Do("scene HomeScene2", "wait 1");
        for (int round = 0; round < 10; round++)
        {
            using (var disk = dice.Next(3) == 0 ? null : new AwayDisk(isStick: dice.Next(2) == 0))
            {
                Do($"monkey {dice.Next(1, 20)} lucky");
                if (dice.Next(4) == 0) disk?.Leave(PlayerManager.DB_NAME, null);
            }
            Do($"wait {dice.NextDouble() * 3:0.0}");
        }
        Do("wait 2");
        Assert.False(Db.IsFailing);
        Assert.Empty(SaveAudit.Differences());
    }
}
