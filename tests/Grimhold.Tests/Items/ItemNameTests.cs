/*
 * Puts the names of weapons, armour, artifacts and materials one after another into the label of a
 * cell or sheet, in each language that has a folder of texts. A name fails when the label had to
 * shrink it below 0.8.
 */
namespace Grimhold.Tests;

public class ItemNameTests : GameTest
{
    // The check of the templates knows only their sample words.
    [Theory]
    [InlineData("PopupSystemsHomeArmory", "ItemCell/lblName")]
    [InlineData("PopupSell", "ItemCell/lblName")]
    [InlineData("ItemSide", "lblItemName")]
    [InlineData("ItemSheet", "lblItemName")]
    [InlineData("RecipeCell", "lblName")]
    [InlineData("MarketShelf", "lblName")]
    public void EveryItemsNameFitsInEveryLanguage(string template, string path)
    {
        Do("progress 7 5");
        Profile.AddNewItems(Game.GetItemWithId(2)!);
        Do($"open {template}");
        var label = Widget($"{template}/{path}").Get<Label>()!;
        ListItemModel[] all = [Game.lisItemWeaponModel, Game.lisItemArmorModel, Game.lisItemArtifactModel, Game.lisItemMaterialModel];
        // Recipe cells are tried only with things that have a craftID above 0, as nothing else can
        // stand in them.
        var names = all.SelectMany(list => list.listItemModel)
            .Where(item => template != "RecipeCell" || item.craftID > 0).Select(item => item.name).ToList();
        // Faults are gathered and told together, so one run names the long texts of all languages.
        var tooLong = new List<string>();
        foreach (var language in TextFiles.Folders.Keys)
        {
            Texts.Language = language;
            foreach (var name in names)
            {
                label.Term = name;
                if (label.ShrunkTo < 0.8f) tooLong.Add($"{label.Text} {label.ShrunkTo:0.00}");
            }
        }
        Assert.True(tooLong.Count == 0, string.Join(", ", tooLong));
    }
}
