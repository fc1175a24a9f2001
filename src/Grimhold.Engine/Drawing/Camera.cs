using Microsoft.Xna.Framework.Graphics;

namespace Grimhold.Engine;

/// <summary>A shake by name: how far in units of the world, how long, and how many swings a second.</summary>
public readonly record struct Shake(float Strength, float Seconds, float Rate = 18);

/// <summary>
/// Shows a part of the world. The design's 1080 x 1920 pixels always fit into the window; what is left over at the sides
/// or above and below shows more of the world.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>The number of design pixels in a unit of the world.</summary>
    public const float UnitPixels = 1920 / 18f;

    Sprite? picture;
    internal RenderTarget2D? Target;
    Shake shake;
    double shakenAt;

    /// <summary>The oldest camera that is on and draws to the window; can be none.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (var camera in World.Now.Renderers.Cameras)
                if (camera.PictureSize == default) return camera;
            return null;
        }
    }

    /// <summary>
    /// Whether the camera draws the world. If not, only canvases are drawn, and a picture stays as it is; the
    /// world goes on as if it were seen.
    /// </summary>
    public bool Draws { get; set; } = true;

    /// <summary>Half the height of what 1920 design pixels show, in units of the world.</summary>
    public float HalfHeight { get; set; } = 9;

    /// <summary>The ratio of the visible width to twice the half height.</summary>
    public float Aspect => View.Width / (2 * HalfHeight);

    /// <summary>The size in design pixels of a picture that the camera draws into instead of the window, if set; see Picture.</summary>
    public Vector2 PictureSize { get; set; }

    /// <summary>Whether the camera's picture also holds the canvases that lie before the main camera: all that the window shows.</summary>
    public bool SeesCanvases { get; set; }

    /// <summary>The picture that the camera draws, for images and sprite renderers; none if it draws to the window.</summary>
    public Sprite? Picture
    {
        get
        {
            if (PictureSize == default) return null;
            if (picture is { } p && p.Size == PictureSize) return p;
            return picture = new($"camera \"{Node.Path}\"", PictureSize);
        }
    }

    /// <summary>The number of design pixels that a unit of the world takes before this camera.</summary>
    float Pixels => 960 / HalfHeight;

    /// <summary>The visible part of the world.</summary>
    public Rect View
    {
        get
        {
            var size = (PictureSize == default ? Screen.Area.Size : PictureSize) / Pixels;
            var at = Node.WorldPosition;
            return new(at.X - size.X / 2, at.Y - size.Y / 2, size.X, size.Y);
        }
    }

    /// <summary>Turns pixels of the window, y down, into a place in the world; ToScreen turns them back.</summary>
    public Vector2 ToWorld(Vector2 pixel) => Node.WorldPosition + Screen.ToDesign(pixel) / Pixels;
    public Vector2 ToScreen(Vector2 world) => Screen.ToPixel((world - Node.WorldPosition) * Pixels);

    /// <summary>The transformation from the world to pixels of what the camera draws into.</summary>
    internal Affine ToPixels(Vector2 target, float scale, Vector2 offset = default)
    {
        float s = Pixels * scale;
        var at = Node.WorldPosition + offset;
        return new(s, 0, 0, -s, target.X / 2 - at.X * s, target.Y / 2 + at.Y * s);
    }

    // ---------------------------------------------------------------- shakes

    /// <summary>The presets of shakes by name. An unknown one shakes nothing.</summary>
    public static Dictionary<string, Shake> Shakes { get; } = [];

    /// <summary>Shakes what the camera shows of the world; canvases stand still. A new shake takes the place of the old one.</summary>
    public void Shake(string preset)
    {
        if (Shakes.TryGetValue(preset, out shake)) shakenAt = GameTime.Now;
        else Log.Once($"there is no camera shake \"{preset}\"");
    }

    /// <summary>How far the camera swings at the moment, at most.</summary>
    float ShakeWidth => MathF.Max(0, 1 - (float)(GameTime.Now - shakenAt) / shake.Seconds) is > 0 and var left
        ? shake.Strength * left * left : 0;

    /// <summary>
    /// How far the shake moves the camera's view at the moment. Exactly zero once the shake is over, for
    /// the camera itself never moves.
    /// </summary>
    public Vector2 ShakeOffset
    {
        get
        {
            if (ShakeWidth is not (> 0 and var width)) return default;
            float turn = (float)(GameTime.Now - shakenAt) * shake.Rate * MathF.Tau;
            return new Vector2(MathF.Sin(turn), MathF.Sin(turn * 0.77f + 1)) * width;
        }
    }

    /// <summary>The factor by which the camera comes nearer during a shake, so that nobody sees beyond the edges of a background.</summary>
    internal float ShakeZoom => 1 + 2 * ShakeWidth / MathF.Min(View.Width, View.Height);

    protected internal override void OnEnabled()
    {
        var all = World.Now.Renderers.Cameras;
        int at = all.Count;
        while (at > 0 && all[at - 1].age > age) at--;
        all.Insert(at, this);
    }

    protected internal override void OnDisabled()
    {
        World.Now.Renderers.Cameras.Remove(this);
        Target?.Dispose();
        Target = null;
        if (picture?.Cell is { } cell) cell.IsLost = true;
    }
}
