namespace Grimhold;

/// <summary>The line that tells what so many stars on every stage of a city are worth; lit once the player has them.</summary>
public sealed class TaxStarLine : Component
{
    public Node lit;
    public Label lblBonus;
    public Color reached = Color.White, ahead = Color.White;

    public void Show(string text, bool isReached)
    {
        lblBonus.Text = text;
        lblBonus.Tint = isReached ? reached : ahead;
        lit.IsOn = isReached;
    }
}
