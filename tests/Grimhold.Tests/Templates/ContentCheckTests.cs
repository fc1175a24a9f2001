namespace Grimhold.Tests;

public class ContentCheckTests : WorldTest
{
    public static IEnumerable<TheoryDataRow<string>> Rules => ContentCheck.Rules.Select(r => new TheoryDataRow<string>(r.ToString()));

    [Theory, MemberData(nameof(Rules))]
    public void ContentHolds(string rule)
    {
        GameHost.Prepare(); // it says what the game's own names are
        var faults = ContentCheck.Run(ContentCheck.Rules.First(r => r.ToString() == rule),
            note => TestContext.Current.AddWarning(note.ToString()));
        LoggedErrors.Forget("there is no "); // all rules load the content, and the one for names tells file and line
        Assert.True(faults.Count == 0, $"{faults.Count} faults in the content:\n{string.Join('\n', faults)}");
    }
}
