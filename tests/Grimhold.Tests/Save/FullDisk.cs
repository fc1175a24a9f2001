namespace Grimhold.Tests;

/// <summary>A disk that is full until it is disposed: the save's file takes no more pages, and the game has to write some.</summary>
sealed class FullDisk : IDisposable
{
    const int AnyNumber = 1_000_000;

    public FullDisk()
    {
        Limit(Db.File.ExecuteScalar<int>("pragma page_count"));
        Db.SetProperty("long", new('x', 1 << 20));
    }

    static void Limit(int pages) => Db.File.ExecuteScalar<int>($"pragma max_page_count = {pages}");

    public void Dispose() => Limit(AnyNumber);
}
