using System.Text;
using SQLite;

namespace Grimhold.Tests;

/// <summary>A bit of the file flips where its tables are declared, and there is no copy to go back to.</summary>
public class FlippedBitTests : SaveTest
{
    /// <summary>How builds before declarations were sealed noted the number of columns.</summary>
    const string Counted = "select (27463 << 16) + count(*) from sqlite_master t, pragma_table_info(t.name) where t.type = 'table'";

    byte[] whole = [];

    void Leave(bool asOlderBuild)
    {
        Start();
        ProgressCommand.Make("7 5 1:20:2 5 ally2:10");
        Frame();
        World.Now.Exit();
        World.Restart();
        foreach (var copy in SaveCopies.Of(SavePath).ToList()) File.Delete(copy);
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
            var columns = db.GetTableInfo(table).Select(column => $"quote({column.Name})");
            return $"{table}: {string.Join(' ', db.QueryScalars<string>($"select {string.Join(" || ", columns)} from {table}"))}";
        }));
    }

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

    [Fact]
    public void AChangedSealCostsNothing()
    {
        const int Seal = 68;
        Leave(asOlderBuild: false);
        var content = Content();
        foreach (int bit in new[] { 0, 8, 15, 16, 20, 31 }) PlayWith(Seal + bit / 8, bit % 8);
        Assert.Equal(content, Content());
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
        PlayWith(EndOf(before + name) - name.Length, 0);
        Assert.Equal(content, Content());
    }
}
