namespace Grimhold;

/// <summary>The weapon of one of the opponent's heroes.</summary>
public sealed class ItemPvpModel
{
    public int itemID, level, evolutionLevel;
}
