namespace Grimhold;

/// <summary>The special offers of the shop, and how often they change.</summary>
[DataFile("SpecialPack")]
public class ListSpecialOfferModel
{
    /// <summary>Seconds for which the same offers stay.</summary>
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
