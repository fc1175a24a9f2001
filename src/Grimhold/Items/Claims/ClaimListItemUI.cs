namespace Grimhold;

/// <summary>The popup of a list of claimed rewards: it grants them all, then shows them.</summary>
public sealed class ClaimListItemUI : ClaimShow
{
    const float Coming = 0.3f;

    public Label lblTitle;

    /// <summary>Grants the rewards and shows them. Without a title of its own the popup keeps the template's.</summary>
    public void SetListBonusItem(List<LevelBonusItemModel> listBonusItem, CurrencySource currencySource, string title)
    {
        if (title.Length > 0) lblTitle.Text = title;
        foreach (var entry in listBonusItem) Give(entry, currencySource);
        Begin(Coming);
    }
}
