/*
 * Fills a fixed set of pack views with what bonusType selects, and starts the countdown of the
 * matching rotation. It loads when enabled and again through FollowOffers, and closes its popup
 * once no pack is left.
 */
namespace Grimhold;

/// <summary>The panel of what a rotation offers now, and for how long.</summary>
public sealed class ListBonusPackUI : Component
{
    /// <summary>What a panel offers: all starter packs, one of the packs 30 to 39, or one of 40 to 49.</summary>
    public enum BonusPackType { StartPack, SpecialPack, BonusPack }

    public BonusPackType bonusType;
    public List<PackView> listItemBonus;
    public TimeCounterControl lblTime;

    protected override void OnCreated() => this.FollowOffers(LoadListBonusPackItem);
    protected override void OnEnabled() => LoadListBonusPackItem();

    public void LoadListBonusPackItem()
    {
        var rotations = BonusPackManager.GetInstance();
        var packs = bonusType switch
        {
            BonusPackType.StartPack => BonusPackManager.StarterPacks(),
            BonusPackType.SpecialPack => rotations.BonusPacks(),
            _ => rotations.ResourcePacks()
        };
        // With three views and two packs the last view is switched off; packs beyond the last view
        // are not shown.
        for (int i = 0; i < listItemBonus.Count; i++)
        {
            listItemBonus[i].Node.IsOn = i < packs.Count;
            if (i < packs.Count) listItemBonus[i].Show(packs[i]);
        }
        // For the bonus rotation, fetching the packs has already moved an expired one on, so this
        // time fits the packs shown above.
        lblTime.CounterTime((bonusType == BonusPackType.StartPack ? rotations.Starter : rotations.Bonus).Time);
        if (packs.Count == 0) this.CloseOwnPopup();
    }

    /// <summary>
    /// The cell must be the index of a view that already shows a pack.
    /// </summary>
    public void ShowPackInfo(int cell) => Main.ShowPopupBonusPack(listItemBonus[cell].Shown!.Pack!);

    public void ShowAll()
    {
        this.CloseOwnPopup();
        if (bonusType == BonusPackType.BonusPack) Main.ShowPopupSpecialPacks();
        else Main.ShowPopupBonusSpecialPack();
    }
}
