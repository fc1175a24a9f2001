namespace Grimhold;

/// The special offers of the shop and their rhythm.
[DataFile("SpecialPack")]
public class ListSpecialOfferModel
{
    /// Seconds that a draw lasts.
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
