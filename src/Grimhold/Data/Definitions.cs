using System.Reflection;

namespace Grimhold;

/// <summary>Records that everybody shares: each is read when somebody first asks for it.</summary>
public static class Definitions
{
    sealed class Files : Store<Files>
    {
        public readonly Dictionary<string, object> known = [];
    }

    /// <summary>The records that were read so far, by the names of their files.</summary>
    internal static IReadOnlyDictionary<string, object> Known => Files.instance.known;

    sealed class Only<T> : Store<Only<T>> where T : class
    {
        public T? record;
    }

    /// <summary>The record of the one file that is read into this type. Battles ask often, so it is kept.</summary>
    public static T Get<T>() where T : class =>
        Only<T>.instance.record ??= Get<T>(typeof(T).GetCustomAttribute<DataFileAttribute>()!.Names.Single());

    public static T Get<T>(string name) where T : class
    {
        var known = Files.instance.known;
        if (known.TryGetValue(name, out var record)) return (T)record;
        var read = FileUtils.LoadJsonFile<T>(name);
        known[name] = read;
        return read;
    }

    static readonly string[] itemFiles = ["GameItemsWeapon", "GameItemsArmor", "GameItemsArtifact", "GameItemsMaterial"];
    static readonly string[] recipeFiles =
        ["game_craft_weapon_recipe", "game_craft_armor_recipe", "game_craft_artifact_recipe", "game_craft_material_recipe"];

    public static ItemModel? Item(int id)
    {
        foreach (var file in itemFiles)
            foreach (var item in Get<ListItemModel>(file).listItemModel)
                if (item.itemID == id) return item;
        return null;
    }

    public static CraftModel? Recipe(int id)
    {
        foreach (var file in recipeFiles)
            foreach (var recipe in Get<ListCraftRecipeModel>(file).listCraftModel)
                if (recipe.craftId == id) return recipe;
        return null;
    }
}
