namespace Grimhold;

/// Battle items: those that act as skills, and the rest.
[DataFile("ItemSupportAssetData")]
public class ItemSupportAssetData
{
    public List<ItemSkillAssetData> listItemSkill = [];
    public List<ItemOtherAssetData> listItemOther = [];

    public ItemSkillAssetData? GetItemWithID(int id) => listItemSkill.Find(i => i.id == id);
    public ItemOtherAssetData? GetItemOtherID(int id) => listItemOther.Find(i => i.id == id);
}

public abstract class BattleItemAssetData
{
    public int id;
    [Names("term")] public string name = "", description = "", howToUsed = "";
    public Sprite? Image;
}

public class ItemSkillAssetData : BattleItemAssetData;
public class ItemOtherAssetData : BattleItemAssetData;
