namespace Grimhold;

/// A city of three zones and what it pays in tax.
public class CityTaxModel
{
    /// City c holds the zones 3c - 2 to 3c.
    public int id;
    [Names("term")] public string name = "", description = "";
    public int levelStartTax;
    public long bonusCoinsPerMinutes, bonusScrapPerMinutes, bonusResearchPoinPerMinutes;
    /// Percents once every stage has two, or three, stars.
    public int _2starBonus, _3starBonus;
    /// The gift of the day.
    public List<LevelBonusItemModel> listbonusItem = [];
    public GameItemsType rarityType;
}
