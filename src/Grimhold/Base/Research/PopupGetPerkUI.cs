/*
 * Shows the roll that PerkRoll has saved, a card to each drawn perk, and sells the chosen perk or
 * all untaken ones. Opening, rolling, choosing a card, a learnt perk and a new day all lead to
 * ReloadUI, which sets buttons, prices and texts anew from PerkRoll, Perks and the cards. While a
 * card spins, the buttons for rolling and taking are off. Purchases go through Perks.Buy, or
 * through PerkPack for money.
 */
namespace Grimhold;

/// <summary>The popup in which three cards rise from the book, and the player takes one of them or all.</summary>
public sealed class PopupGetPerkUI : Component
{
    /// <summary>Seconds from one card to the next.</summary>
    const float Apart = 0.5f;

    public List<SlotRollPerkUI> slotRollPerkUI;
    public Label lblName, lblDes, lblNumbPerk, lblNumbReroll;
    public Button btnReroll, btnAddRerollAds, btnAddRerollIAP;
    /// <summary>The buttons of the four ways to take perks.</summary>
    public Node takeObj;
    public Button btnGetOne, btnGetOneVipToken, btnGetOneIAP, btnGetAll;
    public PriceUI lblPriceGetOne, lblPriceVipTokenGetOne, lblPriceGetAll;
    /// <summary>The cover that lies over all while the cards spin, and takes the press which stops them.</summary>
    public Node skip;

    /// <summary>
    /// An index into slotRollPerkUI. It may point at an empty card or at a perk already owned;
    /// Chosen is then null and the buttons that take one perk are off.
    /// </summary>
    int curPerkSelect;

    public bool IsRolling => slotRollPerkUI.Exists(slot => slot.IsRolling);

    /// <summary>The perk of the chosen card; none if the player has it.</summary>
    ReSearchSkillModel? Chosen =>
        slotRollPerkUI[curPerkSelect]._reSearchSkillModel is { } perk && Perks.OwnedAs(perk) is null ? perk : null;

    protected override void OnCreated()
    {
        Listen(Perks.GetInstance().Learnt, ReloadUI);
        Listen(Days.GetInstance().Begun, ReloadUI);
    }

    protected override void OnEnabled()
    {
        var drawn = PerkRoll.Drawn;
        for (int i = 0; i < slotRollPerkUI.Count; i++) slotRollPerkUI[i].Show(drawn.ElementAtOrDefault(i));
        // Starts at the first card whose perk is not owned: if only the first of three is owned,
        // index 1. FindIndex gives -1 when there is none, which Max turns into 0.
        curPerkSelect = Math.Max(drawn.FindIndex(perk => Perks.OwnedAs(perk) is null), 0);
        ReloadUI();
    }

    public void ReloadUI()
    {
        bool isRolling = IsRolling, canRoll = !isRolling && !Perks.AreAllOwned;
        skip.IsOn = isRolling;
        lblNumbPerk.Text = PerkText.Owned;
        lblNumbReroll.Text = Texts.Format("perk_draws_left", PerkRoll.DrawsLeft);
        btnReroll.Node.IsOn = PerkRoll.DrawsLeft > 0;
        // HasAdDraw also needs DrawsLeft below 1, so the ad button can stand beside the pack
        // button but not beside btnReroll.
        btnAddRerollAds.Node.IsOn = PerkRoll.HasAdDraw;
        btnAddRerollIAP.Node.IsOn = PerkRoll.DrawsLeft < 1;
        btnReroll.IsInteractable = btnAddRerollAds.IsInteractable = btnAddRerollIAP.IsInteractable = canRoll;

        int untaken = PerkRoll.Untaken.Count;
        takeObj.IsOn = !Perks.AreAllOwned;
        btnGetOne.IsInteractable = btnGetOneVipToken.IsInteractable = btnGetOneIAP.IsInteractable = !isRolling && Chosen is not null;
        btnGetAll.IsInteractable = !isRolling && untaken > 0;
        lblPriceGetOne.Show(Perks.PriceOfNext());
        // The price of no perks would be zero, so with nothing untaken the disabled button shows
        // the price of a full roll of three.
        lblPriceGetAll.Show(Perks.PriceOfNext(untaken > 0 ? untaken : PerkRoll.Slots));
        lblPriceVipTokenGetOne.Show(Perks.TokenPrice);
        // While cards spin no perk is passed on, so the name stays "?" and the frame and texts
        // don't give the result away.
        ShowChoice(isRolling ? null : slotRollPerkUI[curPerkSelect]._reSearchSkillModel);
    }

