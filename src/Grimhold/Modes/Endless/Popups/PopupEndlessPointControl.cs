/*
 * Sells three boosters at one price, 100 booster points for 60 seconds. Each button's method finds
 * its booster in the scene and passes it to Buy, which takes the payment and then adds the time.
 */
namespace Grimhold;

/// <summary>The popup that sells the boosters for the points of the run.</summary>
public sealed class PopupEndlessPointControl : Component
{
    const int Seconds = 60;

    static readonly Price price = new(Currency.BoosterPoints, 100);

    public Label lblPoint, lblUnlockAll;
    /// <summary>The labels of how much time the points buy of each.</summary>
    public List<Label> listTime;
    public List<PriceUI> listPrice;

    protected override void OnCreated() => Watch(EndlessManager.GetInstance().Changed, Show);

    void Show()
    {
        lblPoint.Text = Texts.Format("endless_points", OstrelHelper.FormatGameMoney(price.Currency.Balance));
        foreach (var label in listTime) label.Text = Texts.Format("booster_time", Seconds);
        foreach (var button in listPrice) button.Show(price);
        // This time is that of the pack, taken from EndlessPacks, and not the 60 seconds that
        // points buy.
        lblUnlockAll.Text = $"{Texts.Get("unlock_all")}\n+{OstrelHelper.FormatMinutes(EndlessPacks.BoosterSeconds)}";
    }

    public void BuyX2TokenAaction() => Buy(Scene.Single<X2TokenEndlessDBAssets>());
    public void BuyX2DamageAction() => Buy(Scene.Single<X2DMGEndlessDBAccess>());
    public void BuyHeadShotAction() => Buy(Scene.Single<x2CritEndlessDBAccess>());

    static void Buy(EndlessBooster? booster)
    {
        // The order matters: without a booster in the scene it ends before TryPay, so no points
        // are spent for nothing. A payment that fails adds no time and plays no sound.
        if (booster == null || !Wallet.TryPay(price, CurrencySpendSource.BuyItems)) return;
        booster.AddTime(Seconds);
        SoundManager.GetInstance().PlaySound("buy", 1);
    }
}
