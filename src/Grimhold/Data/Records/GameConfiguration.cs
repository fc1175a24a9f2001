namespace Grimhold;

/// What a new player begins with.
public class GameConfiguration
{
    public int initialCoins, initialDiamond, initialEnergy, initialLevel, initialViplevel;
}
