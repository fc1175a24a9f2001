using System.Globalization;

namespace Grimhold;

/// <summary>Values of the key-value table. A key that was never written reads as its default; some keys are then written with it.</summary>
static class Property
{

    public static string GetText(string key, string otherwise = "", bool keep = false)
    {
        if (Db.Property(key)?.Trim() is { } value) return value;
        if (keep) SetText(key, otherwise);
        return otherwise;
    }

    public static void SetText(string key, string value) => Db.SetProperty(key, value);

    public static int GetInt(string key, int otherwise = 0, bool keep = false) =>
        int.Parse(GetText(key, Text(otherwise), keep), CultureInfo.InvariantCulture);

    public static void SetInt(string key, int value) => SetText(key, Text(value));

    public static double GetDouble(string key, double otherwise = 0) =>
        double.Parse(GetText(key, Text(otherwise)), CultureInfo.InvariantCulture);

    public static void SetDouble(string key, double value) => SetText(key, Text(value));

    /// <summary>All keys that begin so and end in a number.</summary>
    public static IEnumerable<(int Number, int Value)> GetInts(string prefix)
    {
        foreach (var row in Db.Query<GamePropertyDB>("select * from GamePropertyDB where pKey > ? and pKey < ?", prefix, prefix + ":"))
            if (int.TryParse(row.pKey![prefix.Length..], CultureInfo.InvariantCulture, out int number))
                yield return (number, int.Parse(row.pValue!, CultureInfo.InvariantCulture));
    }

    static string Text(IFormattable value) => value.ToString(null, CultureInfo.InvariantCulture);

    // ---------------------------------------------------------------- for callers that may come before the save is open

    /// <summary>0 while there is no save owner, and for a value that is no number.</summary>
    public static int TryGetInt(string key)
    {
        if (PlayerManager._instance is null) return 0;
        try { return GetInt(key); }
        catch (Exception e)
        {
            Log.Error($"reading \"{key}\"", e);
            return 0;
        }
    }

    /// <summary>Nothing while there is no save owner.</summary>
    public static void TrySetInt(string key, int value)
    {
        if (PlayerManager._instance is null) return;
        try { SetInt(key, value); }
        catch (Exception e) { Log.Error($"writing \"{key}\"", e); }
    }
}
