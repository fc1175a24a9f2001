/*
 * Changes templates and pictures under the running game and checks who gets to see the new
 * content. Edit writes a template while a ContentWatch is looking and returns when the version of
 * the templates has risen. Screens are compared by identity: the same widget means it was kept,
 * another one that it was built anew. Pictures work the other way round, as the object stays and
 * its content is exchanged.
 */
namespace Grimhold.Tests;

/// <summary>Tests of what happens when a developer changes content while the game runs from its repository.</summary>
public class LiveEditTests : GameTest
{
    readonly string content = TestHome.Fresh();

    /// <summary>Saves some template, as an editor does. What is built on it could be anything.</summary>
    void Edit()
    {
        int version = Templates.Version;
        var folder = Directory.CreateDirectory(Path.Combine(content, "templates", "app")).FullName;
        // The watch has to run before the file is written, or the change would go unnoticed and
        // the wait below would not end well.
        using var watch = new ContentWatch(content);
        File.WriteAllText(Path.Combine(folder, "Sign.xml"), "<widget/>");
        InRealTime(() => Templates.Version > version);
    }

    [Theory]
    [InlineData("tap tabHeroes", "tap tabFight", "PopupSystemsHomeHeroes")]
    [InlineData("tap btnMap", "key back", "PopupSystemCampaignDetail")]
    public void WhatIsKeptShowsItWhenItOpensNext(string open, string leave, string screen)
    {
        Do("progress 7 5", open, "wait 0.5");
        var before = Widget(screen);
        Do(leave, "wait 0.5", open, "wait 0.5");
        // Without an edit the screen is kept and shown again. This makes the different widget at
        // the end a result of the edit and not of reopening.
        Assert.Same(before, Widget(screen));
        Do(leave, "wait 0.5");
        Edit();
        Do(open, "wait 0.5", $"expect {screen}");
        Assert.NotSame(before, Widget(screen));
    }

    [Fact]
    public void TheOpenTabShowsItAtOnce()
    {
        Do("progress 7 5", "tap tabHeroes", "wait 0.5");
        var before = Widget("PopupSystemsHomeHeroes");
        Edit();
        Frame();
        Assert.True(before.IsGone);
        Do("expect PopupSystemsHomeHeroes");
    }

    [Fact]
    public void WhoeverHoldsAPictureHoldsTheNewOne()
    {
        var before = Sprites.Source;
        var coin = Sprites.Get("ui/icon_coin");
        var held = (coin.Name, coin.Size);
        var gem = Sprites.Get("ui/icon_gem");
        var size = gem.Size;
        try
        {
            // The gem has no picture for now, and the coin gets that of the hall. Both objects are
            // held from before, so Renew has to change them in place.
            Sprites.Source = name => name == "ui/icon_gem" ? null : PictureFiles.Find(name == coin.Name ? "ui/backgrounds/hall" : name);
            Sprites.Renew();
            Assert.Equal(Sprites.Get("ui/backgrounds/hall").Size, coin.Size);
            Sprites.Source = before;
            Sprites.Renew();
            Assert.Equal(size, gem.Size); // it was away for a while
        }
        finally
        {
            // The source is static and would otherwise stay changed for later tests if an
            // assertion fails.
            Sprites.Source = before;
            Sprites.Renew();
        }
        Assert.Equal(held, (coin.Name, coin.Size));
    }
}
