/*
 * Raises the window's minimise signal during scripted play and checks that the pause popup opens
 * and battle time stands still. The script lines passed to Do bring the game into its state first,
 * and Battle.timePlay, read before and after, tells whether the battle ran on.
 */
namespace Grimhold.Tests;

public class PauseTests : BattleTest
{
    /// <summary>The endless road goes on by itself. What a popup holds already needs no second one.</summary>
    [Theory]
    [InlineData(true, "stage 1 4 1:10", "wait 4")]
    [InlineData(true, "progress 7 5 1:70:3 2:70:3", "scene BossHunterScene", "wait 2")]
    [InlineData(true, "progress 7 5 1:70:3 2:70:3", "scene BossEventScene", "wait 2")]
    [InlineData(false, "progress 4 5 1:70:2 2:70:2", "road 1 40 100", "scene EndlessGameplay", "wait 2")]
    [InlineData(false, "stage 3 5 1:60", "wait 4", "open PopupSystemsConfirm", "wait 0.5")]
    public void WhoMinimisesTheWindowFindsTheBattleWhereItWas(bool pauses, params string[] lines)
    {
        Do(lines);
        // The body runs before the increment part, so the signal precedes each of the 60 frames.
        for (int i = 0; i < 60; i++, Frame()) GameWindow.Minimised.Raise();
        Assert.Equal(pauses, GamePopupInGameController.instance!.popupPause.IsOpen);
        if (!pauses) return;
        float before = Battle.timePlay;
        Play(2);
        Assert.Equal(before, Battle.timePlay);
        Do("tap btnContinue", "wait 1");
        Assert.True(Battle.timePlay > before);
    }

    /// <summary>Who looks away while it loads misses nothing of it.</summary>
    [Fact]
    public void ABattleThatBeginsUnseenWaits()
    {
        Do("progress 7 5 1:70:3", "scene GamePlay_City1");
        // Repeated for 300 frames because the scene is still loading at first; the battle may run
        // half a second at most before it is held.
        for (int i = 0; i < 300; i++, Frame()) GameWindow.Minimised.Raise();
        Assert.True(GamePopupInGameController.instance!.popupPause.IsOpen);
        Assert.InRange(Battle.timePlay, 0, 0.5);
    }
}
