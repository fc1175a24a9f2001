using System.Reflection;

namespace Grimhold;

/// <summary>Every definition file fits its record, and the pictures, figures, sounds and texts that it names exist.</summary>
sealed class DefinitionRule : ContentRule
{
    public override void Check(ContentCheck check)
    {
        foreach (var file in DefinitionFile.All)
        {
            foreach (var fault in file.Faults) check.Fault(fault.File, fault.Line, fault.Text);
            foreach (var value in file.Values)
                if (Fault(value) is { } text)
                {
                    var fault = value.Fault(text);
                    check.Fault(fault.File, fault.Line, fault.Text);
                }
        }
    }

    static string? Fault(DefinitionFile.Value value) => value.Content switch
    {
        Sprite picture => ContentNames.Fault("picture", picture.Name),
        string name when value.Field.GetCustomAttribute<NamesAttribute>() is { } names => ContentNames.Fault(names.Kind, name),
        _ => null
    };
}
