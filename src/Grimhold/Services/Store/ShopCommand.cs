/*
 * Turns the word into a mood of the desktop store; with another store the cast throws.
 */
namespace Grimhold;

sealed class ShopCommand()
    : ScriptCommand("shop", "ok | pending | refused | interrupted | down  how the store answers, until the game ends")
{
    public override Func<bool>? Run(string text)
    {
        ((DesktopStore)Platform.Now.Store).mood = Choice<DesktopStore.Mood>(text);
        return null;
    }
}
