namespace Grimhold;

/// <summary>Pictures by a text key. Case does not count.</summary>
public class SpriteDataByString
{
    public List<SpriteSettingByString> Sprites = [];

    /// <summary>An unknown key gives the picture that stands in for missing ones, and a line in the log.</summary>
    public Sprite GetSprite([Names(NamesAttribute.Anything)] string key) =>
        Sprites.Find(s => s.Key.Equals(key, StringComparison.OrdinalIgnoreCase))?.Image ?? Grimhold.Engine.Sprites.Get(key);

    /// <summary>The frame of a hero or item: rank 0 and 1 look alike.</summary>
    public Sprite GetRankSprite(int rank) => GetSprite($"rank_{Math.Max(rank - 1, 0)}");
}

public class SpriteSettingByString
{
    public string Key = "";
    public Sprite? Image;
}
