namespace Grimhold;

/// <summary>Who wears what. All screens come here: rows and items are written together, and a stack never has two wearers.</summary>
public static class Equipment
{
    public static bool Fits(ItemModel item, CharacterModel hero) => item.characterType == CharacterType.All || item.characterType == hero.characterTypes;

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

    /// <summary>The hero or ally who wears it.</summary>
    public static CharacterModel? WearerOf(ItemModel item) => Profile.listMainCharacter.listCharacters.Concat(Profile.listSupportCharacter.listCharacters)
        .FirstOrDefault(one => RowOf(one)?.Worn().Contains(item.counterID) == true);

    /// <summary>Puts an item on. Who wore it until now gets the old one for it, if that fits. False for those whom the player doesn't own.</summary>
    public static bool Wear(CharacterModel hero, ItemModel item)
    {
        if (RowOf(hero) is not { } row || item.itemType is not (ItemType.Weapon or ItemType.Armor or ItemType.Artifact)) return false;
        var old = WornBy(row, item.itemType);
        if (old == item) return true;
        var other = WearerOf(item);
        Put(hero, item, old);
        if (other is not null && old is not null && Fits(old, other)) Put(other, old, item);
        else
        {
            if (other is not null) Put(other, null, item);
            if (old is not null) Mark(old, null);
        }
        Mark(item, hero);
        return true;
    }

    public static void TakeOff(CharacterModel hero, ItemModel item)
    {
        if (RowOf(hero)?.Worn().Contains(item.counterID) != true) return;
        Put(hero, null, item);
        Mark(item, null);
    }

    static void Put(CharacterModel hero, ItemModel? item, ItemModel? old)
    {
        if (hero.isSupport) Profile.listAllyHeroesDB[hero.index].EquipItem(item, old);
        else Profile.listMainHeroesDB[hero.charID].EquipItem(item, old);
        if (item is not null) Mark(item, hero);
    }

    static void Mark(ItemModel item, CharacterModel? wearer)
    {
        (item.equip, item.heroQuipID) = wearer is null ? (0, 0) : (1, wearer.charID);
        if (Profile.GetItemModelWithCounter(item.counterID) is not { } row || row.equip == item.equip) return;
        row.equip = item.equip;
        Save.SaveItems(row);
    }

    /// <summary>The strongest spare item that suits the hero and beats what he wears; none if there is no better.</summary>
    public static ItemModel? Better(CharacterModel hero, ItemType kind)
    {
        var best = WornBy(hero, kind);
        long power = best?.GetItemCP() ?? -1;
        ItemModel? better = null;
        foreach (var item in Profile.listItemAllModel.listItemModel)
        {
            if (item.itemType != kind || item.numb < 1 || item.equip != 0 || !Fits(item, hero) || item.GetItemCP() <= power) continue;
            (better, power) = (item, item.itemCP);
        }
        return better;
    }
}
