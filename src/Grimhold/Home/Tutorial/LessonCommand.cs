/*
 * Learn hands back a check to be called repeatedly: it taps whatever the current lesson points at,
 * and is true once a lesson was seen and none is left.
 */
namespace Grimhold;

/// <summary>Goes through a lesson as a player does who follows the hand.</summary>
sealed class LessonCommand() : ScriptCommand("learn", "  wait for a lesson and follow it to its end")
{
    const double Patience = 60, Between = 0.4;

    public override Func<bool> Run(string text) => Learn();

    public static Func<bool> Learn()
    {
        double began = GameTime.Real, pressed = 0;
        bool hasBegun = false;
        return () =>
        {
            // The limit counts from the call of Learn, so waiting and all taps share the 60
            // seconds.
            if (GameTime.Real - began > Patience) throw new FormatException(hasBegun ? "the lesson does not end" : "there is no lesson");
            if (GreetCommand.TryWelcome()) return false; // somebody has joined in the middle of it
            // Before any lesson has appeared this is false, which keeps the command waiting.
            if (Scene.All<Lesson>() is not [var lesson, ..]) return hasBegun;
            hasBegun = true;
            if (GameTime.Real - pressed < Between || !(lesson.next.IsOn || lesson.hand.Node.IsOn)) return false;
            pressed = GameTime.Real;
            // The hand goes first if both are on.
            Pointer.Tap(Pointer.PixelOf(lesson.hand.Node.IsOn ? lesson.hand.Node : lesson.next));
            return false;
        };
    }
}
