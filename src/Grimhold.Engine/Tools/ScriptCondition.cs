namespace Grimhold.Engine;

/// <summary>Something of the game that scripts can expect or wait for, known by its first word. Each script has its own.</summary>
public abstract class ScriptCondition(string name, string help)
{
    public string Name => name;

    /// <summary>The condition's line of help: what follows the name, then, after two blanks, what it means.</summary>
    public string Help => help;

    /// <summary>Checks the condition with the rest of its line. None if it holds, else what is there instead.</summary>
    public abstract string? Wrong(string text);

    /// <summary>Notes how things stand, for a condition that asks about a change.</summary>
    public virtual void Mark() { }

    /// <summary>Called before every frame of the game, for a condition that has to listen all the time.</summary>
    public virtual void Watch() { }
}
