using System.Globalization;

namespace Grimhold.Server;

/// <summary>The fields of a request. Whatever is read from it is checked, and refused if it is not what was asked for.</summary>
sealed class Form(IReadOnlyList<KeyValuePair<string, string>> fields)
{
    const int ShortestDeviceId = 16;
    const NumberStyles General = NumberStyles.AllowDecimalPoint | NumberStyles.AllowExponent;

    static int LongestOf(string name) => name switch
    {
        "keyData" => 1 << 20,
        "data" => 1024,
        "fbToken" or "deviceToken" or "quorl_receive_uid" or "af_referrer_uid" => 128,
        _ => 256,
    };

    public string this[string name] => Find(name) ?? throw new Refusal(Status.BadField);

    /// <summary>The value of a field; none if the field is missing or repeated.</summary>
    public string? Find(string name)
    {
        string? found = null;
        foreach (var (key, value) in fields)
        {
            if (key != name) continue;
            if (found is not null) return null;
            found = value;
        }
        return found;
    }

    /// <summary>The value of a field that must be there, once, and not be too long.</summary>
    public string Require(string name)
    {
        var (value, longest) = (this[name], LongestOf(name));
        Refusal.Unless(value.Length <= longest || value.EnumerateRunes().Count() <= longest);
        return value;
    }

    public string DeviceId(string name)
    {
        Refusal.Unless(this[name].Length >= ShortestDeviceId);
        return this[name];
    }

    /// <summary>Reads a field that holds a whole number, written in digits alone.</summary>
    public long Whole(string name, long least = 0, long most = long.MaxValue)
    {
        Refusal.Unless(long.TryParse(this[name], NumberStyles.None, CultureInfo.InvariantCulture, out long value) && value >= least
            && value <= most);
        return value;
    }

    /// <summary>
    /// Reads an amount from 0 to 9E+18, rounded down; the game writes large ones as "1.5E+15". Read as a
    /// decimal, which loses no digit of them.
    /// </summary>
    public long Amount(string name)
    {
        Refusal.Unless(decimal.TryParse(this[name], General, CultureInfo.InvariantCulture, out decimal value) && value <= 9e18m);
        return (long)value;
    }

    /// <summary>Reads a total above 0, to 1E+30.</summary>
    public double Total(string name)
    {
        Refusal.Unless(double.TryParse(this[name], General, CultureInfo.InvariantCulture, out double value) && value is > 0 and <= 1e30);
        return value;
    }
}
