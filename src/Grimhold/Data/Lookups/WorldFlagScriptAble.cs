namespace Grimhold;

/// <summary>The flags of countries.</summary>
[DataFile("WorldFlagScriptAble")]
public class WorldFlagScriptAble
{
    public List<WorldFlagSetting> listFlags = [];

    /// <summary>The flag of a country, by its two letters, three letters or name; an unknown one gets the "us" flag.</summary>
    public Sprite? GetSprite(string key) =>
        First(f => f.alpha2, key) ?? First(f => f.alpha3, key) ?? First(f => f.name, key) ?? First(f => f.alpha2, "us");

    Sprite? First(Func<WorldFlagSetting, string> field, string key) =>
        listFlags.Find(f => f.Image != null && field(f).Equals(key, StringComparison.OrdinalIgnoreCase))?.Image;
}

public class WorldFlagSetting
{
    public string name = "", alpha2 = "", alpha3 = "";
    public Sprite? Image;
}
