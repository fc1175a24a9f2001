/*
 * Draws a number of rotated sprites per frame in a bare window and reports how long that takes.
 * Run opens the window, which blocks until Draw has gathered enough frames and calls Exit, and
 * only then reads the times. With zero sprites, as RunEmpty asks, nothing is timed: the window
 * reports that it is shown and closes.
 */
using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Grimhold.Bench;

/// <summary>What the engine is compared with: the library's own window and sprite batch, with nothing around them.</summary>
sealed class PlainWindow : Game
{
    const int WarmUp = 2000, Frames = 4000;

    readonly int sprites;
    readonly List<double> times = [];
    SpriteBatch batch = null!;
    Texture2D atlas = null!;
    bool isShown;

    PlainWindow(int sprites)
    {
        this.sprites = sprites;
        // Without a fixed step, a pause when inactive or a wait for the screen, frames follow each
        // other as fast as they can.
        IsFixedTimeStep = false;
        InactiveSleepTime = TimeSpan.Zero;
        _ = new GraphicsDeviceManager(this)
        {
            GraphicsProfile = GraphicsProfile.HiDef,
            SynchronizeWithVerticalRetrace = false,
            PreferredBackBufferWidth = 1080,
            PreferredBackBufferHeight = 1920,
        };
    }

    public static void Run(int sprites)
    {
        using var window = new PlainWindow(sprites);
        window.Run();
        Report.Value("ms", Report.Frame(window.times.Skip(WarmUp)));
    }

    public static void RunEmpty()
    {
        using var window = new PlainWindow(0);
        window.Run();
    }

    protected override void LoadContent()
    {
        batch = new(GraphicsDevice);
        if (sprites > 0) atlas = new(GraphicsDevice, 2048, 2048);
    }

    protected override void Draw(Microsoft.Xna.Framework.GameTime time)
    {
        long began = Stopwatch.GetTimestamp();
        GraphicsDevice.Clear(Color.Black);
        if (sprites == 0)
        {
            // The first Draw reports and the second exits, so one frame is presented before the
            // window closes.
            if (isShown) Exit(); else Report.Value("shown", 1);
            isShown = true;
            return;
        }
        batch.Begin(SpriteSortMode.Deferred, BlendState.AlphaBlend);
        for (int i = 0; i < sprites; i++)
        {
            // Cells step through a grid of 32 by 32: sprite 33 takes column 1 of row 1, and sprite
            // 1024 starts again at the first cell.
            var cell = new Microsoft.Xna.Framework.Rectangle(i * 64 % 2048, i / 32 * 64 % 2048, 64, 64);
            var place = new Vector2(i * 97 % 1080, (i * 53 + times.Count) % 1920);
            batch.Draw(atlas, place, cell, Color.White, (i + times.Count) * 0.01f, new(32), 1, SpriteEffects.None, 0);
        }
        batch.End();
        times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        if (times.Count == WarmUp + Frames) Exit();
    }
}
