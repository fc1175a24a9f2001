namespace Grimhold;

/// <summary>A prize on a wheel.</summary>
public sealed class WheelSector : Component
{
    public Image imgPrize;
    public Label lblPrize;

    public void Show(Sprite? picture, string amount) => (imgPrize.Sprite, lblPrize.Text) = (picture, amount);
}
