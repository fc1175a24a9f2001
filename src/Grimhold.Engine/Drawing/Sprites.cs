namespace Grimhold.Engine;

/// All pictures by name.
public static class Sprites
{
    static readonly Dictionary<string, Sprite> known = [];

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