    void ShowChoice(ReSearchSkillModel? shown)
    {
        foreach (var slot in slotRollPerkUI)
        {
            slot.selectObj.IsOn = shown is not null && slot._reSearchSkillModel == shown;
            slot.checkClaimObj.IsOn = slot._reSearchSkillModel is { } perk && Perks.OwnedAs(perk) is not null;
        }
        if (Perks.AreAllOwned) (lblName.Text, lblDes.Text) = (Texts.Get("max_skill"), Texts.Get("alert_max_stats"));
        else if (shown is not null) (lblName.Text, lblDes.Text) = (Texts.Get(shown.name), PerkText.Of(shown));
        else (lblName.Text, lblDes.Text) = ("?", IsRolling ? "" : Texts.Get("perk_draw_text"));
    }

    public void SelectPerk(int index)
    {
        if (slotRollPerkUI[index]._reSearchSkillModel is null) return;
        curPerkSelect = index;
        ReloadUI();
    }

    // ---------------------------------------------------------------- rolling

    public void ReRollAction()
    {
        if (PerkRoll.Roll()) ShowRoll();
    }

    public void ReRollADSAction() => MaxMediationHelper.ShowRewaredAd(AdsSource.ReRoll_Perk, () =>
    {
        PerkRoll.RollForAd();
        // The roll is saved even if the popup was closed during the ad; OnEnabled then shows it at
        // the next opening.
        if (IsActiveAndOn) ShowRoll();
    });

    void ShowRoll()
    {
        var drawn = PerkRoll.Drawn;
        // The first three cards start after 0, 0.5 and 1 second. Cards beyond the number of drawn
        // perks are emptied, so none keeps a perk of the last roll.
        for (int i = 0; i < slotRollPerkUI.Count; i++)
            if (i < drawn.Count) slotRollPerkUI[i].RollNerPerk(drawn[i], Apart * i);
            else slotRollPerkUI[i].Show(null);
        curPerkSelect = 0;
        ReloadUI();
    }

    public void ShowRest() => slotRollPerkUI.ForEach(slot => slot.Reveal());

    // ---------------------------------------------------------------- taking

    public void Get1PerkAction() => TakeChosen(Perks.PriceOfNext());

    public void Get1PerkByVipTokenAction() => TakeChosen(Perks.TokenPrice);

    public void BuyPerkIAP() => PerkPack.Buy(Chosen);

    void TakeChosen(Price price)
    {
        // Without a choice the list is empty and Buy refuses it. The pattern matches a list of
        // just one perk, so the claim popup stays away when nothing was bought.
        if (Perks.GetInstance().Buy(Chosen is { } chosen ? [chosen] : [], price) is [var perk]) Main.ShowPopupClaimResearchSkill(perk);
    }

    public void GetAllPerkAction()
    {
        var untaken = PerkRoll.Untaken;
        // The price is summed before any perk is learnt: with 4 owned and 2 untaken it adds
        // entries 4 and 5 of priceUnlockSkill, or its last entry where the table is shorter.
        if (Perks.GetInstance().Buy(untaken, Perks.PriceOfNext(untaken.Count)) is { Count: > 0 } perks) Main.ShowPopupClaimListPerk(perks);
    }
}
