namespace Grimhold;

/// <summary>The list of the recipes of which the player has copies; first those that could be made.</summary>
public sealed class ListItemRecipeUI : Component
{
    public CellList listItemRecipeUI;
    public Node empty;
    /// <summary>Set it to list what the player lacks, too: for who works on the recipes.</summary>
    public bool isdebug;
    /// <summary>The filter that lets all recipes through.</summary>
    public Toggle? btnAll;

    /// <summary>Raised when a cell holds another recipe: a screen adds its own marks.</summary>
    public Signal<ItemRecipeUI> Filled { get; set; } = new();

    CraftModel? marked;

    protected override void OnCreated() => Watch(ItemUpgrade.Changed, ReloadItem);

    /// <summary>Lists all recipes anew, whatever filter was chosen.</summary>
    public void ReloadItem()
    {
        var recipes = CraftManager.GetInstance();
        recipes.CheckCanCraftItem();
        GameNotifiManager.GetInstance().changeItemRecipe = false;
        btnAll?.Value = true;
        ShowListItem(recipes.GetListCraftAll());
    }

    public void SelectRecipeType(int itemType, bool on)
    {
        var recipes = CraftManager.GetInstance();
        if (on) ShowListItem((ItemType)itemType switch
        {
            ItemType.Weapon => recipes.GetListCraftWeapon(),
            ItemType.Armor => recipes.GetListCraftArmor(),
            ItemType.Artifact => recipes.GetListCraftArtifact(),
            _ => recipes.GetListCraftMaterial()
        });
    }

    public void SelectRecipeCharacterType(int type, bool on)
    {
        var recipes = CraftManager.GetInstance();
        if (on) ShowListItem((CharacterType)type switch
        {
            CharacterType.Assault => recipes.GetListCraftKnight(),
            CharacterType.Spy => recipes.GetListCraftArcher(),
            CharacterType.Engineer => recipes.GetListCraftMage(),
            _ => recipes.GetListCraftAll()
        });
    }

    void ShowListItem(List<CraftModel> recipes)
    {
        var owned = recipes.Where(recipe => isdebug || recipe.numbCraft > 0).OrderByDescending(recipe => recipe.canCraft)
            .ThenByDescending(recipe => recipe.numbCraft).ToList();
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
