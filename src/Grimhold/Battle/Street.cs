namespace Grimhold;

/// The street on which a battle is fought, in two pictures between which enemies come up, and the castle wall at its end.
public sealed class Street : Component
{
    static readonly Color nightmare = new(1, 0.5921569f, 0.5921569f);

    /// y of the street's end. Beyond it the ground falls away.
    public const float End = 5;

    public SpriteRenderer back, front, wall;

    public void ShowZone(int zone, bool isNightmare)
    {
        var pictures = PicturesOf(zone);
        (back.Sprite, front.Sprite, wall.Sprite) = (pictures[0], pictures[1], pictures[2]);
        back.Tint = front.Tint = isNightmare ? nightmare : Color.White;
    }

    /// Its back, its front and its wall. Three zones make a city; a stronger wall comes with the cities 4, 7 and 10.
    public static Sprite[] PicturesOf(int zone)
    {
        int city = (zone + 2) / 3;
        var wall = city switch { >= 10 => "_10", >= 7 => "_07", >= 4 => "_04", _ => "" };
        return [Sprites.Get($"backgrounds/zone_{zone:00}/back"), Sprites.Get($"backgrounds/zone_{zone:00}/front"), Sprites.Get("backgrounds/castle_wall" + wall)];
    }

    /// One of another mode: "street_night", "endless_1".
    public void Show(string street)
    {
        back.Sprite = Sprites.Get($"backgrounds/{street}/back");
        front.Sprite = Sprites.Get($"backgrounds/{street}/front");
    }
}
