namespace Grimhold;

/// <summary>A hero's column in the dock: his row of the drawer in short, so that a level needs no drawer.</summary>
public sealed class HeroColumn : Component
{
    public Label lblLevel, lblPrice;
    public Image imgCurrency;
    public Button btnUpgrade;

    HeroIngameCellUI? cell;

    public void Follow(HeroIngameCellUI cell)
    {
        this.cell = cell;
        cell.Changed += Show;
        Show();
    }

    void Show()
    {
        Node.IsOn = cell!.curHero is not null;
        if (!Node.IsOn) return;
        (lblLevel.Text, lblPrice.Text) = (cell.lblLevel.Text, cell.lblCoinsUpgrade.Text);
        (imgCurrency.Sprite, imgCurrency.Node.IsOn) = (cell.imgCurrency.Sprite, cell.imgCurrency.Node.IsOn);
        btnUpgrade.IsInteractable = cell.btnUpgrade.IsInteractable;
    }

    public void UpgradeHero() => cell.OrNull()?.UpgradeHero();
}
