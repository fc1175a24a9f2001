using System.Reflection;

namespace Grimhold;

/// <summary>
/// A check of the content: every definition file fits its record, and the pictures, figures, sounds and texts that it names exist.
/// </summary>
sealed class DefinitionRule : ContentRule
{
    public override void Check(ContentCheck check)
    {
        foreach (var file in DefinitionFile.All)
        {
            file.Faults.ForEach(check.Fault);
            foreach (var value in file.Values)
                if (Fault(value) is { } text) check.Fault(value.Fault(text));
        }
    }

    static string? Fault(DefinitionFile.Value value) => value.Content switch
    {
        Sprite picture => ContentNames.Fault("picture", picture.Name),
        string name when value.Field.GetCustomAttribute<NamesAttribute>() is { } names => ContentNames.Fault(names.Kind, name),
        _ => null
    };
}
