namespace Grimhold;

/// <summary>The row of a perk. With a price it sells the next level.</summary>
public sealed class ReSearchCellUI : Component
{
    public Image imgSkill;
    public Label lblName, lblDes, lblLevel;
    public Button? btnUpgrade;
    public PriceUI? lblUpgrade;
    /// <summary>The mark of a perk that the player has, in a list of all.</summary>
    public Node? ownedObj;

    [NotCopied] public ReSearchSkillModel? _reSearchSkill;

    protected override void OnCreated()
    {
        Watch(Perks.GetInstance().Raised, ReloadUI);
        if (Battle is not null) Watch(Wallet.Changed, ShowIfPayable);
    }

    /// <summary>
    /// Lets the button rest while there is nothing to buy; in battles, which no refusal shall stop, also while points are lacking.
    /// </summary>
    void ShowIfPayable() =>
        btnUpgrade?.IsInteractable = lblUpgrade?.Price is { } price && (Battle is null || Wallet.CanPay(price));

    public void SetReSearchSkill(ReSearchSkillModel perk)
    {
        _reSearchSkill = perk;
        ReloadUI();
    }

    public void ReloadUI()
    {
        if (_reSearchSkill is not { } perk) return;
        lblDes.Text = PerkText.Of(perk);
        imgSkill.Sprite = perk.sprItem;
        lblName.Term = perk.name;
        lblLevel.Text = Texts.Format("lv", Math.Max(perk.curLevel, 1));
        ownedObj?.IsOn = Perks.OwnedAs(perk) is not null;
        if (Perks.IsTop(perk)) lblUpgrade?.ShowInstead("upgrade_max");
        else lblUpgrade?.Show(Perks.LevelPrice(perk));
        ShowIfPayable();
    }

    public void UpgradeAction()
    {
        if (Perks.GetInstance().Raise(_reSearchSkill!)) LevelUpShow.Play(imgSkill.Node);
    }

    public void PerkDetail() => GamePopupController.instance?.ShowPopupPerkDetail(_reSearchSkill!);
}
