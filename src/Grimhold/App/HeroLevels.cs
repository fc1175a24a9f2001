namespace Grimhold;

/// <summary>What a feature counts when the player buys levels for a hero or ally.</summary>
public abstract class HeroLevels : Hook
{
    public abstract void Bought(int levels);
}
