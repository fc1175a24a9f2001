/*
 * Builds a scene of one picture and one label by hand, reports once the window has drawn, and
 * exits at once.
 */
namespace Grimhold.Bench;

/// <summary>The least that a game shows first: a picture that fills the window, and some words.</summary>
static class FirstScreen
{
    /// <summary>
    /// Names the picture both for GameWindow.Run and for the sprite lookup, so both must change
    /// together.
    /// </summary>
    const string Picture = "backgrounds/city_01";

    public static void Run() => GameWindow.Run("Grimhold", () =>
    {
        var canvas = Canvas.Make("Canvas");
        var picture = new Node("picture");
        picture.Add<Box>().Size = Canvas.Size;
        picture.Add<Image>().Sprite = Sprites.Get(Picture);
        picture.SetParent(canvas, keepWorldPlace: false);
        var words = new Node("words");
        words.Add<Box>().Size = new(800, 100);
        words.Add<Label>().Text = "Tap to begin";
        words.SetParent(canvas, keepWorldPlace: false);
        Scene.Add(canvas);
        // Hooked up after the canvas has joined the scene.
        GameWindow.Now!.Drawn += () =>
        {
            Report.Value("shown", 1);
            GameWindow.Now!.Exit();
        };
    }, Picture);
}
