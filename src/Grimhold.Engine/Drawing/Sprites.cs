namespace Grimhold.Engine;

/// All pictures by name.
public static class Sprites
{
    static readonly Dictionary<string, Sprite> known = [];

    /// None for an unknown name.
    public static Sprite? Find(string name)
    {
        lock (known) return known.GetValueOrDefault(name);
    }

    /// An unknown name gives a visible placeholder and one log line.
    public static Sprite Get(string name)
    {
        lock (known)
        {
            if (known.TryGetValue(name, out var sprite)) return sprite;
            return known[name] = new(name, new(100));
        }
    }
}
