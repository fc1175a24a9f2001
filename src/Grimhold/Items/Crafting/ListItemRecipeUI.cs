namespace Grimhold;

/// <summary>The recipes of which the player has copies; first those that could be made.</summary>
public sealed class ListItemRecipeUI : Component
{
    public CellList listItemRecipeUI;
    public Node empty;
    /// <summary>The filter that lets all through.</summary>
    [Optional] public Toggle? btnAll;

    /// <summary>A cell holds another recipe: a screen adds its own marks.</summary>
    public Signal<ItemRecipeUI> Filled { get; set; } = new();

    CraftModel? marked;

    protected override void OnCreated() => Watch(ItemUpgrade.Changed, ReloadItem);

    /// <summary>All of them, whatever filter was chosen.</summary>
    public void ReloadItem()
    {
        btnAll?.Value = true;
        ShowListItem(_ => true);
    }

    public void SelectRecipeType(int itemType, bool on)
    {
        if (on) ShowListItem(recipe => Crafting.ItemOf(recipe).itemType == (ItemType)itemType);
    }

    public void SelectRecipeCharacterType(int type, bool on)
    {
        if (on) ShowListItem(recipe => type == (int)CharacterType.All || recipe.characterType == (CharacterType)type);
    }

    void ShowListItem(Func<CraftModel, bool> isWanted)
    {
        var owned = CraftManager.GetInstance().listCraftAllModel.Where(recipe => recipe.numbCraft > 0 && isWanted(recipe))
            .OrderByDescending(CraftManager.CanCraft).ThenByDescending(recipe => recipe.numbCraft).ToList();
        listItemRecipeUI.Show(owned, (ItemRecipeUI cell, CraftModel recipe) =>
        {
            cell.SetRecipeData(recipe);
            cell.selectObj.IsOn = recipe == marked;
            Filled.Raise(cell);
        });
        empty.IsOn = owned.Count == 0;
    }

    /// <summary>Frames the cell of this recipe, and no other.</summary>
    public void Mark(CraftModel? recipe)
    {
        marked = recipe;
        listItemRecipeUI.Refresh();
    }
}
