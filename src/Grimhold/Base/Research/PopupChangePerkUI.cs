namespace Grimhold;

/// <summary>The popup that shows the player's perk beside the one that chance offers for it.</summary>
public sealed class PopupChangePerkUI : Component
{
    /// <summary>Seconds until the card begins to spin: when the popup opens, and at later rolls.</summary>
    const float FirstDelay = 0.5f, Delay = 0.2f;

    public SlotRollPerkUI curCard, rollCard;
    public ReSearchCellUI curPerk, rollPerk;
    /// <summary>What stands in the new perk's row while its card spins.</summary>
    public Node roollObj;
    public CanvasGroup btnObj;
    public Button btnClose;
    public PriceUI btnReroll;
    /// <summary>The cover that takes the press which stops the card.</summary>
    public Node skip;

    ReSearchSkillModel curRSSkillModel;

    public void SetReSearchSkill(ReSearchSkillModel perk, bool isNew)
    {
        curRSSkillModel = perk;
        curCard.Show(perk);
        curPerk.SetReSearchSkill(perk);
        btnReroll.Show(PerkExchange.Price);
        ShowOffer(isNew ? FirstDelay : null);
    }

    void ShowOffer(float? spinsAfter)
    {
        var offer = PerkExchange.OfferFor(curRSSkillModel)!;
        rollPerk.SetReSearchSkill(offer);
        if (spinsAfter is { } delay) rollCard.RollNerPerk(offer, delay);
        else rollCard.Show(offer);
        ShowButtons();
    }

    public void ShowButtons()
    {
        skip.IsOn = roollObj.IsOn = rollCard.IsRolling;
        rollPerk.Node.IsOn = btnObj.IsInteractable = btnClose.IsInteractable = !rollCard.IsRolling;
    }

    public void ShowRest() => rollCard.Reveal();

    public void ReRollAction() => Main.AskToPay(ReRoll, PerkExchange.Price);

    void ReRoll()
    {
        if (PerkExchange.Roll(curRSSkillModel)) ShowOffer(Delay);
    }

    public void SelectAction()
    {
        SoundManager.GetInstance().PlaySound(SoundManager.Equip_sfx, 1);
        GoBack(PerkExchange.Take(curRSSkillModel));
    }

    public void CloseAction()
    {
        PerkExchange.TurnDown(curRSSkillModel);
        GoBack(curRSSkillModel);
    }

    void GoBack(ReSearchSkillModel perk)
    {
        this.CloseOwnPopup();
        GamePopupController.instance?.ShowPopupPerkDetail(perk);
    }
}
