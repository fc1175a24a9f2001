namespace Grimhold;

/// The packs that the sale offers, by what the player lacks.
[DataFile("SaleOffManager")]
public class SaleOffData
{
    public List<int> packCoins = [], packGem = [], packAllies = [], packEpicItem = [], packLegendaryItem = [];
}
