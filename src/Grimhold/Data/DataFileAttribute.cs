namespace Grimhold;

/// <summary>Names the definition files, without folder and ending, that are read into a record.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DataFileAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names { get; } = names;
}
