/*
 * Flips bits in a closed save and checks that the game still opens it with the same content, or
 * that the repair notices the damage. Leave has to run first: it plays a little, closes the game
 * and keeps the file's bytes in whole, which the other helpers measure and damage. PlayWith then
 * writes a damaged version and lets the game open and close it. Content reads the tables over a
 * connection of its own, so that the state before and after can be compared as text.
 */
using System.Text;
using SQLite;

namespace Grimhold.Tests;

/// <summary>A bit of the file flips where its tables are declared, and there is no copy to go back to.</summary>
public class FlippedBitTests : SaveTest
{
    /// <summary>How builds before declarations were sealed noted the number of columns.</summary>
    const string Counted = "select (27463 << 16) + count(*) from sqlite_master t, pragma_table_info(t.name) where t.type = 'table'";

    byte[] whole = [];

    /// <summary>
    /// The copies are deleted after the game has closed, so that a later start can't answer the
    /// damage by going back to one of them.
    /// </summary>
    void Leave(bool asOlderBuild)
    {
        Start();
        ProgressCommand.Make("7 5 1:20:2 2 ally2:10");
        Frame();
        World.Now.Exit();
        World.Restart();
        foreach (var copy in SaveCopies.Of(SavePath).ToList()) File.Delete(copy);
        // The upper 16 bits hold 27463 and the lower ones the number of columns: with 200 columns
        // the id becomes 1799815168 + 200.
        if (asOlderBuild) Tamper(db => db.Execute($"pragma application_id = {db.ExecuteScalar<int>(Counted)}"));
        whole = File.ReadAllBytes(SavePath);
    }

    void Tamper(Action<SQLiteConnection> change)
    {
        using var db = new SQLiteConnection(SavePath);
        change(db);
    }

    string Content()
    {
        using var db = new SQLiteConnection(SavePath);
        return string.Join('\n', SaveTables.Names.Select(table =>
        {
            // quote writes a null as the text NULL; without it, || would turn a row with one null
            // column into null as a whole.
            var columns = db.GetTableInfo(table).Select(column => $"quote({column.Name})");
            return $"{table}: {string.Join(' ', db.QueryScalars<string>($"select {string.Join(" || ", columns)} from {table}"))}";
        }));
    }

    /// <summary>
    /// Starts from whole again, so the flips of earlier calls don't add up. A start that needed the
    /// repair would set SaveRepair.Known and fail here.
    /// </summary>
    void PlayWith(int at, int bit)
    {
        Assert.True(at > 0);
        byte[] bytes = [.. whole];
        bytes[at] ^= (byte)(1 << bit);
        File.WriteAllBytes(SavePath, bytes);
        Start();
        Assert.Null(SaveRepair.Known);
        World.Now.Exit();
        World.Restart();
    }

    /// <summary>
    /// Gives the offset just behind the last place of the text. Characters are counted as bytes,
    /// which holds for ASCII text.
    /// </summary>
    int EndOf(string text) => whole.AsSpan().LastIndexOf(Encoding.UTF8.GetBytes(text)) + text.Length;

    [Theory, InlineData(false), InlineData(true)]
    public void NothingIsLost(bool asOlderBuild)
    {
        Leave(asOlderBuild);
        var content = Content();
        var texts = new List<string>();
        Tamper(db => texts = db.QueryScalars<string>("select sql from sqlite_master where sql is not null"));
        var random = new Random(7);
        for (int i = 0; i < 15; i++)
        {
            var text = random.GetItems(texts.ToArray(), 1)[0];
            int letter = random.Next(text.Length);
            PlayWith(EndOf(text) - text.Length + letter, random.Next(8));
            Assert.True(content == Content(), $"letter {letter} of {text}");
        }
    }

    /// <summary>What kind of file it is, its version with the log's mark, and the seal of the declarations.</summary>
    [Theory, InlineData(1, 20), InlineData(21, 24), InlineData(44, 48), InlineData(56, 64), InlineData(68, 72)]
    public void AChangedBeginningCostsNothing(int from, int to)
    {
        Leave(asOlderBuild: false);
        var content = Content();
        // Byte 21, for example, has its bits 0, 5 and 7 flipped, with a start of the game for
        // each.
        for (int at = from; at < to; at++)
            foreach (int bit in new[] { 0, at % 8, 7 }) PlayWith(at, bit);
        Assert.Equal(content, Content());
    }

    /// <summary>The key of a value stands in its row and in two indexes.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void AKeyThatChangesInOneOfItsPlacesIsNoticed(bool hasCopy)
    {
        Leave(asOlderBuild: false);
        var key = Encoding.UTF8.GetBytes("days.number");
        var places = Enumerable.Range(0, whole.Length - key.Length).Where(at => whole.AsSpan(at).StartsWith(key)).ToList();
        Assert.Equal(3, places.Count);
        foreach (int at in places)
        {
            if (hasCopy) File.WriteAllBytes(SavePath + ".copy1", whole);
            // Turns the d into an e, so this place alone reads "eays.number"; the same step after
            // writing restores whole for the next place.
            whole[at] ^= 1;
            File.WriteAllBytes(SavePath, whole);
            whole[at] ^= 1;
            Start();
            Assert.Equal(hasCopy ? SaveContent.Whole : SaveContent.Part, SaveRepair.Known!.found);
            Db.SetProperty("days.number", "7");
            Assert.Equal("7", Db.Property("days.number"));
            World.Now.Exit();
            World.Restart();
            File.Delete(SavePath + ".copy1");
        }
    }

    [Theory]
    [InlineData("MainHeroesDBModel\" (\n\"", "charID")]
    [InlineData("PlayerDataModel\" (\n\"", "id")]
    [InlineData("\"money\" float ,\n\"", "diamond")]
    [InlineData("TABLE \"", "ItemsDBModel")]
    public void WhatThePlayerOwnsIsStillHis(string before, string name)
    {
        Leave(asOlderBuild: false);
        var content = Content();
        // Hits the first letter of the name: bit 0 makes "charID" into "bharID".
        PlayWith(EndOf(before + name) - name.Length, 0);
        Assert.Equal(content, Content());
    }
}
