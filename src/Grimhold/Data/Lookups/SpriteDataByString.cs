namespace Grimhold;

/// <summary>Pictures that are found by a text key, in small or capital letters.</summary>
public class SpriteDataByString
{
    static readonly string[] rankKeys = [.. Enumerable.Range(0, 8).Select(rank => $"rank_{rank}")];

    public List<SpriteSettingByString> Sprites = [];

    /// <summary>The picture of a key. An unknown key gives the picture that stands in for missing ones, and a line in the log.</summary>
    public Sprite GetSprite([Names(NamesAttribute.Anything)] string key)
    {
        foreach (var entry in Sprites) // lists ask while they scroll: no garbage
            if (entry.Image is { } image && entry.Key.Equals(key, StringComparison.OrdinalIgnoreCase)) return image;
        return Grimhold.Engine.Sprites.Get(key);
    }

    /// <summary>The frame of a hero or item: rank 0 and 1 look alike.</summary>
    public Sprite GetRankSprite(int rank) => GetSprite(rank <= rankKeys.Length ? rankKeys[Math.Max(rank - 1, 0)] : $"rank_{rank - 1}");
}

public class SpriteSettingByString
{
    public string Key = "";
    public Sprite? Image;
}
