using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// A stranger at the game: he presses whatever can be pressed, sometimes twice, drags, writes, and uses the back key. What he has
/// seldom tried draws him most, so he gets everywhere. Each move stands in the log file.
/// </summary>
sealed class MonkeyCommand()
    : ScriptCommand("monkey",
        "600 [lucky]  press at random for so many seconds; a dead end is an error, and so is what a restart would lose. "
            + "The lucky one gets presents, and wins most fights")
{
    /// <summary>Seconds without anything to press that count as a dead end.</summary>
    const double Patience = 60;

    /// <summary>A save that has come so far is not given up for a new one.</summary>
    const int WorthKeeping = 20;

    static readonly string[] writings = ["", "7", "-1", "99999999999999999999", "Bob", "bob@example.org", "'; drop table x; --",
        "<color=red>{0}%s", "Ünï çødé 你好", new('W', 300)];

    static readonly BonusItems.BonusItemType[] presents = [Gem, Coins, Scrap, ResearchPoint, HolyBalm, PVPPoint, PVPEnergy];

    /// <summary>
    /// The dice of the presses. They are not the game's draws, so that a repeated run presses the same until the game itself differs.
    /// </summary>
    Random dice = new(0);
    readonly Dictionary<string, int> presses = [];

    public override Func<bool> Run(string text)
    {
        var words = Words(text);
        if (words is not ([_] or [_, "lucky"])) throw new FormatException("say for how many seconds, and lucky if he is");
        dice = new(Rand.Range(0, int.MaxValue));
        var moves = Moves(GameTime.Real + Decimal(words[0]), isLucky: words.Length > 1).GetEnumerator();
        double due = 0;
        return () =>
        {
            if (GameTime.Real < due) return false;
            if (!moves.MoveNext()) return true;
            due = GameTime.Real + moves.Current;
            return false;
        };
    }

    /// <summary>Makes the moves, and answers the seconds to wait after each step.</summary>
    IEnumerable<double> Moves(double end, bool isLucky)
    {
        yield return 0.1; // what the script has just given reaches the save
        for (double lastChoice = GameTime.Real; GameTime.Real < end;)
        {
            foreach (var difference in SaveAudit.Differences()) Complain($"a restart would change {difference}");
            var widgets = Scene.All<Control>().Select(control => control.Node)
                .Where(node => !EndsTheRun(node) && Script.IsFree(node)).ToList();
            foreach (var widget in widgets)
                if (widget.Get<Button>() is { Clicked.HasHandlers: false, Pressed.HasHandlers: false, Released.HasHandlers: false })
                    Complain($"{widget.Path} does nothing");
            if (widgets.Count > 0) lastChoice = GameTime.Real;
            else if (GameTime.Real - lastChoice > Patience)
            {
                Complain($"nothing can be pressed in {Scenes.Current}");
                yield break;
            }
            if (isLucky) HelpAlong();

            IEnumerable<double> move = dice.Next(100) switch
            {
                < 4 => Back(),
                < 12 => Drag(widgets.Count > 0 && dice.Next(2) == 0 ? Pointer.PixelOf(widgets[dice.Next(widgets.Count)]) : Anywhere(),
                    Anywhere()),
                < 20 when widgets.Count > 0 => Press(Choose(widgets), times: 2),
                _ when widgets.Count > 0 => Press(Choose(widgets), times: 1),
                _ => Press(Anywhere()) // a line that was read goes on
            };
            foreach (var seconds in move) yield return seconds;
            if (Scene.All<TextInput>().Find(field => field.IsFocused) is not null) Write();
            // Now and then he only watches, so that battles end and shows run out.
            yield return dice.Next(40) == 0 && widgets.Count > 0 ? 30 * dice.NextDouble() : 0.1 + dice.NextDouble() * dice.NextDouble();
        }
    }

    static void Complain(string what) => Log.Error("the monkey's game", new InvalidOperationException(what));

    /// <summary>Tells whether a press would end the run: beginning anew would leave nothing of a save that is to be tried.</summary>
    static bool EndsTheRun(Node widget) => widget.Name == "btnQuit" && GameWindow.Now is not null
        || widget == widget.GetAbove<SettingController>()?.btnReset && StagePlace.Cleared.Index > WorthKeeping;

    void HelpAlong()
    {
        if (dice.Next(3) == 0) HurtCommand.HurtAll(100);
        if (PvpGamePlayControl.instance is { gameStatus: GameStatus.Play } duel && dice.Next(20) == 0)
            foreach (var fighter in duel.dictOpponentTeam.Values) fighter.AttachByBloodPercent(100);
        if (Scenes.Current != GameDataManager.HomeScene || dice.Next(60) > 0) return;
        var present = new Reward(presents[dice.Next(presents.Length)], 0, (long)Math.Pow(10, 1 + 4 * dice.NextDouble()));
        Log.Line($"monkey: gets {present}");
        GameItemManager.GetInstance().Grant(present, CurrencySource.Other);
    }

    Node Choose(List<Node> widgets)
    {
        var chosen = widgets.MinBy(widget => (1 + presses.GetValueOrDefault(widget.Path)) * dice.NextDouble())!;
        presses[chosen.Path] = presses.GetValueOrDefault(chosen.Path) + 1;
        return chosen;
    }

    Vector2 Anywhere() => Screen.Size * new Vector2(dice.NextSingle(), dice.NextSingle());

    static IEnumerable<double> Back()
    {
        Log.Line("monkey: back");
        Keys.Press(Key.Escape);
        yield return 0.05;
    }

    static IEnumerable<double> Press(Node widget, int times)
    {
        Log.Line($"monkey: {times} x {widget.Path}");
        return Press(Pointer.PixelOf(widget), times);
    }

    static IEnumerable<double> Press(Vector2 pixel, int times = 1)
    {
        for (int i = 0; i < times; i++)
        {
            Pointer.Tap(pixel);
            yield return 0.04;
        }
    }

    void Write()
    {
        var text = writings[dice.Next(writings.Length)];
        Log.Line($"monkey: writes \"{text}\"");
        Keys.Type(text);
        if (dice.Next(2) == 0) Keys.Press(Key.Enter);
    }

    static IEnumerable<double> Drag(Vector2 from, Vector2 to)
    {
        const int Steps = 8;
        Log.Line($"monkey: drag {from} {to}");
        Pointer.Press(from);
        for (int step = 1; step <= Steps; step++)
        {
            yield return 0.01;
            Pointer.Move(Vector2.Lerp(from, to, step / (float)Steps));
        }
        Pointer.Release(to);
    }
}
