namespace Grimhold;

/// <summary>The definition files, without folder and ending, that a record answers to.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DataFileAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names { get; } = names;
}
