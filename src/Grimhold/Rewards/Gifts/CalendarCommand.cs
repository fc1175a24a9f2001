/*
 * Sets how many days of the gift calendar count as taken and saves the player; text that is no
 * integer makes the parse throw.
 */
namespace Grimhold;

sealed class CalendarCommand()
    : ScriptCommand("calendar", "6  so many days of the gift calendar are taken; after stage and progress all are")
{
    public override Func<bool>? Run(string text)
    {
        Player.gift7day = int.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
        Save.SavePlayerData();
        return null;
    }
}
