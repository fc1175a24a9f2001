/*
 * Covers the pile of popups: what the back key closes, where the shade lies, how an alert is used
 * again and how a question is answered. Popups are children of PopupManager's node, and their
 * order there is the order in which they lie. OpenPopups names them from the lowest to the
 * uppermost and leaves out one that is still folding up.
 */
namespace Grimhold.Tests;

public class PopupTests : AppTest
{
    [Theory, InlineData(1), InlineData(0)] // in a pause, too
    public void BackClosesTheUppermostAndOnlyThat(float timeScale)
    {
        GameTime.Scale = timeScale;
        Main.ShowPopupQuitGame();
        Main.ShowPopupConfirm("", "Sure?");
        Main.ShowAlert("", "Hello");
        Frame();
        var alert = Scene.Find("PopupSystemsAlert");
        PressBack();
        Assert.Equal("PopupSystemsQuitGame PopupSystemsConfirm", OpenPopups());
        PressBack(); // while the alert still folds up
        Assert.Equal("PopupSystemsQuitGame", OpenPopups());
        PressBack();
        Play(0.5);
        // A closed popup leaves the list at once, but its node is gone only after the folding has
        // been played.
        Assert.True(alert!.IsGone);
        Assert.Equal(1, PopupManager.Instance.Node.ChildCount); // the shade
        Assert.False(PopupManager.Instance.transparent.Node.IsActive);
    }

    [Fact]
    public void TheShadeLiesBelowTheUppermost()
    {
        Main.ShowPopupQuitGame();
        Main.ShowPopupConfirm("", "Sure?");
        Frame();
        Assert.Equal(["PopupSystemsQuitGame", "transparent", "PopupSystemsConfirm"], Order());
        // This goes past the usual closing. By the next frame the manager has to notice it, drop
        // the popup from its children and move the shade down.
        PopupManager.Instance.Top!.Node.IsOn = false; // however it goes
        Frame();
        Assert.Equal(["transparent", "PopupSystemsQuitGame"], Order());
        Assert.True(PopupManager.Instance.transparent.Node.IsActive);

        static IEnumerable<string> Order() => PopupManager.Instance.Node.Children.Select(n => n.Name);
    }

    [Fact]
    public void AnOpenAlertTakesOverTheNextMessage()
    {
        Main.ShowAlert("", "One");
        Main.ShowPopupQuitGame();
        Main.ShowAlert("Two", "2");
        // The alert was opened first but is named last: the new message also lifts it above the
        // quit question.
        Assert.Equal("PopupSystemsQuitGame PopupSystemsAlert", OpenPopups());
        Assert.Equal("2", Scene.Single<AlertController>()!.lblContent.Text);
        PressBack();
        Main.ShowAlert("", "Three"); // the old one is on its way out
        Assert.Equal("PopupSystemsQuitGame PopupSystemsAlert", OpenPopups());
    }

    [Fact]
    public void EitherAnswerClosesTheQuestionOnce()
    {
        int yes = 0, no = 0;
        Ask();
        Scene.Single<PopupConfirmController>()!.YesAction();
        Assert.Equal((1, 0, ""), (yes, no, OpenPopups()));
        Play(0.3);
        Ask();
        Play(0.3);
        var button = Scene.Find("btnNo")!;
        // Two taps without a frame between them must count as one answer, or no would become 2.
        Pointer.Tap(button);
        Pointer.Tap(button);
        Play(0.1);
        Assert.Equal((1, 1, ""), (yes, no, OpenPopups()));

        void Ask() => Main.ShowPopupConfirm("", "Sure?", yesAction: () => yes++, noAction: () => no++);
    }

    [Fact]
    public void TheBackKeyIsSwallowedOnceOrInATutorialButAlwaysClosesAMessage()
    {
        Main.ShowPopupConfirm("", "Sure?");
        // The flag swallows a single press and is then back, since the last press below closes the
        // question without anyone setting it.
        Game.canDissmissPopup = false; // something closed itself with this press
        PressBack();
        Assert.Equal("PopupSystemsConfirm", OpenPopups());
        Game.onTutorial = true;
        Main.ShowAlert("", "Hello");
        PressBack();
        Assert.Equal("PopupSystemsConfirm", OpenPopups());
        PressBack();
        Assert.Equal("PopupSystemsConfirm", OpenPopups());
        Game.onTutorial = false;
        PressBack();
        Assert.Equal("", OpenPopups());
    }
}
