namespace Grimhold;

/// <summary>The two pages of the popup of hero cards: they are exchanged on one, and bought on the other.</summary>
public sealed class HeroCardPages : Component
{
    public Toggle btnSalePage;
    public Node exchangePage, salePage;

    public void ShowSale(bool on) => (exchangePage.IsOn, salePage.IsOn) = (!on, on);
}
