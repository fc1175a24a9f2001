namespace Grimhold;

/// <summary>The special offers of the shop and their rhythm.</summary>
[DataFile("SpecialPack")]
public class ListSpecialOfferModel
{
    /// <summary>Seconds that a draw lasts.</summary>
    public int timeReset;
    public int numbItem;
    public List<SpecialOfferModel> listSpecialModel = [];
}

public class SpecialOfferModel
{
    public int id;
    public GameItemsType itemRates;
    public BonusItems items = new();
}
