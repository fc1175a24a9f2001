namespace Grimhold;

/// <summary>One line and one thing to press: with the press the battle goes on.</summary>
public abstract class BattleHint : Lesson
{
    /// <summary>What is said.</summary>
    [Names("term")] public string chatText = "";

    /// <summary>A few words beside what is to be pressed.</summary>
    [Names("term")] public string hint = "";

    bool isDone;

    protected abstract Node? Target { get; }

    /// <summary>There is something to show it with.</summary>
    public virtual bool CanBegin => Target is not null;

    protected virtual Tip Advice => Press(chatText, Target) with { Hint = hint.Length > 0 ? hint : null };

    protected override Tip? Next() => isDone ? null : Advice;
    protected override void OnPressed() => isDone = true;
}
