namespace Grimhold;

/// <summary>
/// A small value that the save keeps for a feature under a key of its own. Its kind, its default and its limits are said once, where it
/// is declared with <see cref="Stored"/>. What a frame writes is one transaction: a mark that guards a payment is there with the payment.
/// </summary>
public sealed class Stored<T>(string key, Func<string, T> read, Action<string, T> write)
{
    public T Value { get => read(key); set => write(key, value); }

    /// <summary>One of several values of the same kind: its number ends the key.</summary>
    public T this[int number] { get => read(key + number); set => write(key + number, value); }

    /// <summary>The value in words: a text that is made with this shows it, and not the name of a class.</summary>
    public override string ToString() => $"{Value}";
}

/// <summary>Declares stored values: <c>static readonly Stored&lt;int&gt; turns = Stored.Int("luckyspin.numb");</c></summary>
public static class Stored
{
    /// <summary>A whole number. A damaged one reads as its default.</summary>
    /// <param name="keep">A number that was never written is written with its default when it is first read.</param>
    /// <param name="least">Smaller ones are written as this.</param>
    public static Stored<int> Int(string key, int otherwise = 0, bool keep = false, int least = int.MinValue) =>
        new(key, at => Property.GetInt(at, otherwise, keep), (at, value) => Property.SetInt(at, Math.Max(least, value)));

    /// <summary>A whole number for callers that may come before the save is open: until then it reads as 0 and keeps nothing.</summary>
    public static Stored<int> EarlyInt(string key) => new(key, Property.TryGetInt, Property.TrySetInt);

    /// <summary>A number that can outgrow whole ones, or has a fraction.</summary>
    public static Stored<double> Double(string key, double otherwise = 0) =>
        new(key, at => Property.GetDouble(at, otherwise), Property.SetDouble);

    /// <summary>A switch, which is off until somebody sets it.</summary>
    public static Stored<bool> Switch(string key) => new(key, at => Property.GetInt(at) > 0, (at, on) => Property.SetInt(at, on ? 1 : 0));

    public static Stored<string> Text(string key) => new(key, at => Property.GetText(at), Property.SetText);

    /// <summary>A moment, as <see cref="Clock"/> writes it. One that was never set begins so long before it is first read.</summary>
    public static Stored<string> Moment(string key, int hoursAgo = 0) =>
        new(key, at => Property.GetText(at, Clock.Write(Clock.Now.AddHours(-hoursAgo)), keep: true), Property.SetText);
}
