namespace Grimhold;

/// <summary>The label of a rarity: a word on its colour.</summary>
public sealed class GameItemTypeUI : Component
{
    public Image imgCenter;
    public Label lblRare;

    public void SetItemType(GameItemsType rarity)
    {
        imgCenter.Tint = Rarity.ColourOf(rarity);
        lblRare.Text = Rarity.NameOf(rarity);
    }
}
