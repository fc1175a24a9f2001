namespace Grimhold;

/// One line and one thing to press: with the press the battle goes on.
public abstract class BattleHint : Lesson
{
    /// What is said.
    [Names("term")] public string chatText = "";

    bool isDone;

    protected abstract Node? Target { get; }

    /// There is something to show it with.
    public virtual bool CanBegin => Target is not null;

    protected override Tip? Next() => isDone ? null : Press(chatText, Target);
    protected override void OnPressed() => isDone = true;
}
