namespace Grimhold.Tests;

/// <summary>Base of tests of what the player owns.</summary>
public abstract class ProfileTest : GameTest
{
    protected ProfileTest()
    {
        Player.Tutorial = 1; // from here on a start keeps what the player has
        Profile.SavePlayerData();
    }

    protected static GameItemManager Granter => GameItemManager.GetInstance();
}
