using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The popup of claimed rewards: it grants them all, then shows them.</summary>
public sealed class ClaimBonusItemUI : ClaimShow
{
    const float Coming = 0.5f;

    /// <summary>Raised when the popup that showed the daily gift has closed.</summary>
    public Signal DailyGiftTaken { get; set; } = new();

    CurrencySource _currencySource = CurrencySource.Other;

    /// <summary>Shows and gives a pack of the store. Its money was granted by the purchase, all but the scrap.</summary>
    public void SetListBonusItem(InAppModel pack, CurrencySource currencySource)
    {
        if (pack.coins > 0) Add(cell => cell.SetBonusCoins(pack.coins));
        if (pack.gem > 0) Add(cell => cell.SetBonusGem(pack.gem));
        if (pack.reSearchPoint > 0) Add(cell => cell.SetBonusResearchPoint(pack.reSearchPoint));
        if (pack.scrap > 0)
        {
            GameItemManager.GetInstance().Grant(new(Scrap, 0, (long)pack.scrap), currencySource);
            Add(cell => cell.SetBonusScrap(pack.scrap));
        }
        if (pack.goldenStarBalm > 0) Add(cell => cell.SetBonusGoldenStarBalm(pack.goldenStarBalm));
        foreach (var entry in pack.listBonusItems)
            for (int i = 0; i < entry.numbItems; i++)
            {
                var one = new BonusItems();
                one.CopyDataFromOther(entry);
                one.numbItems = 1;
                Give(one, currencySource);
            }
        if (pack.iapType == IAPType.Hero) GameItemManager.GetInstance().CheckHeroEquip(pack);
        Open(currencySource);
    }

    public void SetListBonusItem(List<BonusItems> listBonusItem, CurrencySource currencySource)
    {
        foreach (var entry in listBonusItem) Give(entry, currencySource);
        Open(currencySource);
    }

    /// <summary>Shows what the caller has granted, and gives nothing.</summary>
    public void ShowGranted(IEnumerable<(Reward Reward, GameItemManager.HeroGift Hero)> granted)
    {
        foreach (var (reward, hero) in granted) Add(cell => cell.Show(reward, hero));
        Open(CurrencySource.Other);
    }

    public void ShowClaimStarRewardLevel(StarRewardModel reward, CurrencySource currencySource)
    {
        foreach (var entry in reward.listbonusItem) Give(entry, currencySource);
        Open(currencySource);
    }

    void Open(CurrencySource currencySource)
    {
        _currencySource = currencySource;
        Begin(Coming);
    }

    /// <summary>Closes the popup. After the daily gift comes an offer, once.</summary>
    public void ClosePopup()
    {
        if (_currencySource != CurrencySource.DailyGift) return;
        _currencySource = CurrencySource.Other;
        DailyGiftTaken.Raise();
    }
}
