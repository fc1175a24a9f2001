namespace Grimhold;

/// <summary>Pictures for the kinds of items that a class can wear.</summary>
[DataFile("SpriteData")]
public class SpriteData
{
    public List<SpriteSetting> Sprites = [];

    public Sprite? GetSpirte(CharacterType characterType, ItemType gameItemsType) =>
        Sprites.Find(s => s.characterType == characterType && s.itemType == gameItemsType)?.Image;
}

public class SpriteSetting
{
    public CharacterType characterType;
    public ItemType itemType;
    public Sprite? Image;
}
