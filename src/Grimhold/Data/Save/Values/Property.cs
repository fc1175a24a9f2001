using System.Globalization;

namespace Grimhold;

/// <summary>
/// Values of the save's key-value table. A feature declares its own as <see cref="Stored{T}"/>; this is for what lies below, and for keys
/// that code puts together. Marks that guard a payment belong here and not among the preferences: what a frame writes is one transaction,
/// so mark and reward are both there or neither. A key that was never written reads as its default, and so does a value that can't be read.
/// </summary>
static class Property
{
    /// <param name="keep">A key that was never written is written with its default.</param>
    public static string GetText(string key, string otherwise = "", bool keep = false)
    {
        if (Db.Property(key)?.Trim() is { } value) return value;
        if (keep) SetText(key, otherwise);
        return otherwise;
    }

    public static void SetText(string key, string value) => Db.SetProperty(key, value);

    /// <inheritdoc cref="GetText"/>
    public static int GetInt(string key, int otherwise = 0, bool keep = false)
    {
        if (Db.Property(key) is { } value) return Whole(key, value, otherwise);
        if (keep) SetInt(key, otherwise);
        return otherwise;
    }

    public static void SetInt(string key, int value) => SetText(key, Text(value));

    /// <summary>Adds to a whole number.</summary>
    public static void Add(string key, int more = 1) => SetInt(key, GetInt(key) + more);

    public static double GetDouble(string key, double otherwise = 0) =>
        double.TryParse(GetText(key, Text(otherwise)), CultureInfo.InvariantCulture, out double value) && double.IsFinite(value) ? value
            : Unreadable(key, otherwise);

    public static void SetDouble(string key, double value) => SetText(key, Text(value));

    /// <summary>All keys that begin so and end in a number.</summary>
    public static IEnumerable<(int Number, int Value)> GetInts(string prefix)
    {
        foreach (var row in Db.Query<GamePropertyDB>("select * from GamePropertyDB where pKey > ? and pKey < ?", prefix, prefix + ":"))
            if (int.TryParse(row.pKey![prefix.Length..], CultureInfo.InvariantCulture, out int number))
                yield return (number, Whole(row.pKey, row.pValue, 0));
    }

    static string Text(IFormattable value) => value.ToString(null, CultureInfo.InvariantCulture);

    static int Whole(string key, string? text, int otherwise) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int value) ? value : Unreadable(key, otherwise);

    static T Unreadable<T>(string key, T otherwise)
    {
        Log.Once($"the saved value \"{key}\" is no number and counts as its default");
        return otherwise;
    }

    // ---------------------------------------------------------------- for callers that may come before the save is open

    /// <summary>Reads a whole number; 0 while the save is not open.</summary>
    public static int TryGetInt(string key) => PlayerManager._instance is null ? 0 : GetInt(key);

    /// <summary>Writes a whole number; nothing while the save is not open.</summary>
    public static void TrySetInt(string key, int value)
    {
        if (PlayerManager._instance is not null) SetInt(key, value);
    }
}
