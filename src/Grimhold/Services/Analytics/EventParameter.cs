using System.Globalization;

namespace Grimhold;

/// <summary>
/// A value of an event. Its kind is part of the event's contract: the service keeps texts, whole numbers and fractions apart.
/// </summary>
public readonly record struct EventParameter
{
    public string Name { get; }
    public string? Text { get; }
    public long? Integer { get; }
    public double? Floating { get; }

    public EventParameter(string name, string value)
    {
        Name = name;
        Text = value;
    }
    public EventParameter(string name, long value)
    {
        Name = name;
        Integer = value;
    }
    public EventParameter(string name, double value)
    {
        Name = name;
        Floating = value;
    }

    /// <summary>The parameter as text: "amount=2.5".</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Name}={Text}{Integer}{Floating}");
}
