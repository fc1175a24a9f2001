namespace Grimhold;

/// <summary>
/// Somebody who can wear a weapon, an armour and an artifact. A slot holds the counterID of the worn stack, 0 when empty.
/// </summary>
public interface IWearsItems
{
    int itemWeapon { get; set; }
    int itemArmor { get; set; }
    int itemArtifact { get; set; }

    /// <summary>Puts the new item into its slot and saves; without one it empties the slot of the present item.</summary>
    void EquipItem(ItemModel? newItem, ItemModel? curItem);
}

static class Wearing
{
    public static void UnEquipItem(this IWearsItems who, ItemModel? curItem) => who.EquipItem(null, curItem);

    /// <summary>Puts the new item into its slot, as EquipItem does, but saves nothing.</summary>
    public static void Wear(this IWearsItems who, ItemModel? newItem, ItemModel? curItem)
    {
        int stack = newItem?.counterID ?? 0;
        switch ((newItem ?? curItem)?.itemType)
        {
            case ItemType.Weapon: who.itemWeapon = stack; break;
            case ItemType.Armor: who.itemArmor = stack; break;
            case ItemType.Artifact: who.itemArtifact = stack; break;
        }
    }

    public static bool Wears(this IWearsItems who, int stack) =>
        stack > 0 && (who.itemWeapon == stack || who.itemArmor == stack || who.itemArtifact == stack);

    /// <summary>Empties the slots that hold a stack; false if there is none.</summary>
    public static bool TakeOff(this IWearsItems who, int stack)
    {
        if (!who.Wears(stack)) return false;
        if (who.itemWeapon == stack) who.itemWeapon = 0;
        if (who.itemArmor == stack) who.itemArmor = 0;
        if (who.itemArtifact == stack) who.itemArtifact = 0;
        return true;
    }

    /// <summary>The numbers of the worn stacks: weapon, armour, artifact.</summary>
    public static IEnumerable<int> Worn(this IWearsItems who) =>
        new[] { who.itemWeapon, who.itemArmor, who.itemArtifact }.Where(stack => stack > 0);
}
