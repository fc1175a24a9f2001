/*
 * Checks what the first start puts into a save: the player's balances, the rows that stores expect
 * to find, the declarations of the tables and the session key. The tests begin with Start in a
 * fresh folder and read the rows through Db or the file itself. Where something has to last,
 * StartAgain opens the save a second time.
 */
namespace Grimhold.Tests;

public class NewPlayerTest : SaveTest
{
    [Fact]
    public void BeginsWithTheConfiguredBalancesAndKeepsThem()
    {
        Start();
        var player = Db.Table<PlayerDataModel>().Single();
        Assert.Equal((1, 100.0, 100, 100, 1, 1), (player.id, player.money, player.diamond, player.stamina, player.level, player.vipLevel));
        Assert.Equal((1, 1, 0, 0, 1), (player.mainHero, player.zoneID, player.stageID, player.Tutorial, player.fixBug));
        Assert.Equal(("", "", "03/05/2026 14:25:00"), (player.Quest, player.DailyQuest, player.lastTimePlay));
        Assert.Matches("^Guest [0-9]+$", player.name);

        // The configured 100 and these 50 make the 150 expected after the next start.
        Profile._playerdata.Tutorial = 1;
        Profile._playerdata.IncreaseMoney(50, CurrencySource.EndCampaign);
        Profile.SavePlayerData();
        StartAgain();
        Assert.Equal((150, player.name), (Profile._playerdata.money, Profile._playerdata.name));
    }

    [Fact]
    public void FindsTheRowsThatStoresReadButNeverMake()
    {
        Start();
        var castle = Assert.Single(Db.Table<CastleDBModel>());
        Assert.Equal((1, 1, 0), (castle.id, castle.level, castle.mainHero2));
        // The castle's id has to be one that the definitions know.
        Assert.Contains(Definitions.Get<ListCastle>("gameCastle").listCastle, one => one.castleId == castle.id);
        Assert.Equal(("", 0), (Db.Table<BlackMarketDBModel>().Single().listItemID, Db.Table<BlackMarketDBModel>().Single().numbOpen));
        Assert.Single(Db.Table<SpecialOfferDBModel>());
        Assert.Equal([1, 2], Db.Table<BonusPackDBModel>().Select(pack => pack.id));
        // A second start must find the two packs and not add them again.
        StartAgain();
        Assert.Equal(2, Db.Table<BonusPackDBModel>().Count);
    }

    [Fact]
    public void TheFileHoldsTheTablesInTheFormThatOtherProgramsRead()
    {
        Start();
        // Leaves out the tables that SQLite makes for itself, such as sqlite_sequence, which comes
        // with autoincrement.
        Assert.Equal(40, Db.Scalar<int>("select count(*) from sqlite_master where type = 'table' and name not like 'sqlite_%'"));
        // Takes out the line breaks of a declaration, so that it can be compared with text on one
        // line.
        string Sql(string name) => Db.Scalar<string>("select sql from sqlite_master where name = ?", name).ReplaceLineEndings("");
        Assert.StartsWith("""CREATE TABLE "EndlessDBModel" ("endlessID" integer primary key not null ,"numbKm" integer ,"levelWave" """
            + """integer ,"levelToken" float ,""", Sql("EndlessDBModel"));
        Assert.Contains("\"totalTimePlay\" bigint ,", Sql("EndlessDBModel"));
        Assert.StartsWith("""CREATE TABLE "PlayerQuestData" ("questID" integer primary key autoincrement not null ,"Type" varchar ,""",
            Sql("PlayerQuestData"));
        Assert.StartsWith("CREATE UNIQUE INDEX", Sql("EndlessDBModel_endlessID"), StringComparison.OrdinalIgnoreCase);
        Assert.Equal(["Database not in Persistent path", "Database written", "Final PATH: " + SavePath],
            log.Where(line => line.StartsWith("Database") || line.StartsWith("Final")));
    }

    [Fact]
    public void TheSessionKeyLiesOutsideTheSaveForThisUserOnly()
    {
        Start();
        Save._playerSaveLoginDBModel!.login = 1;
        Save._playerSaveLoginDBModel.userId = "player 7";
        Save._playerSaveLoginDBModel.sessionKey = "very-secret";
        Save.SavePlayerSaveLoginDBModel();
        StartAgain();
        Assert.Equal(("player 7", "very-secret"), (SaveGameController.PlayerSave.UserId, SaveGameController.PlayerSave.SessionKey));
        // The game is closed first, so the search goes through the file as it is left behind.
        World.Now.Exit();
        // Latin1 gives every byte a character, so a binary file can be searched for the key as
        // text.
        Assert.DoesNotContain("very-secret", File.ReadAllText(SavePath, System.Text.Encoding.Latin1));
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(home, "session.key")));
    }
}
