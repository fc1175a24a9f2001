namespace Grimhold;

/// <summary>Introduces an enemy by his figure, his name and what there is to know about him.</summary>
public sealed class NewcomerUI : Component
{
    /// <summary>How high figures are drawn, in pixels, and how large the small ones, to the street.</summary>
    const float Height = 150, Largest = 0.75f;

    public Figure figure;
    public Label lblName, lblDescription;

    public void Show(EnemyModel enemy)
    {
        float tall = EnemyDataByID.GetGameObjectByID(enemy.charID).Get<StreetWalker>()!.tall;
        float whole = tall * Camera.UnitPixels, scale = Math.Min(Largest, Height / whole);
        figure.Look = enemy.spritePath;
        figure.Node.Scale = new(scale);
        figure.Node.Y += (Height - whole * scale) / 2; // small ones stand in the middle
        lblName.Term = enemy.name;
        lblDescription.Term = enemy.description;
    }
}
