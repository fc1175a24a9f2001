namespace Grimhold.Tests;

/// <summary>Base of tests of the save itself, which is not open until they start.</summary>
public abstract class SaveTest() : GameTest(boot: false)
{
    protected string SavePath => Path.Combine(home, PlayerManager.DB_NAME);

    protected static void Start()
    {
        GameHost.Boot();
        Frame();
    }

    /// <summary>Ends the program and starts it again.</summary>
    protected static void StartAgain()
    {
        Restart();
        Frame();
    }
}
