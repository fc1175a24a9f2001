/*
 * Sets the mood that SocialStandIn reads when it answers, and that GamesBoardsStandIn reads at
 * sign-in.
 */
namespace Grimhold;

sealed class SocialCommand()
    : ScriptCommand("social", "ok | cancel | error  how signing in to the social network and the games service ends")
{
    public override Func<bool>? Run(string text)
    {
        ((SocialStandIn)Platform.Now.WithStandIns().Social!).mood = Choice<SocialStandIn.Mood>(text);
        return null;
    }
}
