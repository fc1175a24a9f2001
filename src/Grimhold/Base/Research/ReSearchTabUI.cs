/*
 * Lists the owned perks and sells another for research points or money. A learnt perk runs
 * ReloadSkill for the whole page, while a change in the wallet only runs ShowIfPayable. If the
 * feature is locked, the page is switched off and watches neither.
 */
namespace Grimhold;

/// <summary>The page of the perks in the drawer of a battle. There is no time for cards here: chance picks the next one.</summary>
public sealed class ReSearchTabUI : Component
{
    public PerkList perks;
    public Button btnGetPerkSP;
    public PriceUI lblSkillPrice;
    public Node btnGetPerkIAP;

    protected override void OnCreated()
    {
        if (FeatureLockData.Of("Perks").IsLocked) Node.IsOn = false;
        else
        {
            Watch(Perks.GetInstance().Learnt, ReloadSkill);
            Watch(Wallet.Changed, ShowIfPayable);
        }
    }

    void ShowIfPayable() => btnGetPerkSP.IsInteractable = lblSkillPrice.Price is { } price && Wallet.CanPay(price);

    void ReloadSkill()
    {
        perks.Show(Perks.Owned);
        btnGetPerkIAP.IsOn = !Perks.AreAllOwned;
        if (Perks.AreAllOwned) lblSkillPrice.ShowInstead("max_skill");
        else lblSkillPrice.Show(Perks.PriceOfNext());
        ShowIfPayable();
    }

    public void BuySkill()
    {
        // With no perk left to draw, Buy gets an empty list and refuses; the claim popup opens
        // only for a perk that was paid for.
        if (Perks.GetInstance().Buy(GameAssetDataManager.GetNewResearchSkill() is { } drawn ? [drawn] : [],
            Perks.PriceOfNext()) is [var perk])
            Main.ShowPopupClaimResearchSkill(perk);
    }

    public void BuySkillIAP() => PerkPack.Buy(null);
}
