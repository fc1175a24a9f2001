namespace Grimhold;

/// <summary>The packs that the sale offers, by what the player lacks.</summary>
[DataFile("SaleOffManager")]
public class SaleOffData
{
    public List<int> packCoins = [], packGem = [], packAllies = [], packEpicItem = [], packLegendaryItem = [];
}
