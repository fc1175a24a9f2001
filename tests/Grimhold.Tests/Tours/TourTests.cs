namespace Grimhold.Tests;

/// <summary>
/// Plays the scripts of tests/tours without a window: as if it had the shape of the design, and a few also as most players have it.
/// GRIMHOLD_TOUR_SIZE="1600 900" plays all of them in that size.
/// </summary>
public class TourTests : WorldTest
{
    const string Wide = "1600 900";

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
                yield return new(Path.GetRelativePath(Folder, file), sizeOfAll ?? "1080 1920");
            if (sizeOfAll is null)
                foreach (var tour in alsoWide) yield return new(tour, Wide);
        }
    }

    [Theory, MemberData(nameof(Tours))]
    public void TourHolds(string tour, string size)
    {
        TestHome.Fresh();
        Screen.Size = (Vector2)Values.Read(size, typeof(Vector2))!;
        Assert.Null(GameHost.Script(tour, File.ReadAllLines(Path.Combine(Folder, tour))).Play());
    }
}
