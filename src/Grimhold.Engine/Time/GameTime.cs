namespace Grimhold.Engine;

/// <summary>Counts the time that has passed: game time for play, real time for popups.</summary>
public static class GameTime
{
    static double stepped;
    static float nextScale = 1;

    /// <summary>The game time in seconds: real time times the time scale, since the program started; it never restarts.</summary>
    public static double Now { get; private set; }
    public static double Real { get; private set; }

    /// <summary>
    /// Real time as the player sees it: a long frame counts little, for until its end he has seen nothing new. It tells whether he can have
    /// meant a press.
    /// </summary>
    public static double Seen { get; private set; }

    /// <summary>Game seconds of this frame, or of the fixed step that is running.</summary>
    public static float Delta => InFixedStep ? World.FixedStep : frameDelta;
    static float frameDelta;
    public static float RealDelta { get; private set; }
    public static int Frame { get; private set; }

    /// <summary>How fast game time runs; 1 is as fast as real time. A change takes effect with the next frame.</summary>
    public static float Scale
    {
        get => nextScale;
        set => nextScale = float.IsFinite(value) ? Math.Max(0, value) : 1;
    }

    /// <summary>
    /// The seconds by which things move in this frame, in game time or in real time. After a long one both are cut alike, or a popup
    /// would be open before it is seen.
    /// </summary>
    internal static float Passed(bool realTime) => realTime ? MathF.Min(RealDelta, World.LongestFrame) : Delta;

    internal static bool InFixedStep;

    internal static void Advance(double real)
    {
        Frame++;
        RealDelta = (float)real;
        Real += real;
        Seen += Passed(realTime: true);
        frameDelta = Math.Min(RealDelta, World.LongestFrame) * nextScale;
        Now += frameDelta;
        Clock.Advance(real);
    }

    /// <summary>The number of fixed steps that game time asks for since the last call.</summary>
    internal static int TakeSteps()
    {
        int steps = (int)((Now - stepped + 1e-6) / World.FixedStep);
        stepped += steps * (double)World.FixedStep;
        return steps;
    }

    internal static void Reset()
    {
        Now = 0;
        Real = 0;
        Seen = 0;
        stepped = 0;
        nextScale = 1;
        frameDelta = 0;
        RealDelta = 0;
        Frame = 0;
        InFixedStep = false;
    }
}
