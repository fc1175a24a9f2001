/*
 * Checks that misspelled names of templates, sounds, terms, pools and pictures are reported in
 * compiled code and in template XML, and that gaps in translations are reported from the text
 * files. The nested class holds planted calls that CodeNamesRule scans as types, while the test
 * class itself acts as template source and adds one planted widget to the game's own templates.
 * Each test gathers ContentFault values and compares their texts and places with what was planted.
 * The expected places are line numbers, so a line added to the planted XML or JSON changes what
 * must be expected.
 */
using System.Text;

namespace Grimhold.Tests;

/// <summary>Tests with typos, planted as they are made, and with what the content check says to them.</summary>
public class WrongNameTests() : GameTest(boot: false), ITemplateSource
{
    /// <summary>It is only read, never run.</summary>
    sealed class Typos
    {
        /// <summary>
        /// A constant is compiled into its place of use, so the fault is expected at `Play(Jingle)`
        /// and not here.
        /// </summary>
        const string Jingle = "You Winn";
        /// <summary>
        /// Only "byu" may be reported: a fault for "buy" as well would break the final count.
        /// </summary>
        static readonly string[] knocks = ["buy", "byu"];

        public void Popup() => PopupManager.Open("PopupSystemsSetings");
        public void Sound() => SoundManager.GetInstance().PlaySound("explosoin", 1);
        public void Choice(Label label, bool isHome) => label.Text = Lang.getString(isHome ? "hoem" : "home");
        public void Shot() => Pool.Find("Bulet");
        public void Constant() => Sounds.Play(Jingle);
        public void InTurn(int turn) => Sounds.Play(knocks[turn]);
        /// <summary>
        /// The term reaches the label through a parameter and a lambda, yet the fault must name
        /// this line, where it is written.
        /// </summary>
        public void HandedOn(Label label) => Later(label, "rankign");
        public void Switched(int kind) => Sprites.Get(Icon(kind));
        /// <summary>
        /// Neither the name passed through Either nor the interpolated one may raise a fault.
        /// </summary>
        public void Right(int id) => Templates.Get(id == 0 ? Either("PopupWin") : $"Enemy{id}");
        /// <summary>
        /// Right sends the result of Either to Templates.Get, but this text never gets there.
        /// Mixing up the two callers would report it as a missing template.
        /// </summary>
        public string NoName() => Either("just words");

        static Action Later(Label label, string term) => () => label.Term = term;
        static string Either(string text) => text;

        /// <summary>
        /// The fault belongs to the arm with the wrong picture, not to the call in Switched that
        /// uses the result.
        /// </summary>
        static string Icon(int kind) => kind switch
        {
            0 => "ui/icon_coin",
            1 => "ui/icon_gme",
            _ => "ui/icon_scrap",
        };
    }

    /// <summary>
    /// Taken before a test puts this object in its place. List and Read pass on to it; through
    /// Templates.Source they would then call themselves without end.
    /// </summary>
    readonly ITemplateSource game = Templates.Source;
    const string Menu = "home/TestMenu.xml";

    IEnumerable<string> ITemplateSource.List() => game.List().Append(Menu);

    Stream ITemplateSource.Read(string path) => path != Menu ? game.Read(path) : new MemoryStream(Encoding.UTF8.GetBytes("""
        <widget>
          <shortcut opens="PopupMore"/>
          <shortcut opens="PopupMoer"/>
          <shortcut icon="menu_mial"/>
        </widget>
        """));

    /// <summary>
    /// Templates.Source is static and would otherwise still point to this object after the test.
    /// </summary>
    public override void Dispose()
    {
        Templates.Source = null;
        base.Dispose();
    }

    [Fact]
    public void InCodeEachIsFoundWithFileAndLine()
    {
        // The prefix also takes in types nested in Typos, such as the one that holds the lambda of
        // Later.
        var own = typeof(Typos).Assembly.GetTypes().Where(type => type.FullName!.StartsWith(typeof(Typos).FullName!));
        var rule = new CodeNamesRule(CodeNamesRule.Shipped.Concat(own));
        // Faults in the shipped code are left out, so the count below depends on the planted ones
        // alone.
        var faults = ContentCheck.Run(rule).Where(fault => fault.File.StartsWith("tests/")).ToList();
        (string Said, string Written)[] expected =
        [
            ("template \"PopupSystemsSetings\" (did you mean \"PopupSystemsSettings\"?)", "Setings"),
            ("sound \"explosoin\"", "explosoin"),
            ("term \"hoem\"", "hoem"),
            ("pool \"Bulet\"", "Bulet"),
            ("sound \"You Winn\"", "Play(Jingle)"),
            ("sound \"byu\"", "byu"),
            ("term \"rankign\"", "rankign"),
            ("picture \"ui/icon_gme\"", "icon_gme"),
        ];
        foreach (var (said, written) in expected)
        {
            var fault = Assert.Single(faults, one => one.Text.Contains(said));
            // Fault lines count from 1 and ElementAt from 0. Finding the misspelling in that very
            // line proves the place, not just the message.
            Assert.Contains(written, File.ReadLines(Path.Combine(ContentFiles.Source!, "..", fault.File)).ElementAt(fault.Line - 1));
        }
        // Rules out further faults, such as one for Right or NoName.
        Assert.Equal(expected.Length, faults.Count);
    }

    [Fact]
    public void InATemplateItIsFoundWhereItIsWrittenAndNotWhereItIsHandedOn()
    {
        ExpectError("menu_mial"); // it is asked for all the same
        var faults = new List<ContentFault>();
        Templates.Source = this;
        Templates.Faults = faults.Add;
        try { Templates.Get("TestMenu"); }
        finally { Templates.Faults = null; }
        var fault = Assert.Single(faults, one => one.Text.StartsWith("opens"));
        Assert.StartsWith($"templates/{Menu}:3: opens: there is no template \"PopupMoer\"", fault.ToString());
        fault = Assert.Single(faults, one => one.Text.Contains("menu_mial"));
        Assert.StartsWith($"templates/{Menu}:4: Sprite: there is no picture \"ui/menu_mial\"", fault.ToString());
    }

    [Fact]
    public void ATextIsMissedInEveryLanguageThatLacksItUnlessItIsMarkedAsOpen()
    {
        // "yes" lacks only German; "no" is marked and lacks both, which gives a note and no fault;
        // "home" has both, so its mark is stale; "late" lacks both without a mark. The fault for
        // "late", written with a space before its colon, is expected without a line number.
        const string english = """
            {
            "yes": "Yes",
            "no": "No", // open
            "home": "Home", // open
            "late" : "Late"
            }
            """;
        var content = TestHome.Fresh();
        const string french = """{"yes": "Oui", "home": "Maison"}""", german = """{"home": "Heim"}""";
        foreach (var (path, text) in new[] { ("en/app", english), ("fr/app", french), ("de/app", german) })
        {
            var file = Path.Combine(content, "texts", path + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        var notes = new List<ContentFault>();
        string[] expected =
        [
            "texts/en/app.json:2: \"yes\" is missing in de",
            "texts/en/app.json:4: \"home\" is translated: its mark \"// open\" can go",
            "texts/en/app.json: \"late\" is missing in de, fr",
        ];
        Assert.Equal(expected,
            ContentCheck.Run(new TranslationRule(content), notes.Add).Select(fault => fault.ToString()));
        Assert.Equal("texts/en/app.json:3: \"no\" is still to be translated into de, fr", Assert.Single(notes).ToString());
    }
}
