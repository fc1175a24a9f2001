namespace Grimhold;

/// <summary>A rule that looks at each value of the definitions by itself.</summary>
abstract class RecordRule : ContentRule
{
    public override void Check(ContentCheck check)
    {
        foreach (var value in DefinitionFile.All.SelectMany(file => file.Values))
            if (FaultOf(value) is { } text) check.Fault(value.Fault(text));
    }

    /// <summary>Tells what is wrong with a value. None if it is sound, or none of this rule's business.</summary>
    protected abstract string? FaultOf(DefinitionFile.Value value);
}
