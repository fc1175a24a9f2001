/*
 * Checks where a window opens, as text of the form "x y width height" and a last number. First
 * places a new window on a screen, Read parses a saved place or gives null, and On fits that place
 * to the screens there are now.
 */
using Rectangle = Microsoft.Xna.Framework.Rectangle;

namespace Grimhold.Tests.Engine;

public class WindowPlaceTests
{
    static readonly Rectangle wide = new(0, 0, 1920, 1080), second = new(1920, 0, 1280, 1024);

    [Theory]
    [InlineData(1920, 1080, "144 81 1632 918 0")]
    [InlineData(3440, 1440, "632 108 2176 1224 0")]
    [InlineData(1024, 768, "26 58 972 652 0")]
    [InlineData(1080, 1920, "81 144 918 1632 0")]
    public void TheFirstWindowTakesMostOfTheHeight(int width, int height, string place) =>
        Assert.Equal(place, WindowPlace.First(new(0, 0, width, height)).ToString());

    /// <summary>
    /// The height is 918 as on any start on this screen, and 918 * 9 / 16 gives the width of 516.
    /// </summary>
    [Fact]
    public void AScriptsWindowHasTheShapeOfTheDesign() =>
        Assert.Equal("702 81 516 918 0", WindowPlace.First(wide, isHigh: true).ToString());

    /// <summary>
    /// At x = -600 a window 800 wide still shows 200 pixels and stays. At -700 only 100 are left,
    /// so it is centred on the first screen: (1920 - 800) / 2 = 560.
    /// </summary>
    [Theory]
    [InlineData("2000 100 800 600 0", "2000 100 800 600 0")] // on the second screen
    [InlineData("-600 40 800 600 1", "-600 40 800 600 1")] // its right part can be taken hold of
    [InlineData("-700 40 800 600 0", "560 240 800 600 0")]
    [InlineData("100 -50 800 600 0", "560 240 800 600 0")] // its title would lie above the screen
    [InlineData("5000 100 3000 2000 0", "0 0 1920 1080 0")] // from a screen that is gone
    public void ItComesBackToWhereItWasLeftIfThatIsStillThere(string left, string place) =>
        Assert.Equal(place, WindowPlace.Read(left)!.Value.On([wide, second]).ToString());

    /// <summary>
    /// A missing number, a height of 0, a word and a number too large for an int all give null
    /// instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("1 2 800 600")]
    [InlineData("1 2 800 0 0")]
    [InlineData("1 2 800 six 0")]
    [InlineData("1 2 800 99999999999 0")]
    public void WhatIsNoPlaceCountsAsNone(string text) => Assert.Null(WindowPlace.Read(text));
}
