/*
 * Builds templates from short XML texts and checks how they become nodes, how component fields
 * find nodes by name, and how mistakes are reported. The test class is itself the template source:
 * a test fills `files`, asks for a template by name, often through `Show`, and looks at the copy
 * or at `faults`. The small components at the top offer fields and operations for the XML to fill
 * and call. Source and fault handler are shared statics, set in the constructor and cleared in
 * `Dispose`. The last two tests use real folders and wait in real time.
 */
namespace Grimhold.Tests;

/// <summary>A component for the templates of these tests. Only classes in the namespace itself are found by their names.</summary>
sealed class TestScreen : Component
{
    public Label lblTitle;
    public Node panel;
    public Button btnGo;
    public List<Image> listStar;
    /// <summary>
    /// Nullable, and thus allowed to stay empty: a screen without such a label is no fault.
    /// </summary>
    public Label? lblNote;
    public TestCell cell;
    /// <summary>
    /// The default shows whether the attribute in the XML was really applied.
    /// </summary>
    public int number = 3;
    public double price;
    public Ease ease;
    public Vector2 speed;
    public Color colour;
    public string[] words;
    /// <summary>
    /// Kept out of copying, so each copy begins with an empty list of its own.
    /// </summary>
    [NotCopied] public List<string> did = [];

    public void Go() => did.Add("go");
    public void Open(int count) => did.Add($"open {count}");
    public void Switched(bool on) => did.Add($"switched {on}");
}

sealed class TestCell : Component
{
    public Label lblTitle;
    /// <summary>
    /// No component but a plain object: its fields are filled from the names below the node called
    /// `row`.
    /// </summary>
    public TestRow row;
    public void Take() { }
}

[Copied]
sealed class TestRow
{
    public Label lblName;
    public Image imgIcon;
}

sealed class TestQuests : Component
{
    public Label lblHead;
    public List<Image> rows;
}

/// <summary>
/// Has fields that point to other templates, written with an @ and a name or a folder.
/// </summary>
sealed class TestHunter : Component
{
    public Node prey;
    public TestHunter[] others;
}

public class TemplateTests : WorldTest, ITemplateSource
{
    readonly Dictionary<string, string> files = [];
    readonly List<string> faults = [];

    public TemplateTests()
    {
        // The test components live in this assembly and would otherwise not be found by their
        // names in the XML.
        Components.LookIn(typeof(TestScreen).Assembly);
        Templates.Source = this;
        // Mistakes are gathered as text here, so a test can check that there were none or which
        // ones.
        Templates.Faults = f => faults.Add(f.ToString());
    }

    /// <summary>
    /// Clears the shared hooks first, so that no later test reads this one's files or reports into
    /// its list.
    /// </summary>
    public override void Dispose()
    {
        Templates.Faults = null;
        Templates.Source = null;
        base.Dispose();
    }

    IEnumerable<string> ITemplateSource.List() => files.Keys;
    Stream ITemplateSource.Read(string path) => new MemoryStream(System.Text.Encoding.UTF8.GetBytes(files[path]));

    /// <summary>
    /// Shows a copy on a canvas of 1080 × 1920, the size that the expected places are reckoned
    /// from. Working on a copy also checks that links between nodes lead into the copy.
    /// </summary>
    Node Show(string name)
    {
        var canvas = new Node("canvas");
        canvas.Add<Canvas>();
        (canvas.Get<Box>() ?? canvas.Add<Box>()).Size = new(1080, 1920);
        canvas.SetParent(null);
        return Templates.Get(name).Copy(canvas);
    }

