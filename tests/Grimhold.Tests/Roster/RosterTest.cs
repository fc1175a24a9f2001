/*
 * Prepares a player by console commands and grants, and tells which popup is on top.
 */
namespace Grimhold.Tests;

/// <summary>Base of tests of the Heroes tab's pages and popups.</summary>
public abstract class RosterTest : GameTest
{
    protected static void OpenTab(string squad, double coins = 0, int gems = 0)
    {
        Do($"progress 3 1 {squad}");
        (Player.money, Player.diamond) = (coins, gems);
        // The balances are set after the progress command and saved at once, so that a restart
        // finds them.
        Save.SavePlayerData();
        Do("tap \"Heroes\"", "wait 0.5");
    }

    protected static CharacterModel NewAlly(int kind, int stars = 1)
    {
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.AllyHero, kind, 1, stars), CurrencySource.Other);
        Greetings.GetInstance().Forgo();
        Frame();
        // Relies on the newest ally standing last in the roster.
        return AllyRoster.All[^1];
    }

    protected static bool IsOpen(string popup) => PopupManager.Instance.Top?.Node.Name == popup;
}
