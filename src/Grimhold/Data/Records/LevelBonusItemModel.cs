using System.Globalization;
using System.Text.Json;

namespace Grimhold;

/// <summary>A reward of stars, passes, events, city tax and duels.</summary>
public class LevelBonusItemModel
{
    public int id;
    public BonusItems.BonusItemType bonusItemTypes;
    /// <summary>The id of what is given, or for money the amount of one unit.</summary>
    public long bonusValue;
    /// <summary>How many units; 0 or less counts as one.</summary>
    public long numbBonus;
    /// <summary>Evolution of a hero or item given.</summary>
    public int itemRank = 1;
    /// <summary>Left to the feature that owns the entry; not part of the data.</summary>
    public int extendValue;

    static readonly FieldCopy<LevelBonusItemModel> fields = new(nameof(extendValue));

    public void CopyFromOther(LevelBonusItemModel other) => fields.Copy(other, this);

    /// <summary>Takes over an entry of a server's answer.</summary>
    public void PasterFromData(JsonElement data)
    {
        id = int.Parse(Text(data, "id"), CultureInfo.InvariantCulture);
        bonusItemTypes = Enum.Parse<BonusItems.BonusItemType>(Text(data, "bonusItemTypes"));
        bonusValue = long.Parse(Text(data, "bonusValue"), CultureInfo.InvariantCulture);
        numbBonus = long.Parse(Text(data, "numbBonus"), CultureInfo.InvariantCulture);
        itemRank = int.Parse(Text(data, "itemRank"), CultureInfo.InvariantCulture);
    }

    static string Text(JsonElement data, string key) => data.GetProperty(key).ToString();
}
