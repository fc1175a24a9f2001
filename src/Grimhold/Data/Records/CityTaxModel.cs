namespace Grimhold;

/// <summary>A city of three zones and what it pays in tax.</summary>
public class CityTaxModel
{
    /// <summary>The number of the city. City c holds the zones 3c - 2 to 3c.</summary>
    public int id;
    [Names("term")] public string name = "", description = "";
    public int levelStartTax;
    public long bonusCoinsPerMinutes, bonusScrapPerMinutes, bonusResearchPoinPerMinutes;
    /// <summary>By how many percent the tax rises once every stage of the city has two, or three, stars.</summary>
    public int _2starBonus, _3starBonus;
    /// <summary>The city's gift of the day.</summary>
    public List<LevelBonusItemModel> listbonusItem = [];
    public GameItemsType rarityType;
}
