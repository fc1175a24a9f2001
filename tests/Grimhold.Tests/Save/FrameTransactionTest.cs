using SQLite;

namespace Grimhold.Tests;

public class FrameTransactionTest : SaveTest
{
    static void Mark(string key) => Save.SetProperty(key, "");

    static string Marks => string.Concat(Save.Table<GamePropertyDB>().Where(row => row.pKey!.Length == 1).Select(row => row.pKey).Order());

    [Fact]
    public void AFailingStepTakesBackOnlyItself()
    {
        Mark("a");
        Save.Later(() => Mark("b"));
        Save.Later(() =>
        {
            Mark("x");
            Save.Later(() => Mark("d"));
            throw new InvalidOperationException("a bug");
        });
        Save.Later(() => Mark("c"));
        Assert.Throws<SQLiteException>(() => Save.Execute("insert into GamePropertyDB values ('a', 'twice')"));
        Frame();
        Assert.Equal("abcd", Marks);
        Assert.Contains(log, line => line.Contains("a bug"));
        World.Restart();
        Assert.Equal("abcd", Marks);
    }

    /// <summary>The file takes no more pages, as if the disk were full, until the limit is lifted.</summary>
    [Fact]
    public void AStepThatFailsWhileTheDiskIsFullIsNotMadeAgainWithTheRest()
    {
        void Fill() => Save.SetProperty("long", new('x', 1 << 20));
        Mark("a");
        Frame();
        int pages = Save.Scalar<int>("pragma page_count");
        Save.Scalar<int>($"pragma max_page_count = {pages}");
        Mark("b");
        Save.Later(() =>
        {
            Mark("x");
            Fill();
            Mark("y");
            throw new InvalidOperationException("a bug");
        });
        Save.Later(() => Mark("c"));
        Frame();
        Assert.True(Save.IsFailing);
        Assert.Equal("abc", Marks);
        Save.Scalar<int>("pragma max_page_count = 1000000");
        Fill();
        Play(1.1);
        Assert.False(Save.IsFailing);
        World.Restart();
        Assert.Equal("abc", Marks);
        Assert.Equal(1 << 20, Save.Property("long")!.Length);
    }

    [Fact]
    public void OwnersThatFollowEachOtherShareTheSave()
    {
        Start();
        Profile.AddNewItems(GameDataManager.GetInstance().GetItemWithId(1)!);
        Owner.ResetData();
        var old = Owner;
        Frame();
        Assert.NotSame(old, Owner);
        Assert.Empty(Save.Table<ItemsDBModel>());
        Owner.SaveItems(new() { counterID = 5 });
        Stores.Forget(); // as the boot scene does, in the middle of a frame
        Frame();
        Assert.Equal(5, Assert.Single(Save.Table<ItemsDBModel>()).counterID);
    }
}
