namespace Grimhold;

/// <summary>The popup of a pack that is offered, not looked for, and of the others of its kind. A purchase closes it.</summary>
public sealed class PopupBonusPackUI : Component
{
    public PackPager pager;

    public void SetBonusPackData(InAppModel pack) => pager.Show([pack.packID]);

    /// <summary>Shows the bonus packs, from the one that is up now on.</summary>
    public void SetBonusPack() => pager.Show(BonusPackManager.GetInstance().BonusPacks());

    /// <summary>Shows the packs on sale, from this one on.</summary>
    public void SetBonusIAPPack(int bonusPack) => Browse(ListIAPManager.GetInstance().GetListSaleOffPack(), bonusPack);

    public void SetSpecialPack() => Browse(ListIAPManager.GetInstance().GetListSpecialPack(), 0);

    void Browse(List<InAppModel> packs, int first) =>
        pager.Show(packs.Select(pack => pack.packID), Math.Max(packs.FindIndex(pack => pack.packID == first), 0));
}
