/*
 * Lays out small popups and checks what TextFit and PageFit complain about. The class is its own
 * template source: Show keeps the markup in body, Read wraps it into a popup named Shown, and a
 * copy of that goes onto a new canvas. The finders work on what has been laid out, so a frame runs
 * before they are asked.
 */
namespace Grimhold.Tests;

public class TextFitTests : WorldTest, ITemplateSource
{
    string body = "";

    public override void Dispose()
    {
        base.Dispose();
        // The source is shared by the whole program; left in place, it would serve this class's
        // popup to other tests.
        Templates.Source = null;
    }

    IEnumerable<string> ITemplateSource.List() => ["popups/Shown.xml"];
    /// <summary>
    /// Reads body at the moment of the call, so body has to be set before the template is fetched.
    /// </summary>
    Stream ITemplateSource.Read(string path) =>
        new MemoryStream(System.Text.Encoding.UTF8.GetBytes($"<popup size=\"1000\">{body}</popup>"));

    /// <summary>
    /// Null means no fault; otherwise there must be exactly one, and its message contains the given
    /// text. A label hidden behind a panel does not count as meeting the one in front. Of the
    /// pairs, 300 wide labels at -60 and 60 overlap by 180, while the 166 wide ones set 170 apart
    /// leave a gap of 4 and read as one text.
    /// </summary>
    [Theory]
    // Has room.
    [InlineData("<label size=\"300 50\" text=\"Short\"/>", null)]
    [InlineData("<label size=\"300 50\" text=\"Somewhat too long for it\"/>", null)]
    [InlineData("<label size=\"300 110\" text=\"Much too long for one line of it, but not for two\"/>", null)]
    [InlineData("<label at=\"0 -60\" size=\"300 50\" text=\"One\"/><label at=\"0 0\" size=\"300 50\" text=\"below the other\"/>", null)]
    [InlineData("<image size=\"300 100\" sprite=\"ui/panel\"><Button/><label stretch=\"0\" text=\"On its button\"/></image>", null)]
    [InlineData("<label size=\"400 50\" text=\"Covered\"/><image size=\"500 300\" sprite=\"ui/panel\">"
        + "<label size=\"400 50\" text=\"In front\"/></image>", null)]
    [InlineData("<node size=\"300 200\"><Mask/><label at=\"top 0 180\" size=\"300 50\" text=\"Scrolled away\"/></node>"
        + "<label at=\"0 100\" size=\"300 50\" text=\"Below the list\"/>", null)]
    // Has not.
    [InlineData("<label size=\"300 50\" text=\"Donaudampfschifffahrtsgesellschaft\"/>", "shrinks to")]
    [InlineData("<label size=\"300 50\" text=\"Wide and broad\" autoSize=\"false\" fontSize=\"60\"/>", "wider than its place")]
    [InlineData("<label size=\"300 50\" wraps=\"true\" text=\"One line and another and a third, and that is not all of it\"/>",
        "higher than its place")]
    [InlineData("<image name=\"btnGo\" size=\"200 100\" sprite=\"ui/panel\"><label fit=\"both\" text=\"Wider than its button\"/></image>",
        "beyond \"btnGo\"")]
    [InlineData("<label at=\"-60 0\" size=\"300 50\" text=\"These two stand\"/><label at=\"60 0\" size=\"300 50\" text=\"in one place\"/>",
        "meets \"These two stand\"")]
    [InlineData("<label at=\"0 -40\" size=\"200 90\" wraps=\"true\" text=\"A name in two lines\"/>"
        + "<label at=\"0 14\" size=\"200 40\" text=\"Next\"/>",
        "crowds \"Next\"")]
    [InlineData("<node count=\"2\" at=\"{n * 170} 0\" size=\"150\"><label name=\"lblSum\" size=\"166 50\" text=\"One hundred\"/></node>",
        "runs on from \"One hundred\"")]
    [InlineData("<label size=\"400 50\" text=\"Runs under the button\"/>"
        + "<image name=\"btnGo\" at=\"150 0\" size=\"100 100\" sprite=\"ui/panel\"><Button/></image>", "meets \"btnGo\"")]
    [InlineData("<node size=\"200 300\"><ScrollList/><Mask/><label size=\"300 50\" text=\"Wider than the list\"/></node>",
        "at the side of its list")]
    public void TellsWhatHasNoRoom(string shown, string? expected)
    {
        var faults = TextFit.Find(Show(shown));
        // Single also fails on a second message, so one fault must not be reported twice, once
        // from either label.
        if (expected is null) Assert.Empty(faults);
        else Assert.Contains(expected, Assert.Single(faults).What);
    }

    /// <summary>
    /// The order matters: text and source first, then the copy, then the frame that gives the boxes
    /// their places.
    /// </summary>
    Node Show(string shown)
    {
        body = shown;
        Templates.Source = this;
        var canvas = Scene.Add(Canvas.Make("canvas"));
        Templates.Get("Shown").Copy(canvas);
        Frame();
        return canvas;
    }

    /// <summary>
    /// Gives each page one line of text near its top; the cases differ in what comes below it.
    /// </summary>
    const string Row = "<label at=\"top 0 100\" size=\"300 50\" text=\"A row\"/>";

    /// <summary>
    /// The number is the blank share of the page in whole per cent, cut off and not rounded; 0
    /// stands for no complaint. A stretched panel is background and fills nothing. A picture in a
    /// Mask counts as far as the Mask shows it, here 50 of 600. A label at scale 0 does fill its
    /// place, though nothing of it is to be seen yet.
    /// </summary>
    [Theory]
    [InlineData(Row + "<image at=\"top 0 200\" size=\"100 400\" sprite=\"ui/star_on\"/>", 0)]
    [InlineData(Row + "<image at=\"bottom\" size=\"300 100\" sprite=\"ui/panel\"/>", 61)]
    [InlineData(Row + "<image stretch=\"0\" sprite=\"ui/panel\"/>", 73)]
    [InlineData(Row + "<node at=\"top 0 150\" size=\"300 50\"><Mask/><image at=\"top\" size=\"300 600\" sprite=\"ui/star_on\"/></node>",
        67)]
    [InlineData(Row + "<label at=\"bottom\" size=\"300 400\" scale=\"0\" text=\"Comes\"/>", 0)]
    public void TellsWhatPageIsFarTooHigh(string shown, int blank)
    {
        // Panel and Blocker together make the node a page of 400 by 800.
        Show($"<node size=\"400 800\"><Image sprite=\"ui/panel\"/><Blocker/>{shown}</node>");
        Assert.Equal(blank == 0 ? [] : [blank], PageFit.Find().ConvertAll(page => (int)(page.Part * 100)));
    }

    /// <summary>The page is 800 high; what a list has scrolled away is no fault.</summary>
    [Theory]
    [InlineData("<button name=\"btnLow\" at=\"top 0 850\" size=\"300 100\"/>", 1)]
    [InlineData("<button name=\"btnCorner\" at=\"top right 30 -30\" size=\"90\"/>", 0)]
    [InlineData("<node size=\"400 600\"><Mask/><button name=\"btnLow\" at=\"top 0 850\" size=\"300 100\"/></node>", 0)]
    public void TellsWhatButtonLiesBesideItsPage(string shown, int beside)
    {
        // A button in the corner that juts out by 30 of its 90 still belongs to the page; one that
        // starts at 850 lies wholly below it.
        Show($"<node size=\"400 800\"><Image sprite=\"ui/panel\"/><Blocker/>{shown}</node>");
        Assert.Equal(beside, PageFit.FindBeside().Count);
    }
}
