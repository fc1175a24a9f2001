/*
 * Maps the progress of a movement, 0 to 1, to the share of the way covered, by one formula for
 * each curve.
 */
namespace Grimhold.Engine;

public enum Ease
{
    OutQuad, Linear, InQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart, InCirc, OutCirc, InExpo, OutExpo,
    OutBack, Punch
}

static class Easing
{
    /// <summary>
    /// Expects t within 0 to 1; beyond 1 InCirc takes the root of a negative number. Results may
    /// leave that range: OutBack is about 1.09 at t = 0.5. OutQuad, the enum's zero value, is
    /// served by the last arm.
    /// </summary>
    public static float Of(Ease ease, float t) => ease switch
    {
        Ease.Linear => t,
        Ease.InQuad => t * t,
        Ease.InOutQuad => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t),
        Ease.InCubic => t * t * t,
        Ease.OutCubic => 1 - (1 - t) * (1 - t) * (1 - t),
        Ease.InOutCubic => t < 0.5f ? 4 * t * t * t : 1 - 4 * (1 - t) * (1 - t) * (1 - t),
        Ease.InQuart => t * t * t * t,
        Ease.OutQuart => 1 - (1 - t) * (1 - t) * (1 - t) * (1 - t),
        Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
        Ease.OutCirc => MathF.Sqrt(1 - (t - 1) * (t - 1)),
        Ease.InExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * t - 10),
        Ease.OutExpo => t >= 1 ? 1 : 1 - MathF.Pow(2, -10 * t),
        Ease.OutBack => 1 + 2.70158f * (t - 1) * (t - 1) * (t - 1) + 1.70158f * (t - 1) * (t - 1),
        // Swings round the start value and ends on it: the target is how far it swings.
        Ease.Punch => t >= 1 ? 0 : MathF.Sin(t * MathF.PI * 5) * (1 - t) * (1 - t),
        _ => 1 - (1 - t) * (1 - t),
    };
}
