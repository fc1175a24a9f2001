namespace Grimhold;

/// <summary>A recipe, its ingredients and some coins make an item. Nothing is left to chance.</summary>
public static class Crafting
{
    public static ItemModel ItemOf(CraftModel recipe) => Definitions.Item(recipe.itemID)!;

    public static Price PriceOf(CraftModel recipe) => Price.Coins(recipe.coinCraft);

    static int Missing(CraftItem ingredient) => Math.Max(ingredient.numbItem - CraftManager.GetNumbMaterial(ingredient.itemId), 0);

    /// <summary>The ingredients that can be bought: only materials; equipment that a recipe asks for has to be found.</summary>
    static IEnumerable<CraftItem> ToBuy(CraftModel recipe) =>
        recipe.listCraftItems.Where(ingredient =>
            Missing(ingredient) > 0 && Definitions.Item(ingredient.itemId)!.itemType == ItemType.Material);

    public static Price PriceOfMissing(CraftModel recipe) =>
        Price.Gems(ToBuy(recipe)
            .Sum(ingredient => Missing(ingredient) * Game.GetMaterialPrice(Definitions.Item(ingredient.itemId)!.gameItemType)));

    public static bool BuyMissing(CraftModel recipe)
    {
        if (PriceOfMissing(recipe) is not { Amount: > 0 } price || !Wallet.TryPay(price, CurrencySpendSource.Other)) return false;
        GiveMissing(recipe);
        return true;
    }

    public static void GiveMissing(CraftModel recipe)
    {
        foreach (var ingredient in ToBuy(recipe))
        {
            var missing = new Reward(BonusItems.BonusItemType.Material, ingredient.itemId, Missing(ingredient));
            GameItemManager.GetInstance().Grant(missing, CurrencySource.Other);
        }
        ItemUpgrade.Changed.RaiseLater();
    }

    /// <summary>
    /// Makes the item of a recipe: takes all and gives it; or tells the player the first thing that is lacking, and takes nothing.
    /// </summary>
    public static bool Craft(CraftModel recipe)
    {
        var items = GameItemManager.GetInstance();
        if (Profile.GetCraftDBModel(recipe.craftId) is not { } row) return false;
        if (!Wallet.Require(PriceOf(recipe))) return Fail(recipe, "1");
        if ((row.craftNumb < 1 ? Texts.Get("need_recipe") : Lack(recipe)) is { } lack)
        {
            Main.ShowAlert("", lack);
            return Fail(recipe, "2");
        }
        Wallet.TryPay(PriceOf(recipe), CurrencySpendSource.Other);
        foreach (var ingredient in recipe.listCraftItems) Take(ingredient);
        items.RemoveRecipe(recipe, 1);
        items.Grant(Reward.Of(ItemOf(recipe)), CurrencySource.Other);
        Analytics.Log("craft_success", Id(recipe), Rare(recipe));
        ItemUpgrade.Changed.RaiseLater();
        return true;
    }

    static string? Lack(CraftModel recipe) => recipe.listCraftItems.Find(ingredient => Missing(ingredient) > 0) switch
    {
        null => null,
        var none when Missing(none) == none.numbItem => Texts.Format("not_enough_item", Texts.Get(none.itemName)),
        var few => Texts.Format("need_more_item", Missing(few), Texts.Get(few.itemName))
    };

    /// <summary>Takes an ingredient: from a single stack all of it; from several, one of each, the lowest levels first.</summary>
    static void Take(CraftItem ingredient)
    {
        var stacks = Profile.GetItemCraftWithID(ingredient.itemId);
        foreach (var stack in stacks.Take(ingredient.numbItem))
            GameItemManager.GetInstance().RemoveItem(stack._itemModel!, stacks.Count == 1 ? ingredient.numbItem : 1);
    }

    /// <param name="region">"1" for too few coins, "2" for anything else.</param>
    static bool Fail(CraftModel recipe, string region)
    {
        Analytics.Log("craft_fail", Id(recipe), Rare(recipe), new("region", region));
        return false;
    }

    static EventParameter Id(CraftModel recipe) => new("craftID", $"{recipe.craftId}");
    static EventParameter Rare(CraftModel recipe) => new("item_rare", $"{ItemOf(recipe).gameItemType}");
}
