namespace Grimhold;

/// <summary>A lesson in a battle with one line and one thing to press: with the press the battle goes on.</summary>
public abstract class BattleHint : Lesson
{
    /// <summary>The term of the line that is said.</summary>
    [Names("term")] public string chatText = "";

    /// <summary>The term of a few words beside what is to be pressed.</summary>
    [Names("term")] public string hint = "";

    /// <summary>How many presses end the lesson; 0 if only that does, that there is nothing left to press.</summary>
    public int presses = 1;

    int pressed;

    protected abstract Node? Target { get; }

    /// <summary>Tells whether there is something on which the lesson can be shown.</summary>
    public virtual bool CanBegin => Target is not null;

    protected virtual Tip Advice => Press(chatText, Target) with { Hint = hint.Length > 0 ? hint : null };

    protected override Tip? Next() => presses > 0 && pressed >= presses || pressed > 0 && Target is null ? null : Advice;
    protected override void OnPressed() => pressed++;
}
