namespace Grimhold.Tests;

/// <summary>Base of tests with a player at home who has two heroes, and to whom the armoury, the forge and the market are open.</summary>
public abstract class ItemScreenTest : GameTest
{
    protected ItemScreenTest() => Do("progress 7 5 1:10 2:10");

    protected static CharacterModel Hero(int id) => Profile.GetMainHeroWithId(id)!;

    protected static ItemModel Own(int id, int level = 1, int rank = 1, int count = 1) =>
        Profile.AddNewItems(ItemStats.Preview(Game.GetItemWithId(id)!, level, rank), count, level)._itemModel!;

    protected static CharacterModel OwnAlly()
    {
        GameItemManager.GetInstance().Grant(new(BonusItems.BonusItemType.AllyHero, 1, 1), CurrencySource.Other);
        Greetings.GetInstance().Forgo();
        return Profile.listSupportCharacter.listCharacters[^1];
    }

    /// <summary>The ranks of all stacks of an item, in the order in which they came.</summary>
    protected static string RanksOf(int id) =>
        string.Join(' ',
            Profile.listAllItemsDB.Values.Where(row => row.id == id).OrderBy(row => row.counterID).Select(row => row.evolutionLevel));

    protected static int CountOf(int id) => Profile.listAllItemsDB.Values.Where(row => row.id == id).Sum(row => row.numb);

    protected static void Open(ItemModel item)
    {
        ItemDetailUIController.Open(item);
        Play(0.5);
    }

    /// <summary>Presses the cell of an item in a list.</summary>
    protected static void Tap(string list, ItemModel item)
    {
        Pointer.Tap(Scene.All<ItemUI>().Single(cell => cell.curItems == item && cell.Node.IsActive
            && cell.Node.GetAbove<CellList>() is not null && IsIn(cell.Node, Widget(list))).Node);
        Play(0.1);

        static bool IsIn(Node? node, Node top) => node is not null && (node == top || IsIn(node.Parent, top));
    }
}
