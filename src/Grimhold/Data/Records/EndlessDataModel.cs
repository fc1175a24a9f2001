namespace Grimhold;

/// <summary>The numbers by which the endless road grows.</summary>
public class EndlessDataModel
{
    public float levelMoneyValue1 = 300, levelMoneyValue2 = 600;
    public float powerLevel = 1.06f, powerUpgrade = 1.06f;
    /// <summary>How many kilometres the street keeps its look.</summary>
    public int numbLevelChangeBG = 30;
    public float zombieSpeed = 2;
    public float bossPercentOnWave = 10;
    public int heroStunTime = 15, heroProtectTime = 5;
}
