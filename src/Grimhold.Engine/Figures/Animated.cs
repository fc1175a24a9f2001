namespace Grimhold.Engine;

/// <summary>What moves by itself in phase 8 of the frame, after the tweens.</summary>
interface IAnimated
{
    void Animate();

    /// <summary>Seconds of this frame. After a long one real time is cut like game time, or a popup would be open before it is seen.</summary>
    static float Passed(bool realTime) => realTime ? MathF.Min(GameTime.RealDelta, 0.1f) : GameTime.Delta;
}

/// <summary>All that moves by itself, the oldest first.</summary>
sealed class AnimatedList
{
    readonly List<Component> all = [], coming = [];

    public AnimatedList(World world) => world.Animation += Run;

    public void Add(Component c)
    {
        if (c.isAnimated) return; // off and on again within a frame
        c.isAnimated = true;
        coming.Add(c);
    }

    void Run()
    {
        foreach (var c in coming) World.InsertByAge(all, c);
        coming.Clear();
        all.RemoveAll(left);
        for (int i = 0; i < all.Count; i++)
        {
            var c = all[i];
            if (!c.isRunning || c.IsGone) continue;
            try { ((IAnimated)c).Animate(); }
            catch (Exception e) { Log.Error($"moving {c}", e); }
        }
    }

    static readonly Predicate<Component> left = c => !(c.isAnimated = c.isEnabled);
}

public sealed partial class World
{
    internal AnimatedList Animated => field ??= new(this);
}
