namespace Grimhold;

/// <summary>Shows how far gone something in the enemies' way is: it grows warmer, and with less than half of it left it leans.</summary>
public static class Wear
{
    const float Half = 0.5f, Leans = -5;

    /// <param name="leaning">The picture itself, or what holds it if an animation turns that.</param>
    public static void Show(SpriteRenderer picture, Node leaning, float left)
    {
        picture.Tint = GameAssetDataManager.instance.colorSettings.Worn(left);
        leaning.Rotation = left < Half ? Leans : 0;
    }
}
