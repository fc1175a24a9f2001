namespace Grimhold;

/// <summary>A hero of the opponent.</summary>
public sealed class HeroPvpModel
{
    public int heroId, level, evolutionLevel, itemEquipID;
}
