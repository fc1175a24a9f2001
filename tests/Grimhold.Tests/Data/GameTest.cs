namespace Grimhold.Tests;

/// <summary>A test that begins with an empty save.</summary>
public abstract class GameTest
{
    protected GameTest()
    {
        TestHome.Fresh();
        World.Restart();
        Load();
        Profile._playerdata.Tutorial = 1; // from here on a start keeps what the player has
        Profile.SavePlayerData();
    }

    protected static GameItemManager Granter => GameItemManager.GetInstance();

    static void Load()
    {
        GameDataManager.GetInstance();
        ZombieSaveGameManager.instance.InitAllData();
    }

    /// <summary>As after closing the game and starting it again.</summary>
    protected void Reload()
    {
        World.Now.Frame(0.02);
        World.Now.EndFrame();
        World.Restart();
        Load();
    }
}
