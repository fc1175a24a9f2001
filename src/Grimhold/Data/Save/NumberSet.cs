using System.Buffers;

namespace Grimhold;

/// <summary>
/// Whole numbers from 0 up that the save remembers, such as the dates that have paid. Neighbours share a row of the key-value table.
/// </summary>
public sealed class NumberSet(string key)
{
    const int Neighbours = 256;

    public bool Contains(int number) => IsSet(Read(number), number);

    /// <summary>Adds a number to the set. False if it was in it already.</summary>
    public bool Add(int number)
    {
        var bits = Read(number);
        if (IsSet(bits, number)) return false;
        bits[number % Neighbours / 8] |= (byte)(1 << number % 8);
        Property.SetText(KeyOf(number), Convert.ToHexString(bits));
        return true;
    }

    string KeyOf(int number) => $"{key}.{number / Neighbours}";

    static bool IsSet(byte[] bits, int number) => (bits[number % Neighbours / 8] >> number % 8 & 1) == 1;

    byte[] Read(int number)
    {
        var bits = new byte[Neighbours / 8];
        var text = Property.GetText(KeyOf(number));
        if (text == "" || Convert.FromHexString(text, bits, out _, out int read) == OperationStatus.Done && read == bits.Length)
            return bits;
        Log.Once($"the saved value \"{KeyOf(number)}\" can't be read and counts as empty");
        return new byte[Neighbours / 8];
    }
}
