namespace Grimhold;

/// <summary>
/// A stranger at the game: he presses whatever can be pressed, sometimes twice, drags, and uses the back key. What he has seldom
/// tried draws him most, so he gets everywhere. Each move stands in the log file.
/// </summary>
sealed class MonkeyCommand() : ScriptCommand("monkey", "600  press at random for so many seconds; fails at a dead end, and where the save differs from the game")
{
    /// <summary>Seconds without anything to press that count as a dead end.</summary>
    const double Patience = 60;

    /// <summary>Not the game's draws, so that a repeated run presses the same until the game itself differs.</summary>
    Random dice = new(0);
    readonly Dictionary<string, int> presses = [];

    public override Func<bool> Run(string text)
    {
        dice = new(Rand.Range(0, int.MaxValue));
        var moves = Moves(GameTime.Real + Decimal(text)).GetEnumerator();
        double due = 0;
        return () =>
        {
            if (GameTime.Real < due) return false;
            if (!moves.MoveNext()) return true;
            due = GameTime.Real + moves.Current;
            return false;
        };
    }

    /// <summary>Answers the seconds to wait after each step.</summary>
    IEnumerable<double> Moves(double end)
    {
        yield return 0.1; // what the script has just given reaches the save
        for (double lastChoice = GameTime.Real; GameTime.Real < end;)
        {
            if (SaveAudit.Difference() is { } difference) throw new FormatException($"the save differs from the game: {difference}");
            var widgets = Scene.All<Control>().Select(control => control.Node).Where(node => !EndsTheRun(node) && Script.IsFree(node)).ToList();
            if (widgets.Count > 0) lastChoice = GameTime.Real;
            else if (GameTime.Real - lastChoice > Patience) throw new FormatException($"nothing can be pressed in {Scenes.Current}");

            IEnumerable<double> move = dice.Next(100) switch
            {
                < 4 => Back(),
                < 12 => Drag(widgets.Count > 0 && dice.Next(2) == 0 ? Pointer.PixelOf(widgets[dice.Next(widgets.Count)]) : Anywhere(), Anywhere()),
                < 20 when widgets.Count > 0 => Press(Choose(widgets), times: 2),
                _ when widgets.Count > 0 => Press(Choose(widgets), times: 1),
                _ => []
            };
            foreach (var seconds in move) yield return seconds;
            // Now and then he only watches, so that battles end and shows run out.
            yield return dice.Next(40) == 0 ? 30 * dice.NextDouble() : 0.1 + dice.NextDouble() * dice.NextDouble();
        }
    }

    /// <summary>Beginning anew would leave nothing of the save that he is to try.</summary>
    static bool EndsTheRun(Node widget) => widget.Name == "btnQuit" || widget == widget.GetAbove<SettingController>()?.btnReset;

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
        var pixel = Pointer.PixelOf(widget);
        for (int i = 0; i < times; i++)
        {
            Pointer.Tap(pixel);
            yield return 0.04;
        }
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
