using Microsoft.Xna.Framework;

namespace Grimhold.Engine;

/// <summary>The place of the window on the player's screens while it is neither full screen nor maximised, in their pixels.</summary>
public readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool IsMaximised = false)
{
    /// <summary>The part of a screen's height that a new window takes, and the greatest part of its width.</summary>
    const float High = 0.85f, Wide = 0.95f;

    /// <summary>The length of the window's upper edge that must lie on a screen, or nobody can take hold of it.</summary>
    const int Grip = 120;

    const int Least = 200;

    /// <summary>
    /// The place of the first window, for who has never had one: 16:9 in the middle of a wide screen, the shape of the design on
    /// a high one, or if it is wanted.
    /// </summary>
    public static WindowPlace First(Rectangle screen, bool isHigh = false)
    {
        float height = screen.Height * High, width = Math.Min(height * 16 / 9, screen.Width * Wide);
        if (isHigh || screen.Width <= screen.Height)
        {
            float scale = Math.Min(height / Canvas.Size.Y, screen.Width * Wide / Canvas.Size.X);
            (width, height) = (Canvas.Size.X * scale, Canvas.Size.Y * scale);
        }
        return new WindowPlace(0, 0, (int)width, (int)height).InMiddleOf(screen);
    }

    /// <summary>
    /// Puts the window where it was left, if its screen is still there. Else it comes to the first one, no larger than that.
    /// </summary>
    public WindowPlace On(IReadOnlyList<Rectangle> screens)
    {
        foreach (var screen in screens)
            if (Y >= screen.Y && Y < screen.Y + screen.Height - Grip / 2
                && Math.Min(X + Width, screen.X + screen.Width) - Math.Max(X, screen.X) >= Grip)
                return NoLargerThan(screen);
        return NoLargerThan(screens[0]).InMiddleOf(screens[0]);
    }

    WindowPlace NoLargerThan(Rectangle screen) =>
        this with { Width = Math.Min(Width, screen.Width), Height = Math.Min(Height, screen.Height) };

    WindowPlace InMiddleOf(Rectangle screen) =>
        this with { X = screen.X + (screen.Width - Width) / 2, Y = screen.Y + (screen.Height - Height) / 2 };

    // ---------------------------------------------------------------- in the preferences

    public static WindowPlace? Read(string text)
    {
        var numbers = new List<int>();
        foreach (var part in text.Split(' '))
            if (int.TryParse(part, out int number) && Math.Abs(number) < 100_000) numbers.Add(number);
        return numbers is [var x, var y, >= Least and var width, >= Least and var height, var maximised]
            ? new(x, y, width, height, maximised == 1) : null;
    }

    public override string ToString() => $"{X} {Y} {Width} {Height} {(IsMaximised ? 1 : 0)}";
}
