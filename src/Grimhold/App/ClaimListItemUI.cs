namespace Grimhold;

/// The popup of a list of claimed rewards of any length.
public sealed class ClaimListItemUI : Component
{
    public void SetListBonusItem(List<LevelBonusItemModel> listBonusItem, CurrencySource currencySource, string title) { }
}
