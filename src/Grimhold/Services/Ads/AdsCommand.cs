/*
 * Sets the mood of the ads from the command's text; the cast needs Platform.Now.Ads to be
 * PictureAds.
 */
namespace Grimhold;

sealed class AdsCommand() : ScriptCommand("ads", "ok | none | fail  there are ads, there are none, or they do not play")
{
    public override Func<bool>? Run(string text)
    {
        ((PictureAds)Platform.Now.Ads).mood = Choice<PictureAds.Mood>(text);
        return null;
    }
}