    [Fact]
    public void FieldsAndNamesFindEachOther()
    {
        // The popup's content goes into the frame's slot. `count="3"` with `{n}` makes star1 to
        // star3, and `cell="true"` marks off a part with names of its own: both the screen and the
        // cell have an `lblTitle`, and each must find its own.
        files["popups/Shop.xml"] = """
            <popup use="Frame" title="Shop">
              <TestScreen number="7" price="1.5e12" ease="outBack" speed="1 -2.5" colour="#ff000080" words="a, b c"/>
              <row name="listStar"><image count="3" name="star{n}"/></row>
              <node name="cell" cell="true">
                <TestCell/>
                <label name="lblTitle" text="of the cell"/>
                <node name="row"><label name="lblName"/><image name="imgIcon"/></node>
              </node>
            </popup>
            """;
        // The frame supplies `panel`, `btnGo` and the screen's title, where `{title}!` becomes
        // "Shop!". Its button says just `Go`, which is found on the screen that uses the frame.
        files["widgets/Frame.xml"] = """
            <widget>
              <parameters title=""/>
              <node name="panel">
                <label name="lblTitle" text="{title}!"/>
                <slot/>
                <image name="btnGo"><Button click="Go"/></image>
              </node>
            </widget>
            """;
        var shop = Show("Shop").Get<TestScreen>()!;

        Assert.Empty(faults);
        Assert.Equal("Shop!", shop.lblTitle.Text);
        Assert.Same(shop.Node.Find("panel"), shop.panel);
        Assert.Equal(["star1", "star2", "star3"], shop.listStar.Select(i => i.Node.Name));
        // The colour's last two digits are its opacity: hexadecimal 80 is 128.
        Assert.Equal((7, 1.5e12, Ease.OutBack, new Vector2(1, -2.5f), new Color(255, 0, 0, 128)),
            (shop.number, shop.price, shop.ease, shop.speed, shop.colour));
        Assert.Equal(["a", "b c"], shop.words);
        Assert.Equal("of the cell", shop.cell.lblTitle.Text);
        Assert.Equal("row", shop.cell.row.lblName.Node.Parent!.Name);
        Assert.Same(shop.cell.row.lblName.Node.Parent, shop.cell.row.imgIcon.Node.Parent);
        shop.btnGo.Click();
        Assert.Equal(["go"], shop.did);
    }

    [Fact]
    public void WidgetsKeepTheirNamesAndTakeOthers()
    {
        // Both price widgets hold a label called `lblTitle`, but the second is given this name by
        // the popup, and the screen has to take that one, with the 9. Its click runs two
        // operations in the order written, one with the component's name and one without.
        files["popups/Two.xml"] = """
            <popup>
              <TestScreen/>
              <price name="btnGo" amount="5" click="Open(2)"><SoundSource volume="0.3"/></price>
              <price label="lblTitle" amount="9" click="TestScreen.Go; Open(3)"/>
              <node name="panel"/><node name="listStar"/><node name="cell"><TestCell row="." lblTitle="lblNote"/><label name="lblNote"/></node>
            </popup>
            """;
        files["widgets/Price.xml"] = """
            <widget size="200 100">
              <parameters amount="0" label="lblTitle"/>
              <Button/>
              <SoundSource volume="0.1"/><SoundSource volume="0.2"/>
              <label name="{label}" text="{amount}"/>
            </widget>
            """;
        // Not well-formed, but not used by `Two` either, so it must not keep that popup from
        // loading.
        files["widgets/Broken.xml"] = "<widget><node></widget>";
        var two = Show("Two").Get<TestScreen>()!;
        Assert.Equal("9", two.lblTitle.Text);
        // What a user writes goes to the component that the widget has; the widget itself may have two of a kind.
        Assert.Equal([0.3f, 0.2f], two.btnGo.Node.GetAllBelow<SoundSource>().Select(sound => sound.Volume));
        two.btnGo.Click();
        two.lblTitle.Node.Parent!.Get<Button>()!.Click();
        Assert.Equal(["open 2", "go", "open 3"], two.did);
    }

