/*
 * Hands a key and value to the remote settings, then reports a key that the prefs lack.
 */
namespace Grimhold;

sealed class TuneCommand() : ScriptCommand("tune", "bannerAds 1  a value of the remote tuning, by its key")
{
    /// <summary>
    /// Kept between calls, so earlier values are sent again with the new one.
    /// </summary>
    readonly Dictionary<string, string> answer = [];

    public override Func<bool>? Run(string text)
    {
        if (Words(text) is not [var key, var value]) throw new FormatException("say key and value: tune bannerAds 1");
        answer[key] = value;
        Remote.HandleRemoteSettings(answer);
        return Prefs.Has(key) ? null : throw new FormatException($"the tuning has no key \"{key}\"");
    }
}
