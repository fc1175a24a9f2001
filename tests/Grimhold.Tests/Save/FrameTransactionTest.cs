/*
 * Checks how changes to the save are grouped by frame. Steps given to Db.Later run when the frame
 * ends, and one that throws is taken back without the others. Mark writes keys of one letter and
 * Marks joins them in order, so a text such as "abcd" tells which steps took hold.
 */
using SQLite;

namespace Grimhold.Tests;

public class FrameTransactionTest : SaveTest
{
    static void Mark(string key) => Db.SetProperty(key, "");

    static string Marks => string.Concat(Db.Table<GamePropertyDB>().Where(row => row.pKey!.Length == 1).Select(row => row.pKey).Order());

    [Fact]
    public void AFailingStepTakesBackOnlyItself()
    {
        ExpectError("a bug");
        Mark("a");
        Db.Later(() => Mark("b"));
        // The x written before the exception is undone, but the step d that it had queued still
        // runs.
        Db.Later(() =>
        {
            Mark("x");
            Db.Later(() => Mark("d"));
            throw new InvalidOperationException("a bug");
        });
        Db.Later(() => Mark("c"));
        Assert.Throws<SQLiteException>(() => Db.Execute("insert into GamePropertyDB values ('a', 'twice')"));
        Frame();
        Assert.Equal("abcd", Marks);
        Assert.Contains(log, line => line.Contains("a bug"));
        World.Restart();
        Assert.Equal("abcd", Marks);
    }

    [Fact]
    public void AStepThatFailsWhileTheDiskIsFullIsNotMadeAgainWithTheRest()
    {
        ExpectError("a bug");
        Mark("a");
        Frame();
        using (new FullDisk())
        {
            Mark("b");
            Db.Later(() =>
            {
                Mark("x");
                throw new InvalidOperationException("a bug");
            });
            Db.Later(() => Mark("c"));
            Frame();
            Assert.True(Db.IsFailing);
            Assert.Equal("abc", Marks);
        }
        // Once there is room, the game has to write what it kept within this time, including the
        // long value of 1048576 characters from FullDisk.
        Play(1.1);
        Assert.False(Db.IsFailing);
        World.Restart();
        Assert.Equal("abc", Marks);
        Assert.Equal(1 << 20, Db.Property("long")!.Length);
    }

    [Fact]
    public void OwnersThatFollowEachOtherShareTheSave()
    {
        Start();
        Profile.AddNewItems(Game.GetItemWithId(1)!);
        Save.ResetData();
        var old = Save;
        Frame();
        Assert.NotSame(old, Save);
        Assert.Empty(Db.Table<ItemsDBModel>());
        // Queued but not yet written when the stores are forgotten; the frame's end must still
        // write it.
        Save.SaveItems(new() { counterID = 5 });
        Stores.Forget(); // as the boot scene does, in the middle of a frame
        Frame();
        Assert.Equal(5, Assert.Single(Db.Table<ItemsDBModel>()).counterID);
    }
}
