namespace Grimhold;

/// <summary>
/// The street on which a battle is fought, in two pictures between which enemies come up, and the castle wall at its end.
/// </summary>
public sealed class Street : Component
{
    /// <summary>The height of the street's end. Beyond it the ground falls away.</summary>
    public const float End = 5;
    /// <summary>
    /// How far from the middle the outermost enemies walk at the street's end and at the wall, and the height of the wall.
    /// </summary>
    const float FarLane = 2.15f, NearLane = 3.6f, Wall = -3;

    /// <summary>How far from the middle the outermost enemies walk. The street widens towards the wall.</summary>
    public static float OutermostAt(float y) => float.Lerp(FarLane, NearLane, Math.Clamp((End - y) / (End - Wall), 0, 1));

    /// <summary>The size of figures, which are smaller in the distance.</summary>
    public static float ScaleAt(float y) => float.Lerp(Distant, 1, Math.Clamp((End - y) / WholeAfter, 0, 1));
    const float Distant = 0.8f, WholeAfter = 6;

    public SpriteRenderer back, front, wall;

    /// <summary>The name of the street's pictures, such as "street_night" or "endless_1". In a campaign the stage decides.</summary>
    public string street = "";

    protected override void OnCreated()
    {
        if (street == "") return;
        Show(street);
        if (wall.Node.IsOn) wall.Sprite = WallOf("");
    }

    public void Show(string street)
    {
        back.Sprite = Back(street);
        front.Sprite = Front(street);
        Light(Color.White);
    }

    /// <summary>Puts another light on the street. It is a little darker than that in any case.</summary>
    public void Light(Color light) => back.Tint = front.Tint = new(light.ToVector4() * Colours.StreetColor.ToVector4());

    static GameColorSetting Colours => GameAssetDataManager.instance.colorSettings;

    /// <summary>Loads the pictures of a street that is shown in the middle of a battle.</summary>
    public static void Preload(string street) => Sprites.Preload([Back(street), Front(street)]);

    static Sprite Back(string street) => Sprites.Get($"backgrounds/{street}/back");
    static Sprite Front(string street) => Sprites.Get($"backgrounds/{street}/front");

    /// <summary>Shows the street of a zone. Three zones make a city; the cities 4, 7 and 10 build a stronger wall.</summary>
    public void ShowZone(int zone, bool isNightmare)
    {
        Show($"zone_{zone:00}");
        if (isNightmare) back.Tint = front.Tint = Colours.NightmareStreetColor;
        var style = ((zone + 2) / 3) switch { >= 10 => "_10", >= 7 => "_07", >= 4 => "_04", _ => "" };
        wall.Sprite = WallOf(style);
    }

    static Sprite WallOf(string style) => Sprites.Get($"backgrounds/castle_wall{style}/stage");
}
