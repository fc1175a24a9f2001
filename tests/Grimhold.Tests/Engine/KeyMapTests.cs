/*
 * Pins the rule of KeyMap.Find: a plain Latin letter decides by itself, Cyrillic and Thai ones go
 * by the key's place, and ö gives Key.Other.
 */
namespace Grimhold.Tests.Engine;

public class KeyMapTests
{
    const int PlaceOfA = 4, PlaceOfQ = 20, PlaceOfV = 25, PlaceOfX = 27;

    [Theory]
    [InlineData('a', PlaceOfQ, Key.A)] // French
    [InlineData('ф', PlaceOfA, Key.A)] // Russian
    [InlineData('м', PlaceOfV, Key.V)]
    [InlineData('อ', PlaceOfV, Key.V)] // Thai
    [InlineData('ö', PlaceOfX, Key.Other)] // Turkish, whose X lies elsewhere
    [InlineData(0x4000003A, 58, Key.F1)]
    public void CommandsWorkOnEveryKeyboard(int symbol, int place, Key key) => Assert.Equal(key, KeyMap.Find(symbol, place));
}
