/*
 * Changes the language in a running game and checks that screens opened before, and menus still
 * open, show the new one.
 */
namespace Grimhold.Tests;

public class LanguageTests : GameTest
{
    [Theory]
    [InlineData("tap tabHeroes", "tap tabFight", "PopupSystemsHomeHeroes")]
    [InlineData("tap btnMap", "key back", "PopupSystemCampaignDetail")]
    public void WhatCodeWroteOnceDoesNotOutlastAChange(string open, string leave, string screen)
    {
        const string English = "written once";
        Do("progress 7 5", open, "wait 0.5");
        // The marker stands for text that code has set. A label that still has it after the
        // reopening was not written again.
        foreach (var label in Widget(screen).GetAllBelow<Label>()) label.Text = English;
        Do(leave, "wait 0.5", "language German", open, "wait 0.5", $"expect {screen}");
        Assert.DoesNotContain(Scene.All<Label>(), label => label.Text == English);
    }

    /// <summary>The settings, and with them the choice of a language, open above this menu.</summary>
    [Fact]
    public void AnOpenMenuSaysInTheNewLanguageWhatOpensLater() =>
        Do("progress 1 5", "tap btnMore", "wait 0.5", "expect PopupMore/lblName Stage 90", "language German",
            "expect PopupMore/lblName Etappe 90");
}
