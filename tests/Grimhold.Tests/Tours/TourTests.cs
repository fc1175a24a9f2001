namespace Grimhold.Tests;

/// <summary>Plays the scripts of tests/tours without a window.</summary>
public class TourTests : WorldTest
{
    static string Folder => Path.Combine(ContentFiles.Source!, "..", "tests", "tours");

    public static IEnumerable<TheoryDataRow<string>> Tours =>
        Directory.GetFiles(Folder, "*.txt", SearchOption.AllDirectories).Select(f => new TheoryDataRow<string>(Path.GetRelativePath(Folder, f)));

    [Theory, MemberData(nameof(Tours))]
    public void TourHolds(string tour)
    {
        TestHome.Fresh();
        Assert.Null(GameHost.Script(tour, File.ReadAllLines(Path.Combine(Folder, tour))).Play());
    }
}
