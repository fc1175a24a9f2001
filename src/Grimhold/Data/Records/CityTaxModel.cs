namespace Grimhold;

/// <summary>A city of three zones and what it pays in tax.</summary>
public class CityTaxModel
{
    /// <summary>City c holds the zones 3c - 2 to 3c.</summary>
    public int id;
    [Names("term")] public string name = "", description = "";
    public int levelStartTax;
    public long bonusCoinsPerMinutes, bonusScrapPerMinutes, bonusResearchPoinPerMinutes;
    /// <summary>Percents once every stage has two, or three, stars.</summary>
    public int _2starBonus, _3starBonus;
    /// <summary>The gift of the day.</summary>
    public List<LevelBonusItemModel> listbonusItem = [];
    public GameItemsType rarityType;
}
