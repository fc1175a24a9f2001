/*
 * Keeps a set of chosen wares that outlasts a change of kind, so the total and the sale cover
 * items and recipes together. Cells ask FillItem or FillRecipe for their price and mark, and a tap
 * goes through Choose, which changes the set and redraws. Selling sets the prices and carries out
 * the sale.
 */
namespace Grimhold;

/// <summary>The screen on which the player picks whole stacks of equipment, materials and recipes, and sells them at once.</summary>
public sealed class SellItemController : Component
{
    public ListItemUIController _listItemUI;
    public ListItemRecipeUI _listItemRecipe;
    public PriceUI lblTotalCoins;
    public Button btnSell;

    readonly HashSet<Ware> chosen = [];
    /// <summary>The coins of a battle, by which wares are worth more.</summary>
    double pay;

    protected override void OnEnabled()
    {
        // Read once, before ShowChoice prices anything with it.
        pay = BattlePay.Coins;
        chosen.Clear();
        ShowChoice();
    }

    public void ShowKind(int kind, bool on)
    {
        // A call with on false is ignored; only the kind that is switched on decides which list
        // shows.
        if (!on) return;
        bool isRecipe = (ItemType)kind == ItemType.Recipe;
        (_listItemRecipe.Node.IsOn, _listItemUI.Node.IsOn) = (isRecipe, !isRecipe);
        if (isRecipe) return;
        _listItemUI.itemType = (ItemType)kind;
        _listItemUI.LoadListItem();
    }

    public void FillItem(ItemUI cell) => Fill(cell, new(cell.curItems!));
    public void FillRecipe(ItemRecipeUI cell) => Fill(cell, Ware.Of(cell.curRecipe!));
    public void ChooseItem(ItemUI cell) => Choose(new(cell.curItems!));
    public void ChooseRecipe(ItemRecipeUI cell) => Choose(Ware.Of(cell.curRecipe!));

    void Fill(Component cell, Ware ware) => cell.Get<SellItemUI>()!.SetItemData(Selling.CoinsFor(ware, pay), chosen.Contains(ware));

    void Choose(Ware ware)
    {
        // Add answers false for a ware already in the set, so a second tap takes it out. Wares are
        // built anew from cells, and match because a record struct compares by its item and
        // recipe.
        if (!chosen.Add(ware)) chosen.Remove(ware);
        ShowChoice();
    }

    void ShowChoice()
    {
        lblTotalCoins.ShowGain(Price.Coins(chosen.Sum(ware => Selling.CoinsFor(ware, pay))));
        btnSell.IsInteractable = chosen.Count > 0;
        _listItemUI.listItemsCell.Refresh();
        _listItemRecipe.listItemRecipeUI.Refresh();
    }

    public void SellItemAction()
    {
        // Sell walks the set itself, so it is emptied only after the sale.
        Selling.Sell(chosen);
        chosen.Clear();
        ShowChoice();
    }
}
