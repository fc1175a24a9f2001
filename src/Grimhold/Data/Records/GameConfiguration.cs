namespace Grimhold;

/// What a new player begins with.
[DataFile("game_configuration")]
public class GameConfiguration
{
    public int initialCoins, initialDiamond, initialEnergy, initialLevel, initialViplevel;
}
