namespace Grimhold;

/// The definition files, without folder and ending, that a record answers to.
[AttributeUsage(AttributeTargets.Class)]
public sealed class DataFileAttribute(params string[] names) : Attribute
{
    public IReadOnlyList<string> Names { get; } = names;
}
