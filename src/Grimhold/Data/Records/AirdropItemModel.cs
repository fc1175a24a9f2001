namespace Grimhold;

/// <summary>What a crate from the sky holds.</summary>
public class AirdropItemModel
{
    public enum AirDropType { Coins, Cash, ReseachPoint, Skill, Item }

    public AirDropType airDropType;
    /// <summary>The amount that the crate gives; for battle items their id.</summary>
    public double value1;
    /// <summary>How many battle items the crate gives.</summary>
    public int value2;
}
