namespace Grimhold;

/// <summary>One line and one thing to press: with the press the battle goes on.</summary>
public abstract class BattleHint : Lesson
{
    /// <summary>What is said.</summary>
    [Names("term")] public string chatText = "";

    bool isDone;

    protected abstract Node? Target { get; }

    /// <summary>There is something to show it with.</summary>
    public virtual bool CanBegin => Target is not null;

    protected override Tip? Next() => isDone ? null : Press(chatText, Target);
    protected override void OnPressed() => isDone = true;
}
