namespace Grimhold;

/// <summary>The page of perks at home: those that the player has, the way to the next, and a pack of research points.</summary>
public sealed class NewResearchHomeTab : Component
{
    public PerkList perks;
    public Node empty;
    public Label lblNumbPerk, lblPackPoints;
    public Button btnGetPerkSP;
    public PriceUI lblSkillPrice;
    public PackButton btnPack;

    protected override void OnCreated() => Watch(Perks.GetInstance().Learnt, ReloadSkill);

    public void ReloadSkill()
    {
        perks.Show(Perks.Owned);
        empty.IsOn = Perks.Owned.Count == 0;
        lblNumbPerk.Text = PerkText.Owned;
        btnGetPerkSP.IsInteractable = !Perks.AreAllOwned;
        if (Perks.AreAllOwned) lblSkillPrice.ShowInstead("max_skill");
        else lblSkillPrice.Show(Perks.PriceOfNext());
        lblPackPoints.Text =
            OstrelHelper.FormatGameMoney(Purchase.Of(btnPack.Pack)!.AmountOf(BonusItems.BonusItemType.ResearchPoint));
    }

    public void BuyNewPerk() => GamePopupController.instance?.ShowPopupNewPerk();

    public void GetPerkInfo() => GamePopupController.instance?.ShowPopupResearchSkill();
}
