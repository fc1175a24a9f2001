namespace Grimhold;

/// <summary>The cell of a prize on a wheel.</summary>
public sealed class WheelSector : Component
{
    public Image imgPrize;
    public Label lblPrize;

    public void Show(Sprite? picture, string amount)
    {
        imgPrize.Sprite = picture;
        lblPrize.Text = amount;
    }
}
