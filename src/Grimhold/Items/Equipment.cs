namespace Grimhold;

/// <summary>
/// Decides who wears what. All screens come here: rows and items are written together, and a stack never has two wearers.
/// </summary>
public static class Equipment
{
    public static bool Fits(ItemModel item, CharacterModel hero) =>
        item.characterType == CharacterType.All || item.characterType == hero.characterTypes;

    static IWearsItems? RowOf(CharacterModel hero) => hero.isSupport
        ? Profile.listAllyHeroesDB.GetValueOrDefault(hero.index)
        : Profile.listMainHeroesDB.GetValueOrDefault(hero.charID);

    static ItemModel? WornBy(IWearsItems row, ItemType kind) => Profile.GetItemModelWithCounter(kind switch
    {
        ItemType.Weapon => row.itemWeapon,
        ItemType.Armor => row.itemArmor,
        ItemType.Artifact => row.itemArtifact,
        _ => 0
    })?._itemModel;

    public static ItemModel? WornBy(CharacterModel hero, ItemType kind) => RowOf(hero) is { } row ? WornBy(row, kind) : null;

    /// <summary>The hero or ally who wears an item; none if nobody does.</summary>
    public static CharacterModel? WearerOf(ItemModel item) =>
        WearerOf(item, Profile.listMainCharacter) ?? WearerOf(item, Profile.listSupportCharacter);

    static CharacterModel? WearerOf(ItemModel item, ListCharacter among)
    {
        foreach (var one in among.listCharacters)
            if (RowOf(one)?.Wears(item.counterID) == true) return one;
        return null;
    }

    /// <summary>Tells whether somebody can go without a kind of item. Allies fight with bare hands, too; a hero needs a weapon.</summary>
    public static bool CanDoWithout(CharacterModel hero, ItemType kind) => hero.isSupport || kind != ItemType.Weapon;

    /// <summary>Tells whether a hero can put an item on: it suits him, and whoever wears it now is left with what he needs.</summary>
    public static bool CanWear(CharacterModel hero, ItemModel item) => Fits(item, hero)
        && (item.equip == 0 || WearerOf(item) is not { } other || CanDoWithout(other, item.itemType)
            || WornBy(hero, item.itemType) is { } old && Fits(old, other));

    /// <summary>
    /// Puts an item on. Who wore it until now gets the old one for it, if that fits. False for those whom the player doesn't own, or who
    /// can't wear it.
    /// </summary>
    public static bool Wear(CharacterModel hero, ItemModel item)
    {
        if (RowOf(hero) is not { } row || item.itemType is not (ItemType.Weapon or ItemType.Armor or ItemType.Artifact)
            || !CanWear(hero, item)) return false;
        var old = WornBy(row, item.itemType);
        if (old == item) return true;
        var other = WearerOf(item);
        Put(hero, item, old);
        if (other is not null && old is not null && Fits(old, other)) Put(other, old, item);
        else
        {
            if (other is not null) Put(other, null, item);
            if (old is not null) Mark(old, isWorn: false);
        }
        Mark(item, isWorn: true);
        return true;
    }

    public static void TakeOff(CharacterModel hero, ItemModel item)
    {
        if (RowOf(hero)?.Wears(item.counterID) != true) return;
        Put(hero, null, item);
        Mark(item, isWorn: false);
    }

    static void Put(CharacterModel hero, ItemModel? item, ItemModel? old)
    {
        RowOf(hero)!.EquipItem(item, old);
        if (item is not null) Mark(item, isWorn: true);
    }

    /// <summary>Marks an item as worn or not. Without the mark it could be sold or fused from under its wearer.</summary>
    public static void Mark(ItemModel item, bool isWorn)
    {
        int mark = isWorn ? 1 : 0;
        if (item.equip == mark) return;
        item.equip = mark;
        if (Profile.GetItemModelWithCounter(item.counterID) is { } row) Save.SaveItems(row);
    }
}
