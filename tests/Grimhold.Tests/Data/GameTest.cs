namespace Grimhold.Tests;

/// <summary>A test that begins with an empty save.</summary>
public abstract class GameTest
{
    protected GameTest()
    {
        TestHome.Fresh();
        World.Restart();
        Player = Load();
        Player._playerdata.Tutorial = 1; // from here on a start keeps what the player has
        Player.SavePlayerData();
    }

    protected PlayerModel Player { get; private set; }
    protected static GameItemManager Granter => GameItemManager.GetInstance();

    static PlayerModel Load()
    {
        var profile = GameDataManager.GetInstance().playerData;
        ZombieSaveGameManager.instance.InitAllData();
        return profile;
    }

    /// <summary>As after closing the game and starting it again.</summary>
    protected void Reload()
    {
        World.Now.Frame(0.02);
        World.Now.EndFrame();
        World.Restart();
        Player = Load();
    }
}
