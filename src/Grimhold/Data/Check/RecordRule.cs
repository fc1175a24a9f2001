namespace Grimhold;

/// <summary>A rule that looks at each record of the definitions by itself.</summary>
abstract class RecordRule : ContentRule
{
    public override void Check(ContentCheck check)
    {
        foreach (var value in DefinitionFile.All.SelectMany(file => file.Values))
            if (FaultOf(value.Content) is { } text)
            {
                var fault = value.Fault(text);
                check.Fault(fault.File, fault.Line, fault.Text);
            }
    }

    /// <summary>None if it is sound, or none of this rule's business.</summary>
    protected abstract string? FaultOf(object? content);
}
