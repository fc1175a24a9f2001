namespace Grimhold;

public sealed partial class PlayerModel
{
    // Owned items by kind. A stack's record is the same object in all lists and in its row.
    public ListItemModel listItemWeapontModel { get; set; } = new();
    public ListItemModel listItemArmorModel { get; set; } = new();
    public ListItemModel listItemArtifactModel { get; set; } = new();
    public ListItemModel listItemMaterialModel { get; set; } = new();
    // By the class that can wear them.
    public ListItemModel listItemArcherModel { get; set; } = new();
    public ListItemModel listItemKnightModel { get; set; } = new();
    public ListItemModel listItemMageModel { get; set; } = new();
    /// <summary>All items but the materials.</summary>
    public ListItemModel listItemAllModel { get; set; } = new();

    /// <summary>The last number that was given to a stack, its counterID.</summary>
    public int temdCounterItem;

    void LoadItems()
    {
        listItemWeapontModel = new();
        listItemArmorModel = new();
        listItemArtifactModel = new();
        listItemMaterialModel = new();
        listItemArcherModel = new();
        listItemKnightModel = new();
        listItemMageModel = new();
        listItemAllModel = new();
        var definitions = Definitions();
        foreach (var row in listAllItemsDB.Values)
        {
            if (!definitions.TryGetValue(row.id, out var definition)) continue;
            var item = new ItemModel();
            item.CopyFromOther(definition);
            File(item, row);
        }
    }

    static Dictionary<int, ItemModel> Definitions()
    {
        var all = new Dictionary<int, ItemModel>();
        foreach (var list in new[] { Game.lisItemWeaponModel, Game.lisItemArmorModel, Game.lisItemArtifactModel,
            Game.lisItemMaterialModel })
            foreach (var item in list.listItemModel) all.TryAdd(item.itemID, item);
        return all;
    }

    /// <summary>Joins a stack's row and record, and sorts the record into the lists.</summary>
    void File(ItemModel item, ItemsDBModel row)
    {
        item.Join(row);
        var kind = item.itemType switch
        {
            ItemType.Weapon => listItemWeapontModel,
            ItemType.Armor => listItemArmorModel,
            ItemType.Artifact => listItemArtifactModel,
            ItemType.Material => listItemMaterialModel,
            _ => null
        };
        kind?.listItemModel.Add(item);
        if (item.itemType == ItemType.Material) return;
        listItemAllModel.listItemModel.Add(item);
        CheckItemType(item);
    }

    /// <summary>Takes the record of an empty stack out of all lists.</summary>
    public void Unfile(ItemModel item)
    {
        foreach (var list in new[] { listItemWeapontModel, listItemArmorModel, listItemArtifactModel, listItemMaterialModel,
            listItemArcherModel, listItemKnightModel, listItemMageModel, listItemAllModel })
            list.listItemModel.Remove(item);
    }

    /// <summary>Sorts an item into the lists of the classes that can wear it.</summary>
    public void CheckItemType(ItemModel _newItems)
    {
        var type = _newItems.characterType;
        if (type is CharacterType.Spy or CharacterType.All) listItemArcherModel.listItemModel.Add(_newItems);
        if (type is CharacterType.Assault or CharacterType.All) listItemKnightModel.listItemModel.Add(_newItems);
        if (type is CharacterType.Engineer or CharacterType.All) listItemMageModel.listItemModel.Add(_newItems);
    }

    /// <summary>The charID of the hero or ally who wears the item, 0 when none.</summary>
    public int CheckItemEquip(ItemModel itemModel)
    {
        foreach (var hero in listMainHeroesDB.Values)
            if (hero.Wears(itemModel.counterID)) return hero.charID;
        foreach (var ally in listAllyHeroesDB.Values)
            if (ally.Wears(itemModel.counterID)) return ally.charID;
        return 0;
    }

    // ---------------------------------------------------------------- new items

    public int GetItemCounterID() => listAllItemsDB.Count == 0 ? 1 : listAllItemsDB.Keys.Max() + 1;

    /// <summary>
    /// Adds one item as a stack of its own, without analytics or a mark that it is new. The game's own gifts go through GameItemManager.
    /// </summary>
    public void AddNewItems(ItemModel _copyItems) => AddNewItems(_copyItems, 1);
    /// <summary>Adds one item at a level; see AddNewItems.</summary>
    public void AddNewItemsWithLevel(ItemModel _copyItems, int levelItem) => AddNewItems(_copyItems, 1, levelItem);

    /// <summary>Adds items as a stack of their own in any case, at the evolution of the given record.</summary>
    public ItemsDBModel AddNewItems(ItemModel _copyItems, int itemCount, int itemLevel = 1)
    {
        temdCounterItem = GetItemCounterID();
        var item = new ItemModel();
        item.CopyFromOther(_copyItems);
        var row = new ItemsDBModel
        {
            counterID = temdCounterItem,
            id = item.itemID,
            level = itemLevel,
            numb = itemCount,
            evolutionLevel = Math.Max(1, item.evolutionLevel)
        };
        listAllItemsDB.Add(row.counterID, row);
        File(item, row);
        Save.SaveItems(row);
        Game.listNewItemID.Add(row.counterID);
        return row;
    }

    // ---------------------------------------------------------------- look-ups

    /// <summary>The free stacks of an item, those of the lowest level first.</summary>
    public List<ItemsDBModel> GetItemCraftWithID(int itemID) =>
        [.. RowsOf(itemID).Where(row => row.equip == 0 && row.numb > 0).OrderBy(row => row.level)];

    /// <summary>The stack of an item with the lowest level, if possible one that nobody wears.</summary>
    public ItemsDBModel? GetItemModelWithID(int itemID)
    {
        ItemsDBModel? choice = null;
        foreach (var row in RowsOf(itemID).OrderBy(row => row.level))
            if (choice is null || row.equip == 0 && row.level <= choice.level) choice = row;
        return choice;
    }

    public ItemsDBModel? GetNewsestItemWithID(int itemID) => RowsOf(itemID).MaxBy(row => row.counterID);

    public ItemsDBModel? GetItemModelWithCounter(int counterID) => listAllItemsDB.GetValueOrDefault(counterID);

    public CraftDBModel? GetCraftDBModel(int craftID) => listCraftModel.Find(craft => craft.craftID == craftID);

    public int GetNumbEpicItem() =>
        listItemAllModel.listItemModel.Count(item => item.numb > 0 && item.gameItemType is GameItemsType.Epic or GameItemsType.Legendary);

    IEnumerable<ItemsDBModel> RowsOf(int itemID) => listAllItemsDB.Values.Where(row => row.id == itemID);
}