    /// <summary>
    /// Worked for the first row: x = (1080 - 400) / 2 = 340 and y = 1920 - 100 - 112 = 1708.
    /// `stretch` with four numbers goes left, top, right, bottom: 10 20 30 40 leaves a width of
    /// 1040, a height of 1860 and a lower edge at 40. With two numbers each counts for both sides.
    /// In the last row the pivot leaves the box where it would be without one.
    /// </summary>
    [Theory]
    // place and size            lower left corner and size within 1080 x 1920
    [InlineData("at='top 0 100' size='400 112'", 340, 1708, 400, 112)]
    [InlineData("at='top left 24 132' size='100%-48 50'", 24, 1738, 1032, 50)]
    [InlineData("at='bottom right -24 -30' size='96'", 960, 30, 96, 96)]
    [InlineData("at='top left 10 {200/2 - 40}' size='{min(size.x, 200)} 100'", 10, 1760, 200, 100)]
    [InlineData("at='right' size='50% 100%'", 540, 0, 540, 1920)]
    [InlineData("stretch='24 116'", 24, 116, 1032, 1688)]
    [InlineData("stretch='10 20 30 40'", 10, 40, 1040, 1860)]
    [InlineData("at='top left 10 20' size='100 60' pivot='bottom'", 10, 1840, 100, 60)]
    public void PlacesCountRightAndDownFromTheEdges(string attributes, float x, float y, float width, float height)
    {
        // The parameter of 300 × 100 is what `{min(size.x, 200)}` reads, which gives 200.
        files["popups/A.xml"] = $"<popup size='100%'><parameters size='300 100'/><image name='it' {attributes}/></popup>";
        var box = Show("A").Find("it")!.Get<Box>()!;
        Frame();
        Assert.Empty(faults);
        var rect = box.Rect;
        // Positions count from the middle of the canvas; half its size moves the origin to the
        // lower left corner.
        var corner = box.Node.Position + new Vector2(rect.X, rect.Y) + new Vector2(540, 960);
        Assert.Equal(new Rect(x, y, width, height), new Rect(corner.X, corner.Y, rect.Width, rect.Height));
    }

    [Fact]
    public void RowsAreFoundInTheListThatAFrameMakes()
    {
        // The popup tells the frame to call its list `rows`, which is the name of the field in
        // `TestQuests`. The label asks for the slot `head`, the images go into the unnamed one.
        files["popups/Quests.xml"] =
            "<popup use='ListFrame' list='rows'><TestQuests/><label name='lblHead' slot='head'/><image name='row{n}' count='2'/></popup>";
        files["widgets/ListFrame.xml"] =
            "<widget><parameters list=''/><node name='top'><slot name='head'/></node><scroll name='{list}'><slot/></scroll></widget>";
        // The bar is an image below `rows` too, but it belongs to the widget and must not count as
        // a row.
        files["widgets/Scroll.xml"] = "<widget><image name='bar'/><node name='content'><slot/></node></widget>";
        var quests = Show("Quests").Get<TestQuests>()!;
        Assert.Empty(faults);
        Assert.Equal(["row1", "row2"], quests.rows.Select(i => i.Node.Name));
        Assert.Equal("top", quests.lblHead.Node.Parent!.Name);
    }

    [Fact]
    public void TemplatesMayNameEachOther()
    {
        // Each needs the other before it is finished, so loading has to hand out the template
        // already begun instead of starting it again without end.
        files["units/Wolf.xml"] = "<unit><TestHunter prey='@Hare' others='@units/*'/><node at='1 2'/></unit>";
        files["units/Hare.xml"] = "<unit><TestHunter prey='@Wolf' others='@Wolf'/></unit>";
        var wolf = Templates.Get("Wolf");
        Assert.Empty(faults);
        Assert.Same(wolf, wolf.Get<TestHunter>()!.prey.Get<TestHunter>()!.prey);
        // The pattern covers its own template as well. The names are sorted because the order of
        // the files does not matter.
        Assert.Equal(["Hare", "Wolf"], wolf.Get<TestHunter>()!.others.Select(h => h.Node.Name).Order());
        Assert.Equal(new(1, 2), wolf.Child(0).Position);
    }

