namespace Grimhold.Tests;

/// <summary>
/// A disk that is full until it is disposed: the save's file takes no more pages, and the game has to write some. Whoever opens the file
/// anew finds no room for its log.
/// </summary>
sealed class FullDisk : IDisposable
{
    readonly string log = DataFolder.PathOf(PlayerManager.DB_NAME) + "-wal";

    public FullDisk()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "open files can't be moved there");
        Db.File.ExecuteScalar<int>($"pragma max_page_count = {Db.File.ExecuteScalar<int>("pragma page_count")}");
        File.Move(log, log + ".full");
        Directory.CreateDirectory(log);
        Db.SetProperty("long", new('x', 1 << 20));
    }

    public void Dispose()
    {
        Directory.Delete(log);
        File.Move(log + ".full", log);
    }
}
