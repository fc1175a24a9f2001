using Microsoft.Xna.Framework.Graphics;

namespace Grimhold.Engine;

/// A shake by name: how far in units of the world, how long, and how many swings a second.
public readonly record struct Shake(float Strength, float Seconds, float Rate = 18);

/// Shows a part of the world. The design's 1080 x 1920 pixels always fit into the window; what is left over at the sides
/// or above and below shows more of the world.
public sealed class Camera : Component
{
    /// Design pixels in a unit of the world.
    public const float UnitPixels = 1920 / 18f;

    Sprite? picture;
    internal RenderTarget2D? Target;
    Shake shake;
    double shakenAt;

    /// The oldest one that is on and draws to the window; can be none.
    public static Camera? Main
    {
        get
        {
            foreach (var camera in World.Now.Renderers.Cameras)
                if (camera.PictureSize == default) return camera;
            return null;
        }
    }

    /// Half of what 1920 design pixels show of the world.
    public float HalfHeight { get; set; } = 9;

    /// The visible width to twice the half height.
    public float Aspect => View.Width / (2 * HalfHeight);

    /// If set, it draws into a picture of this size in design pixels instead of the window; see Picture.
    public Vector2 PictureSize { get; set; }

    /// What it draws, for images and sprite renderers.
    public Sprite? Picture => PictureSize == default ? null : picture is { } p && p.Size == PictureSize ? p : picture = new($"camera \"{Node.Path}\"", PictureSize);

    /// Design pixels to a unit.
    float Pixels => 960 / HalfHeight;

    /// The visible part of the world.
    public Rect View
    {
        get
        {
            var size = (PictureSize == default ? Screen.Area.Size : PictureSize) / Pixels;
            var at = Node.WorldPosition;
            return new(at.X - size.X / 2, at.Y - size.Y / 2, size.X, size.Y);
        }
    }

    /// From pixels of the window, y down, to the world and back.
    public Vector2 ToWorld(Vector2 pixel) => Node.WorldPosition + Screen.ToDesign(pixel) / Pixels;
    public Vector2 ToScreen(Vector2 world) => Screen.ToPixel((world - Node.WorldPosition) * Pixels);

    /// From the world to pixels of what is drawn into.
    internal Affine ToPixels(Vector2 target, float scale, Vector2 offset = default)
    {
        float s = Pixels * scale;
        var at = Node.WorldPosition + offset;
        return new(s, 0, 0, -s, target.X / 2 - at.X * s, target.Y / 2 + at.Y * s);
    }

    // ---------------------------------------------------------------- shakes

    /// The presets by name. An unknown one shakes nothing.
    public static Dictionary<string, Shake> Shakes { get; } = [];

    /// Shakes what it shows of the world; canvases stand still. A new shake takes the place of the old one.
    public void Shake(string preset)
    {
        if (Shakes.TryGetValue(preset, out shake)) shakenAt = GameTime.Now;
        else Log.Once($"there is no camera shake \"{preset}\"");
    }

    /// How far it swings at the moment, at most.
    float ShakeWidth => MathF.Max(0, 1 - (float)(GameTime.Now - shakenAt) / shake.Seconds) is > 0 and var left ? shake.Strength * left * left : 0;

    /// Exactly zero once it is over, for the camera itself never moves.
    public Vector2 ShakeOffset
    {
        get
        {
            if (ShakeWidth is not (> 0 and var width)) return default;
            float turn = (float)(GameTime.Now - shakenAt) * shake.Rate * MathF.Tau;
            return new Vector2(MathF.Sin(turn), MathF.Sin(turn * 0.77f + 1)) * width;
        }
    }

    /// It comes so much nearer meanwhile that nobody sees beyond the edges of a background.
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
