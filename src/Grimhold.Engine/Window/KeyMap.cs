namespace Grimhold.Engine;

/// <summary>Finds the keys that the game knows among those of all keyboards.</summary>
public static class KeyMap
{
    const int A = 4, Z = 29, LastLatinLetter = 0x24F, NoLetter = 0x40000000;

    /// <param name="symbol">What stands on the key, as the window's library numbers it.</param>
    /// <param name="place">The place of the key. Where no Latin letter stands on it, it counts as the one of an English keyboard.</param>
    public static Key Find(int symbol, int place) =>
        symbol is > LastLatinLetter and < NoLetter && place is >= A and <= Z ? KeyOf('a' + place - A) : KeyOf(symbol);

    static Key KeyOf(int symbol) => symbol switch
    {
        27 => Key.Escape,
        13 or 0x40000058 => Key.Enter,
        9 => Key.Tab,
        8 => Key.Backspace,
        127 => Key.Delete,
        32 => Key.Space,
        'a' => Key.A,
        'c' => Key.C,
        'v' => Key.V,
        'x' => Key.X,
        0x4000004F => Key.Right,
        0x40000050 => Key.Left,
        0x40000051 => Key.Down,
        0x40000052 => Key.Up,
        0x4000004A => Key.Home,
        0x4000004D => Key.End,
        0x4000003A => Key.F1,
        0x4000003B => Key.F2,
        0x4000003C => Key.F3,
        0x40000044 => Key.F11,
        0x40000045 => Key.F12,
        _ => Key.Other,
    };
}
