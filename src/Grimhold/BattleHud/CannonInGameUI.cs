namespace Grimhold;

/// <summary>The row of a cannon in the drawer of a battle, where coins put it on the wall and raise it.</summary>
public sealed class CannonInGameUI : Component
{
    public int cannonID;
    public Image imgItems;
    public Label lblName, lblLevel, lblCP;
    public ItemStarUI starUI;
    public Node lockObj;
    public Button btnUnlock, btnUpgrade;
    public PriceUI lblCoinsUpgrade;
    public CannonPrices lblPriceUnlock;

    CannonModel? Cannon => CannonManager.GetInstance().GetCannonWithID(cannonID);

    protected override void OnCreated() => Watch(Wallet.Changed, ShowIfPayable);
    protected override void OnEnabled() => ReloadCannon();

    /// <summary>Lets the buttons rest while the coins don't suffice; a cannon that is still shut says when it opens.</summary>
    void ShowIfPayable()
    {
        btnUpgrade.IsInteractable = lblCoinsUpgrade.Price is { } level && Wallet.CanPay(level);
        btnUnlock.IsInteractable = lblPriceUnlock.CanPay || Cannon is { } cannon && !Cannons.IsReached(cannon);
    }

    /// <summary>
    /// Shows the row if it is of use: a battle is no place to window-shop, so of the cannons that the player lacks there is only the next,
    /// and what he has reached.
    /// </summary>
    public void ReloadCannon()
    {
        if (Cannon is not { } cannon || !(cannon.isUnlock || cannon == Cannons.Next || Cannons.IsReached(cannon))
            || Scene.All<CastleMachines>().Count == 0)
        {
            Node.IsOn = false;
            return;
        }
        lblLevel.Say(() => Texts.Format("cannon_level", cannon.level));
        imgItems.Sprite = Sprites.Get(cannon.spritePath);
        lblName.Term = cannon.name;
        lblCP.Say(() => Texts.Format("cp_value", OstrelHelper.FormatGameMoney(cannon.GetCannomCP())));
        starUI.SetStar(cannon.evolutionLevel);
        btnUpgrade.Node.IsOn = cannon.isUnlock;
        lockObj.IsOn = btnUnlock.Node.IsOn = !cannon.isUnlock;
        lblCoinsUpgrade.Show(Cannons.LevelPrice(cannon, Currency.Coins));
        lblPriceUnlock.Show(Cannons.PricesOf(cannon, inBattle: true));
        ShowIfPayable();
    }

    public void UnlockAction()
    {
        var cannon = Cannon!;
        Follow(Cannons.GetInstance().Unlock(cannon, Cannons.PricesOf(cannon, inBattle: true),
            Wallet.CanPay(Price.Coins(cannon.unlockCoins)) ? null : "alert_no_coins_unlock"));
    }

    public void UpgradeAction() =>
        Follow(Cannons.GetInstance().Raise(Cannon!, Cannons.LevelPrice(Cannon!, Currency.Coins), "alert_no_coins_upgrade"));

    void Follow(bool isBought)
    {
        if (!isBought) return;
        ReloadCannon();
        LevelUpShow.Play(imgItems.Node);
    }
}
