namespace Grimhold;

/// <summary>A reward, as ladders of stars, passes, events, the city tax and duels list it.</summary>
public class LevelBonusItemModel
{
    public int id;
    public BonusItems.BonusItemType bonusItemTypes;
    /// <summary>The id of what is given, or for money the amount of one unit.</summary>
    public long bonusValue;
    /// <summary>How many units are given; 0 or less counts as one.</summary>
    public long numbBonus;
    /// <summary>The evolution of the hero or item that is given.</summary>
    public int itemRank = 1;
    /// <summary>How many prizes of luck at the player's stage money is worth at least, on the card table and in subscriptions.</summary>
    public float prizes;
    /// <summary>A number for the feature that owns the entry; it is not part of the data.</summary>
    public int extendValue;

    static readonly FieldCopy<LevelBonusItemModel> fields = new(nameof(extendValue));

    public void CopyFromOther(LevelBonusItemModel other) => fields.Copy(other, this);

    public LevelBonusItemModel Copy()
    {
        var copy = new LevelBonusItemModel();
        copy.CopyFromOther(this);
        return copy;
    }
}
