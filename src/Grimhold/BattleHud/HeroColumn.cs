namespace Grimhold;

/// <summary>A hero's column in the dock: his row of the drawer in short, so that a level needs no drawer.</summary>
public sealed class HeroColumn : Component
{
    public Label lblLevel;
    public PriceUI price;
    public Button btnUpgrade;
    public Node tenfold;

    HeroIngameCellUI? cell;
    int level;

    public void Follow(HeroIngameCellUI cell)
    {
        this.cell = cell;
        cell.Changed += Show;
        Show();
    }

    /// <summary>Tells whether the column is that of a hero; of anybody, if none is named.</summary>
    public bool Is(CharacterModel? hero) => hero is null || cell.OrNull()?.curHero?.charID == hero.charID;

    void Show()
    {
        Node.IsOn = cell!.curHero is not null;
        if (cell.curHero is not { } hero) return;
        if (level != hero.level)
        {
            level = hero.level;
            lblLevel.Say(() => Texts.Format("lv", level));
            lblLevel.Node.PunchScale(0.3f, 0.3f);
        }
        price.ShowLike(cell.lblCoinsUpgrade);
        lblLevel.Node.IsOn = price.lblAmount.Term == ""; // "Max level" needs the whole button
        tenfold.IsOn = cell.tenfold.IsOn;
        btnUpgrade.IsInteractable = cell.btnUpgrade.IsInteractable;
    }

    public void UpgradeHero()
    {
        if (btnUpgrade.IsPushed) cell.OrNull()?.AutoUpgradeHero();
        else cell.OrNull()?.UpgradeHero();
    }
}
