/*
 * Loads four recipe tables, joins the player's own records to them, and spreads the recipes over
 * one list of all and three by character type. The lists hold the same CraftModel objects, so a
 * change to a recipe is seen through each list that has it. After loading, CheckCanCraftItem
 * refreshes the canCraft marks and their count from what the player owns.
 */
namespace Grimhold;

/// <summary>The recipes: what they make, how many the player has, and which of them could be made now.</summary>
public sealed class CraftManager : Store<CraftManager>
{
    public ListCraftRecipeModel listCraftWeaponModel = null!, listCraftArmorModel = null!, listCraftArtifactModel = null!,
        listCraftMaterialModel = null!;
    /// <summary>
    /// Filled by Read while the tables load, so it must exist before Load runs; entries are only
    /// ever added.
    /// </summary>
    public ListCraftRecipeModel listCraftAllModel = new();

    /// <summary>The recipes by who wears what they make: Assault, Spy, Engineer.</summary>
    public ListCraftRecipeModel listCraftKnightModel = new(), listCraftArcherModel = new(), listCraftMageModel = new();

    /// <summary>How many weapons, armours and artifacts could be made at the last look.</summary>
    public int numbCanCraft;

    /// <summary>
    /// The order of the reads is the order of listCraftAllModel: weapons, armours, artifacts,
    /// materials.
    /// </summary>
    protected override void Load()
    {
        listCraftWeaponModel = Read("game_craft_weapon_recipe");
        listCraftArmorModel = Read("game_craft_armor_recipe");
        listCraftArtifactModel = Read("game_craft_artifact_recipe");
        listCraftMaterialModel = Read("game_craft_material_recipe");
    }

    ListCraftRecipeModel Read(string file)
    {
        var table = FileUtils.LoadJsonFile<ListCraftRecipeModel>(file);
        CheckCraftPlayer(table.listCraftModel);
        // Sorting comes before the recipes are handed out, so the shared lists take over the
        // sorted order within each table.
        table.SortListCraftModel();
        GetListItemByCharacterType(table);
        return table;
    }

    static void CheckCraftPlayer(List<CraftModel> recipes)
    {
        // Runs once per table over all the player's records; a record whose recipe is in another
        // table finds nothing and is passed over.
        foreach (var owned in Profile.listCraftModel)
            recipes.Find(r => r.craftId == owned.craftID)?.Join(owned);
    }

    void GetListItemByCharacterType(ListCraftRecipeModel table)
    {
        foreach (var recipe in table.listCraftModel)
        {
            // A recipe of any other character type is found in this list and its own table only.
            listCraftAllModel.listCraftModel.Add(recipe);
            (recipe.characterType switch
            {
                CharacterType.Assault => listCraftKnightModel,
                CharacterType.Spy => listCraftArcherModel,
                CharacterType.Engineer => listCraftMageModel,
                _ => null
            })?.listCraftModel.Add(recipe);
        }
    }

    public List<CraftModel> GetListCraftWeapon() => listCraftWeaponModel.listCraftModel;
    public List<CraftModel> GetListCraftArmor() => listCraftArmorModel.listCraftModel;
    public List<CraftModel> GetListCraftArtifact() => listCraftArtifactModel.listCraftModel;
    public List<CraftModel> GetListCraftMaterial() => listCraftMaterialModel.listCraftModel;
    public List<CraftModel> GetListCraftKnight() => listCraftKnightModel.listCraftModel;
    public List<CraftModel> GetListCraftArcher() => listCraftArcherModel.listCraftModel;
    public List<CraftModel> GetListCraftMage() => listCraftMageModel.listCraftModel;
    public List<CraftModel> GetListCraftAll() => listCraftAllModel.listCraftModel;

    public CraftModel? GetCraftModelByID(int craftID) => GetCraftWithID(listCraftAllModel, craftID);

    public CraftModel? GetCraftWithID(ListCraftRecipeModel table, int craftID) => table.listCraftModel.Find(r => r.craftId == craftID);

    /// <summary>Looks anew at what could be made. Materials are made without such a mark.</summary>
    public void CheckCanCraftItem()
    {
        int before = numbCanCraft;
        numbCanCraft = 0;
        checkCanCraftListItem(listCraftWeaponModel.listCraftModel);
        checkCanCraftListItem(listCraftArmorModel.listCraftModel);
        checkCanCraftListItem(listCraftArtifactModel.listCraftModel);
        // Compares the totals, so going from 2 to 3 or from 3 to 2 sets the flag, and an equal
        // count leaves it alone.
        if (numbCanCraft != before) GameNotifiManager.GetInstance().changeItemRecipe = true;
    }

    void checkCanCraftListItem(List<CraftModel> recipes)
    {
        foreach (var recipe in recipes)
        {
            if (recipe.numbCraft < 1) continue;
            // TrueForAll is true for an empty list, so the count is tested first to keep a recipe
            // without ingredients from passing.
            recipe.canCraft = recipe.listCraftItems.Count > 0 && recipe.listCraftItems.TrueForAll(CheckMaterialCraft);
            if (recipe.canCraft) numbCanCraft++;
        }
    }

    public bool CheckMaterialCraft(CraftItem ingredient) => GetNumbMaterial(ingredient.itemId) >= ingredient.numbItem;

    /// <summary>How much the player has of an ingredient: a single stack counts what it holds, several count one each.</summary>
    public static int GetNumbMaterial(int itemID)
    {
        var owned = Profile.GetItemCraftWithID(itemID);
        // One stack holding 12 gives 12, three entries give 3, none gives 0. Crafting.Take removes
        // ingredients by the same distinction, so the two must change together.
        return owned.Count == 1 ? owned[0].numb : owned.Count;
    }
}
