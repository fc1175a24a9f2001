namespace Grimhold.Tests;

/// <summary>Base of tests with a save of their own .</summary>
public abstract class SaveTest : WorldTest
{
    protected readonly string home = TestHome.Fresh();

    protected string SavePath => Path.Combine(home, PlayerManager.DB_NAME);

    /// <summary>As the program does it: the profile first, then the rows that need it.</summary>
    protected static void Start()
    {
        GameDataManager.GetInstance();
        Save.GetPlayerData();
        Frame();
    }

    /// <summary>Ends the program and starts it again.</summary>
    protected static void StartAgain()
    {
        World.Restart();
        Start();
    }
}
