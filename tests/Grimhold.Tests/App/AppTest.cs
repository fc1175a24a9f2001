namespace Grimhold.Tests;

/// Base of tests that begin as the program does, on an empty save.
public abstract class AppTest : WorldTest
{
    protected static MainController Main => MainController.GetInstance();

    protected AppTest()
    {
        TestHome.Fresh();
        GameHost.Prepare();
    }

    protected static void PressBack()
    {
        Keys.Press(Key.Escape);
        Frame();
    }

    /// Names of the popups that are open, the uppermost last.
    protected static string OpenPopups() =>
        string.Join(' ', PopupManager.Instance.Node.Children.Where(n => n.Get<PopupController>() is { IsOpen: true }).Select(n => n.Name));
}
