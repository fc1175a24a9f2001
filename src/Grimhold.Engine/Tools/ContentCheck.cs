namespace Grimhold.Engine;

/// <summary>
/// Follows every reference of the content, as a compiler does for code. It has no list of what to look at: each class made
/// from ContentRule, in the engine, the game or the tests, takes part.
/// </summary>
public sealed class ContentCheck
{
    readonly List<ContentFault> faults = [], notes = [];

    public void Fault(ContentFault fault) => faults.Add(fault);
    public void Fault(string file, int line, string text) => Fault(new(file, line, text));

    /// <summary>Notes something in the content that is not finished, but may stay so for now.</summary>
    public void Note(string file, int line, string text) => notes.Add(new(file, line, text));

    public static IEnumerable<ContentRule> Rules => Components.OneOfEach<ContentRule>();

    /// <summary>Finds all that breaks one rule. What the rule only notes goes to whoever wants to hear it.</summary>
    public static IReadOnlyList<ContentFault> Run(ContentRule rule, Action<ContentFault>? noted = null)
    {
        var check = new ContentCheck();
        rule.Check(check);
        if (noted is not null) check.notes.ForEach(noted);
        return [.. check.faults.Distinct()];
    }
}

/// <summary>A rule that must hold for the content.</summary>
public abstract class ContentRule
{
    public abstract void Check(ContentCheck check);

    public override string ToString() => GetType().Name;
}
