namespace Grimhold.Engine;

/// <summary>
/// Marks a text as the name of something: a term, a sound, a scene. The content check then knows what may stand there: in templates,
/// in data, and in code, where it also finds the fixed texts that are only handed on to here.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter | AttributeTargets.ReturnValue)]
public sealed class NamesAttribute(string kind) : Attribute
{
    /// <summary>The kind of a text that is a name only sometimes: the check lets all pass.</summary>
    public const string Anything = "anything";

    public string Kind => kind;
}
