namespace Grimhold.Engine;

/// <summary>Something of the game that scripts can expect or wait for, known by its first word. Each script has its own.</summary>
public abstract class ScriptCondition(string name, string help)
{
    public string Name => name;

    /// <summary>What follows the name, then, after two blanks, what it means.</summary>
    public string Help => help;

    /// <summary>Takes the rest of the line. None if it holds, else what is there instead.</summary>
    public abstract string? Wrong(string text);

    /// <summary>Notes how things stand, for what asks about a change.</summary>
    public virtual void Mark() { }

    /// <summary>Before every frame of the game, for one that has to listen all the time.</summary>
    public virtual void Watch() { }
}
