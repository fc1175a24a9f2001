namespace Grimhold;

/// <summary>How the endless road grows.</summary>
public class EndlessDataModel
{
    public float levelMoneyValue1 = 300, levelMoneyValue2 = 600;
    public float powerLevel = 1.06f, powerUpgrade = 1.06f;
    /// <summary>Kilometres before the street changes.</summary>
    public int numbLevelChangeBG = 30;
    public float zombieSpeed = 2;
    public float bossPercentOnWave = 10;
    public int heroStunTime = 15, heroProtectTime = 5;
}
