namespace Grimhold;

/// <summary>What a new player begins with.</summary>
[DataFile("game_configuration")]
public class GameConfiguration
{
    public int initialCoins, initialDiamond, initialEnergy, initialLevel, initialViplevel;
}
