namespace Grimhold;

/// <summary>The popup of an ally in the castle: equipment, the next level, and the way onto the wall or down from it.</summary>
public sealed class CastleAllyUI : Component
{
    public HeroSupportDetailUI alliesUI;
    public List<ItemEquipController> equipment;
    public TwoPricesUI btnUpgrade;
    public Button btnEquip;
    public Label langEquip;
    public Node upgradeParticle;

    CharacterModel? ally;
    CastleSlotUI? lineUp;

    protected override void OnCreated()
    {
        Watch(AllyRoster.Changed, Show);
        Watch(ItemUpgrade.Changed, Show);
    }

    public void SetHeroData(CharacterModel shown, CastleSlotUI from)
    {
        ally = shown;
        lineUp = from;
        Show();
    }

    void Show()
    {
        if (ally is null || !Profile.Owns(ally)) return;
        alliesUI.SetHeroData(ally);
        alliesUI.heroUI.setHeroData(ally);
        foreach (var slot in equipment) slot.EquipItem2(Equipment.WornBy(ally, slot.gameItemsType), ally);
        langEquip.Term = LineUp.Holds(ally) ? "take_from_wall" : "send_to_wall";
        bool isTop = HeroLevel.IsTop(ally);
        btnUpgrade.button.IsInteractable = !isTop;
        btnUpgrade.lblText.Term = isTop ? "max_level" : "level_up";
        btnUpgrade.Show(isTop ? null : AllyLevel.CastlePriceOf(ally), null);
    }

    /// <summary>Buys a level. The button clicks on while it is held, and only a tap is told why it doesn't help.</summary>
    public void UpgradeHero()
    {
        if (ally is null || btnUpgrade.button.IsPushed && !MayGoOn(ally) || !AllyLevel.TryRaiseInCastle(ally)) return;
        SoundManager.GetInstance().PlaySound(SoundManager.LevelUpItem, 1);
        upgradeParticle.IsOn = true;
    }

    /// <summary>Tells whether the held button may buy the next level: nobody spends gems by holding it too long.</summary>
    static bool MayGoOn(CharacterModel ally) =>
        AllyLevel.CastlePriceOf(ally) is var price && price.Currency == Currency.Coins && Wallet.CanPay(price);

    public void EquipAction()
    {
        if (ally is not null) lineUp.OrNull()?.EquipAlliesHero(ally);
        ally = null; // the popup takes a moment to close
        this.CloseOwnPopup();
    }
}
