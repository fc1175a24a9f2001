namespace Grimhold;

/// <summary>Welcomes everybody who has joined.</summary>
sealed class GreetCommand() : ScriptCommand("greet", "  wait for the greetings of those who have joined, and press them away")
{
    const double Patience = 20, Goes = 0.4;

    public override Func<bool> Run(string text)
    {
        double end = GameTime.Real + Patience, seen = 0;
        return () =>
        {
            if (GameTime.Real > end) throw new FormatException("somebody is not greeted");
            if (TryWelcome() || Greetings.GetInstance().AreDue) seen = GameTime.Real;
            return GameTime.Real > seen + Goes;
        };
    }

    /// <summary>Presses the button of an open greeting as soon as that can be done. Answers whether one is open.</summary>
    public static bool TryWelcome()
    {
        if (PopupManager.Instance.Top is not { } top || top.Get<JoiningUI>() is not { } greeting) return false;
        if (Script.IsFree(greeting.btnClose.Node)) Pointer.Tap(greeting.btnClose.Node);
        return true;
    }
}
