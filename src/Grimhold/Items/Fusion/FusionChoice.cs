namespace Grimhold;

/// <summary>The three equal items that the player picks for a fusion: the first is raised, the others are used up.</summary>
public sealed class FusionChoice
{
    readonly ItemModel?[] slots = new ItemModel?[3];

    public ItemModel? this[int slot] => slots[slot];

    /// <summary>Those that are used up.</summary>
    public IEnumerable<ItemModel> Copies => slots.Skip(1).OfType<ItemModel>();

    public bool IsComplete => Array.IndexOf(slots, null) < 0;

    public bool Holds(ItemModel item) => Array.IndexOf(slots, item) >= 0;

    /// <summary>Tells whether an item is like those that are chosen. What somebody wears can be raised, but not used up.</summary>
    public bool Suits(ItemModel item)
    {
        foreach (var chosen in slots)
            if (chosen is not null && (chosen.itemID != item.itemID || chosen.evolutionLevel != item.evolutionLevel || Fusion.IsTop(item)))
                return false;
        return item.equip == 0 || slots[0] is null;
    }

    /// <summary>Puts an item into the first empty slot.</summary>
    public void Add(ItemModel item)
    {
        if (!IsComplete && !Holds(item) && Suits(item)) slots[Array.IndexOf(slots, null)] = item;
    }

    public void Empty(int slot) => slots[slot] = null;

    public void Clear() => Array.Clear(slots);
}
