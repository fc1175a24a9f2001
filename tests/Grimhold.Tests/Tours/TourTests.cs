namespace Grimhold.Tests;

/// <summary>
/// Plays the scripts of tests/tours without a window: as if it had the shape of the design, and a few also as most players have it.
/// GRIMHOLD_TOUR_SIZE="1600 900" plays all of them in that size.
/// </summary>
public class TourTests : WorldTest
{
    const string Usual = "1080 1920", Wide = "1600 900";

    static readonly string[] alsoWide =
        ["new-player.txt", "home.txt", "battle-pause.txt", "battle-items.txt", "maps.txt", "heroes-tab.txt", "events/lunar.txt",
            "duels/board.txt", "bosses/event.txt", "endless/road.txt"];

    static string Folder => Path.Combine(ContentFiles.Source!, "..", "tests", "tours");

    static readonly string? sizeOfAll = Environment.GetEnvironmentVariable("GRIMHOLD_TOUR_SIZE") is { Length: > 0 } size ? size : null;

    public static IEnumerable<TheoryDataRow<string, string>> Tours
    {
        get
        {
            foreach (var file in Directory.GetFiles(Folder, "*.txt", SearchOption.AllDirectories))
                yield return new(Path.GetRelativePath(Folder, file), sizeOfAll ?? Usual);
            if (sizeOfAll is null)
                foreach (var tour in alsoWide) yield return new(tour, Wide);
        }
    }

    /// <summary>The tours of one folder for each language but English, in which the others are played.</summary>
    public static IEnumerable<TheoryDataRow<string, string, string>> Languages =>
        from language in TextFiles.Folders.DistinctBy(known => known.Value).Skip(1)
        from file in Directory.GetFiles(Path.Combine(Folder, "languages"))
        from size in new[] { Usual, Wide }
        select new TheoryDataRow<string, string, string>(language.Key, Path.GetRelativePath(Folder, file), size);

    [Theory, MemberData(nameof(Languages))]
    public void ScreensFitInEveryLanguage(string language, string tour, string size)
    {
        TestHome.Fresh();
        Screen.Size = (Vector2)Values.Read(size, typeof(Vector2))!;
        Assert.Null(GameHost.Script(tour, [$"language {language}", .. File.ReadAllLines(Path.Combine(Folder, tour))]).Play());
    }

    [Theory, MemberData(nameof(Tours))]
    public void TourHolds(string tour, string size)
    {
        TestHome.Fresh();
        Screen.Size = (Vector2)Values.Read(size, typeof(Vector2))!;
        Assert.Null(GameHost.Script(tour, File.ReadAllLines(Path.Combine(Folder, tour))).Play());
    }
}
