/*
 * SetReSearchSkill fills the popup from one perk and keeps it in _reSearchSkill, on which the
 * button handlers act, so it must run before them. Upgrades go through Perks, and only a paid one
 * refills the popup. ChangePerk leaves for the exchange popup, after a roll if no offer waits.
 */
namespace Grimhold;

/// <summary>The popup of an owned perk: its next level for points or a token, and the way to another one.</summary>
public sealed class PopupDetailPerkUI : Component
{
    public Label lblTitle, lblDes, lblDesUpgrade, lblLevel;
    public Image imgSkill;
    public Button btnUpgrade, btnUpgradeVipToken, btnReroll;
    public PriceUI lblUpgrade, lblUpgradeVipToken, lblCashReroll;

    ReSearchSkillModel _reSearchSkill;

    public void SetReSearchSkill(ReSearchSkillModel perk)
    {
        _reSearchSkill = perk;
        bool isTop = Perks.IsTop(perk);
        lblLevel.Text = Texts.Format("lv", perk.curLevel);
        lblTitle.Term = perk.name;
        imgSkill.Sprite = perk.sprItem;
        (lblDes.Text, lblDesUpgrade.Text) = (PerkText.Of(perk), isTop ? Texts.Get("alert_max_level_upgrade") : PerkText.GainOf(perk));
        btnUpgrade.IsInteractable = btnUpgradeVipToken.IsInteractable = !isTop;
        if (isTop) lblUpgrade.ShowInstead("upgrade_max");
        else lblUpgrade.Show(Perks.LevelPrice(perk));
        lblUpgradeVipToken.Show(Perks.LevelTokenPrice);
        // With all perks owned, chance has none left to offer.
        btnReroll.Node.IsOn = !Perks.AreAllOwned;
        // A waiting offer was paid for when it was rolled, so it shows as free; ChangePerk makes
        // the same test before it asks for gems.
        if (PerkExchange.OfferFor(perk) is null) lblCashReroll.Show(PerkExchange.Price);
        else lblCashReroll.ShowInstead("free");
    }

    public void UpgradeAction() => Follow(Perks.GetInstance().Raise(_reSearchSkill));

    public void UpgradeByVipTokenAction() => Follow(Perks.GetInstance().RaiseForToken(_reSearchSkill));

    void Follow(bool isRaised)
    {
        if (!isRaised) return;
        SetReSearchSkill(_reSearchSkill);
        LevelUpShow.Play(imgSkill.Node);
    }

    /// <summary>Opens the exchange for another perk. An offer that is paid for and still open is not rolled again.</summary>
    public void ChangePerk()
    {
        if (PerkExchange.OfferFor(_reSearchSkill) is not null) ShowOffer(isNew: false);
        else Main.AskToPay(() =>
        {
            // Roll is false if no new perk is left or the payment fails; this popup then stays
            // open.
            if (PerkExchange.Roll(_reSearchSkill)) ShowOffer(isNew: true);
        }, PerkExchange.Price);
    }

    void ShowOffer(bool isNew)
    {
        this.CloseOwnPopup();
        GamePopupController.instance?.ShowPopupChangePerk(_reSearchSkill, isNew);
    }
}
