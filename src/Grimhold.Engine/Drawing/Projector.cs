using Microsoft.Xna.Framework.Graphics;

namespace Grimhold.Engine;

/// <summary>Draws the world through its cameras, and the canvases before them.</summary>
sealed class Projector(GraphicsDevice device) : IDisposable
{
    readonly Painter to = new(device);

    public Atlas Atlas => to.Atlas;
    public QuadBatch Batch => to.Batch;

    public void Draw()
    {
        var renderers = World.Now.Renderers;
        to.Atlas.Begin();
        var sorted = renderers.Sorted();
        // A picture that is not loaded yet comes with the second attempt, so nothing ever appears late.
        for (int attempt = 0; attempt < 3; attempt++)
        {
            to.Batch.Begin(isNew: attempt == 0);
            foreach (var camera in renderers.Cameras)
                if (camera.PictureSize != default && camera.Draws) DrawPicture(camera, sorted);
            to.Batch.Into(null);
            Draw(Camera.Main is { Draws: true } main ? main : null, sorted, Screen.Size, Screen.Scale);
            if (!to.Atlas.LoadWanted()) break;
        }
        device.Clear(Color.Black);
        to.Batch.End();
    }

    void DrawPicture(Camera camera, ReadOnlySpan<RendererList.Entry> sorted)
    {
        var size = camera.PictureSize * Screen.Scale;
        int w = Math.Max(1, (int)MathF.Round(size.X)), h = Math.Max(1, (int)MathF.Round(size.Y));
        if (camera.Target is null || camera.Target.Width != w || camera.Target.Height != h)
        {
            camera.Target?.Dispose();
            camera.Target = new(device, w, h);
            camera.Picture!.Cell = new() { Texture = camera.Target, Right = 1, Bottom = 1 };
        }
        to.Batch.Into(camera.Target);
        Draw(camera, sorted, new(w, h), Screen.Scale);
    }

    void Draw(Camera? camera, ReadOnlySpan<RendererList.Entry> sorted, Vector2 target, float scale)
    {
        to.Target = new(0, 0, target.X, target.Y);
        to.Opening = default;
        to.Alpha = 1;
        to.Screen = null;
        var world = camera?.ToPixels(target, scale * camera.ShakeZoom, camera.ShakeOffset) ?? default;
        for (int i = 0; i < sorted.Length; i++)
        {
            if (i + Ahead.Steps < sorted.Length) Ahead.Fetch(sorted[i + Ahead.Steps].What);
            var what = sorted[i].What;
            try
            {
                to.View = world;
                if (what is Canvas canvas)
                {
                    if (!IsSeenBy(canvas, camera)) continue;
                    if (!canvas.IsInWorld) to.View = BeforeCamera(canvas, target, scale);
                }
                else if (camera is null) continue;
                what.Draw(to);
            }
            catch (Exception e) { Log.Once($"error while drawing {what}: {e}"); }
        }
    }

    /// <summary>
    /// Whether a camera sees a canvas. Canvases without a camera of their own belong to the main one, or
    /// to the window if there is none.
    /// </summary>
    static bool IsSeenBy(Canvas canvas, Camera? camera)
    {
        var own = canvas.Camera.OrNull();
        if (own is { IsActiveAndOn: false }) own = null;
        bool isBeforeMain = own is null || own.PictureSize == default;
        return camera is { } c && c.PictureSize != default ? ReferenceEquals(own, c) || c.SeesCanvases && isBeforeMain : isBeforeMain;
    }

    /// <summary>Puts the middle of a canvas in the middle of the target, whatever the camera shows.</summary>
    static Affine BeforeCamera(Canvas canvas, Vector2 target, float scale)
    {
        var root = canvas;
        while (root.Node.Parent?.GetAbove<Canvas>() is { } above) root = above;
        return new Affine(scale, 0, 0, -scale, target.X / 2, target.Y / 2) * root.Node.Matrix.Inverse();
    }

    public void Dispose()
    {
        to.Atlas.Dispose();
        to.Batch.Dispose();
    }
}
