namespace Grimhold.Engine;

/// <summary>A moment that a routine waits for: "yield return Wait.Seconds(0.5f);"</summary>
public readonly struct Wait
{
    internal enum Kind : byte { Frame, Seconds, RealSeconds, FrameEnd, FixedStep, Until, Routine }

    internal readonly Kind kind;
    internal readonly float seconds;
    internal readonly object? what; // Func<bool> or Routine

    Wait(Kind kind, float seconds = 0, object? what = null)
    {
        this.kind = kind;
        this.seconds = seconds;
        this.what = what;
    }

    public static readonly Wait Frame = new(Kind.Frame), FrameEnd = new(Kind.FrameEnd), FixedStep = new(Kind.FixedStep);
    public static Wait Seconds(float seconds) => new(Kind.Seconds, seconds);
    public static Wait RealSeconds(float seconds) => new(Kind.RealSeconds, seconds);
    public static Wait Until(Func<bool> test) => new(Kind.Until, 0, test);

    /// <summary>
    /// Waits for another routine, and goes on in the frame in which that one ends; if it fails or is stopped, the waiter ends too.
    /// </summary>
    public static Wait For(Routine? other) => other is null ? Frame : new(Kind.Routine, 0, other);
    public static implicit operator Wait(Routine? other) => For(other);
}
