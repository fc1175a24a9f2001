namespace Grimhold;

/// <summary>One line and one thing to press: with the press the battle goes on.</summary>
public abstract class BattleHint : Lesson
{
    /// <summary>What is said.</summary>
    [Names("term")] public string chatText = "";

    /// <summary>A few words beside what is to be pressed.</summary>
    [Names("term")] public string hint = "";

    /// <summary>It points on until it was pressed so often, or there is nothing left to press.</summary>
    public int presses = 1;

    int pressed;

    protected abstract Node? Target { get; }

    /// <summary>There is something to show it with.</summary>
    public virtual bool CanBegin => Target is not null;

    protected virtual Tip Advice => Press(chatText, Target) with { Hint = hint.Length > 0 ? hint : null };

    protected override Tip? Next() => pressed >= presses || pressed > 0 && Target is null ? null : Advice;
    protected override void OnPressed() => pressed++;
}
