using System.Globalization;
using System.Text.Json;

namespace Grimhold;

/// A reward of stars, passes, events, city tax and duels.
public class LevelBonusItemModel
{
    public int id;
    public BonusItems.BonusItemType bonusItemTypes;
    /// The id of what is given, or for money the amount of one unit.
    public long bonusValue;
    /// How many units; 0 or less counts as one.
    public long numbBonus;
    /// Evolution of a hero or item given.
    public int itemRank = 1;
    /// Left to the feature that owns the entry; not part of the data.
    public int extendValue;

    static readonly FieldCopy<LevelBonusItemModel> fields = new(nameof(extendValue));

    public void CopyFromOther(LevelBonusItemModel other) => fields.Copy(other, this);

    /// Takes over an entry of a server's answer.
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