    /// <summary>
    /// Each row is one wrong line and the start of the message it must cause, where possible with
    /// the nearest existing name.
    /// </summary>
    [Theory]
    [InlineData("<imag/>", "there is no template and no component for <imag> (did you mean \"image\"?)")]
    [InlineData("<node><TestScren/></node>", "there is no component TestScren (did you mean \"TestScreen\"?)")]
    [InlineData("<label txt='a'/>", "<label> has no txt (did you mean \"Text\"?)")]
    [InlineData("<label text='{titel}'/>", "there is no parameter \"titel\" (did you mean \"title\"?)")]
    [InlineData("<image><Button click='Tak'/></image>", "Clicked: there is no operation Tak (did you mean \"Take\"?)")]
    [InlineData("<image><Button click='Take(5)'/></image>", "Clicked: TestCell.Take takes other values than (5)")]
    [InlineData("<label tint='gren'/>", "Tint: there is no colour \"gren\"")]
    [InlineData("<label at='topp 1 2'/>", "\"topp\" is no edge (did you mean \"top\"?)")]
    [InlineData("<node><TestCell row='.'/><label name='lblTitel'/></node>",
        "TestCell needs lblTitle: nothing below it has this name (did you mean \"lblTitel\"?)")]
    [InlineData("<node><TestCell row='.'/><label name='lblTitle'/><label name='lblTitle'/></node>",
        "TestCell.lblTitle: \"Bad/Node/lblTitle\" and \"Bad/Node/lblTitle\" are equally near: say which by an attribute")]
    [InlineData("<image sprite='ui/pannel'/>", "Sprite: there is no picture \"ui/pannel\" (did you mean \"ui/panel\"?)")]
    [InlineData("<figure look='characters/sleepwalker' firstClip='idel'/>",
        "characters/sleepwalker has no clip \"idel\" (did you mean \"idle\"?)")]
    [InlineData("<label term='hom'/>", "Term: there is no term \"hom\" (did you mean \"home\"?)")]
    [InlineData("<label style='bodie'/>", "<label> has no style \"bodie\" (did you mean \"body\"?)")]
    [InlineData("<node use='Bad'/>", "the template contains itself: Bad")]
    public void MistakesAreToldWithPlaceAndNearestName(string line, string expected)
    {
        // Gives labels one known style, so that `bodie` has something near it to suggest.
        files["styles.xml"] = "<styles><label name='body' FontSize='36'/></styles>";
        files["popups/Bad.xml"] =
            $"<popup>\n<parameters title=''/>\n<TestCell lblTitle='lbl' row='.'/><node><label name='lbl'/></node>\n{line}\n</popup>";
        if (line.Contains("'hom'") || line.Contains("pannel")) ExpectError("there is no"); // it is asked for all the same
        // Some mistakes are reported and loading goes on, others end it with an exception; both
        // end up in the same list.
        try { Templates.Find("Bad"); }
        catch (TemplateException e) { faults.Add(e.Message); }
        Assert.Contains(faults, f => f.StartsWith($"templates/popups/Bad.xml:{(line.Contains("use='Bad'") ? 1 : 4)}: {expected}"));
    }

    [Fact]
    public void AChangedFileIsReadAnew()
    {
        var content = Directory.CreateTempSubdirectory("grimhold-content-").FullName;
        var file = Path.Combine(Directory.CreateDirectory(Path.Combine(content, "templates", "widgets")).FullName, "Sign.xml");
        File.WriteAllText(file, "<widget><label text='old'/></widget>");
        Templates.Source = new TemplateFolder(Path.Combine(content, "templates"));
        // Loads the template before the change, so the later text proves that it was read again.
        Assert.Equal("old", Templates.Get("Sign").GetBelow<Label>()!.Text);

        // Has to watch before the file is written, or the change would go by unnoticed.
        using var watch = new ContentWatch(content);
        File.WriteAllText(file, "<widget><label text='new'/></widget>");
        // Notices of changed files come in real time, which the game's own frames do not measure.
        InRealTime(() => Templates.Get("Sign").GetBelow<Label>()!.Text == "new");
        Directory.Delete(content, recursive: true);
    }

    [Fact]
    public void PicturesThatChangeDuringABuildWaitForTheNext()
    {
        var content = Directory.CreateTempSubdirectory("grimhold-content-").FullName;
        int begun = 0, ended = 0;
        bool isAlone = true, mayEnd = false;
        using (new ContentWatch(content, () =>
        {
            // True if all earlier builds have ended. Were a second to begin while the first still
            // waits, `begun` would be 2 and `ended + 1` just 1.
            isAlone &= Interlocked.Increment(ref begun) == ended + 1;
            // Holds the first build open until the test has changed another picture.
            SpinWait.SpinUntil(() => Volatile.Read(ref mayEnd));
            ended++;
            return false;
        }))
        {
            File.WriteAllText(Path.Combine(content, "slow.svg"), "");
            InRealTime(() => begun == 1);
            File.WriteAllText(Path.Combine(content, "quick.svg"), "");
            // Time enough for a second build to begin too early, if it were going to.
            Thread.Sleep(600); // an editor's rest, and more
            Volatile.Write(ref mayEnd, true);
            // The change made meanwhile must not be lost: it needs a build of its own after the
            // first.
            InRealTime(() => ended >= 2);
        }
        Assert.True(isAlone);
        Directory.Delete(content, recursive: true);
    }
}
