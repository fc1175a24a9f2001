namespace Grimhold.Engine;

/// What moves by itself in phase 8 of the frame, after the tweens.
interface IAnimated
{
    void Animate();
}

/// All that moves by itself, the oldest first.
sealed class AnimatedList
{
    readonly List<Component> all = [];
    bool unsorted;

    public AnimatedList(World world) => world.Animation += Run;

    public void Add(Component c)
    {
        unsorted |= all.Count > 0 && all[^1].age > c.age;
        all.Add(c);
    }

    void Run()
    {
        all.RemoveAll(left);
        if (unsorted) all.Sort(byAge);
        unsorted = false;
        Component? before = null;
        for (int i = 0; i < all.Count; i++)
        {
            var c = all[i];
            // Off and on again within a frame lists it twice; what is not started yet has to wait.
            if (ReferenceEquals(c, before) || !c.isRunning || c.IsGone) continue;
            before = c;
            try { ((IAnimated)c).Animate(); }
            catch (Exception e) { Log.Error($"moving {c}", e); }
        }
    }

    static readonly Predicate<Component> left = c => !c.isEnabled;
    static readonly Comparison<Component> byAge = (a, b) => a.age.CompareTo(b.age);
}

public sealed partial class World
{
    internal AnimatedList Animated => field ??= new(this);
}
