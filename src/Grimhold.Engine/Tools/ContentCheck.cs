namespace Grimhold.Engine;

/// <summary>
/// Follows every reference of the content, as a compiler does for code. It has no list of what to look at: each class made
/// from ContentRule, in the engine, the game or the tests, takes part.
/// </summary>
public sealed class ContentCheck
{
    readonly List<ContentFault> faults = [];

    public void Fault(ContentFault fault) => faults.Add(fault);
    public void Fault(string file, int line, string text) => Fault(new(file, line, text));

    public static IEnumerable<ContentRule> Rules => Components.OneOfEach<ContentRule>();

    /// <summary>All that one rule finds.</summary>
    public static IReadOnlyList<ContentFault> Run(ContentRule rule)
    {
        var check = new ContentCheck();
        rule.Check(check);
        return [.. check.faults.Distinct()];
    }
}

/// <summary>Something that must hold for the content.</summary>
public abstract class ContentRule
{
    public abstract void Check(ContentCheck check);

    public override string ToString() => GetType().Name;
}
