/*
 * Checks that signals bound in a template work in its copies and that a failing handler does not
 * stop the rest. `Bell` writes down what it hears, and `Bind` makes the kind of operation that a
 * template stores: a target, a method and fixed arguments.
 */
namespace Grimhold.Tests;

public class SignalTests
{
    sealed class Bell : Component
    {
        public Signal Rung { get; set; } = new();
        public Signal<int> Counted { get; set; } = new();
        public List<string> Heard = [];

        public void Hear() => Heard.Add("hear");
        public void HearMany(int times, string what) => Heard.Add($"{times} {what}");
        public void HearCount(int count) => Heard.Add($"count {count}");
    }

    /// <summary>
    /// Finds public methods by name. Arguments given here are fixed; a method bound without any can
    /// take its value from `Raise`, as `HearCount` takes the 7.
    /// </summary>
    static Operation Bind(Component target, string name, params object?[] arguments) =>
        new() { Target = target, Call = new(target.GetType(), target.GetType().GetMethod(name)!, arguments) };

    [Fact]
    public void ACopyKeepsWhatTheTemplateBoundAndRunsItOnItself()
    {
        World.Restart();
        var template = new Node("bell");
        var bell = template.Add<Bell>();
        bell.Rung.Bound = [Bind(bell, "Hear"), Bind(bell, "HearMany", 3, "bells")];
        bell.Counted.Bound = [Bind(bell, "HearCount")];
        // Added by code and not bound, so the copy must not take it over: the closure would write
        // into the template's bell.
        bell.Rung += () => bell.Heard.Add("by code");

        var copy = template.Copy().Get<Bell>()!;
        copy.Rung.Raise();
        copy.Counted.Raise(7);

        Assert.Equal(["hear", "3 bells", "count 7"], copy.Heard);
        Assert.Empty(bell.Heard);
    }

    [Fact]
    public void AFailingHandlerEndsOnlyItself()
    {
        World.Restart();
        var said = new List<string>();
        // The sink is shared by the whole process and has to be put back even when a check fails.
        var sink = Log.Sink;
        Log.Sink = said.Add;
        try
        {
            int heard = 0;
            var signal = new Signal();
            LoggedErrors.Expect("torn rope");
            signal += () => throw new InvalidOperationException("torn rope");
            // Added behind the failing handler, so it is heard only if `Raise` goes on after the
            // exception.
            signal += () => heard++;
            signal.Raise();
            Assert.Equal(1, heard);
            Assert.Contains("torn rope", Assert.Single(said));
        }
        finally { Log.Sink = sink; }
    }
}
