namespace Grimhold;

/// What a crate from the sky holds.
public class AirdropItemModel
{
    public enum AirDropType { Coins, Cash, ReseachPoint, Skill, Item }

    public AirDropType airDropType;
    /// The amount; of battle items the id.
    public double value1;
    /// How many battle items.
    public int value2;
}
