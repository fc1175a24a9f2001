namespace Grimhold;

/// Pictures by a text key. Case does not count.
public class SpriteDataByString
{
    public List<SpriteSettingByString> Sprites = [];

    /// An unknown key gives the picture that stands in for missing ones, and a line in the log.
    public Sprite GetSprite(string key) =>
        Sprites.Find(s => s.Key.Equals(key, StringComparison.OrdinalIgnoreCase))?.Image ?? Grimhold.Engine.Sprites.Get(key);

    /// The frame of a hero or item: rank 0 and 1 look alike.
    public Sprite GetRankSprite(int rank) => GetSprite($"rank_{Math.Max(rank - 1, 0)}");
}

public class SpriteSettingByString
{
    public string Key = "";
    public Sprite? Image;
}
