namespace Grimhold;

/// <summary>The battle items: those that act as skills, and the rest.</summary>
[DataFile("ItemSupportAssetData")]
public class ItemSupportAssetData
{
    public List<ItemSkillAssetData> listItemSkill = [];
    public List<ItemOtherAssetData> listItemOther = [];

    public ItemSkillAssetData? GetItemWithID(int id) => listItemSkill.Find(i => i.id == id);
    public ItemOtherAssetData? GetItemOtherID(int id) => listItemOther.Find(i => i.id == id);

    /// <summary>
    /// The battle item whose number is kept in a row of SkillItemDBModel. Barriers have rows apart from the items that act as skills.
    /// </summary>
    public BattleItemAssetData? OfRow(int id)
    {
        if (GetItemWithID(id) is { } item) return item;
        var barrier = Definitions.Get<SkillButtonData>().listBarrier.Find(b => b.skillID == id);
        return barrier is null ? null : GetItemOtherID(barrier.barrierID);
    }
}

public abstract class BattleItemAssetData
{
    public int id;
    [Names("term")] public string name = "", description = "", howToUsed = "";
    public Sprite? Image;
}

public class ItemSkillAssetData : BattleItemAssetData;
public class ItemOtherAssetData : BattleItemAssetData;
