/*
 * Redraws sums, buttons and hint each second, and also when CityTaxManager raises Changed. The
 * claims by cash, ad and VIP go through TaxClaims.TakeAll, which reads the total anew. The
 * purchase instead hands over the total of that moment, which TaxPacks saves with the order.
 */
namespace Grimhold;

/// <summary>The page with the tax of all cities at once. It keeps no sums: what it pays is reckoned when it pays.</summary>
public sealed class TotalTaxUI : Component
{
    const float LooksEvery = 1;

    public TaxAmounts amounts;
    public List<Button> buttons;
    public Button btnClaimCash;
    public Label lblNothing;

    protected override void OnCreated() => Watch(CityTaxManager.GetInstance().Changed, CheckTotalTax);

    protected override void OnEnabled() => CallEveryReal(LooksEvery, CheckTotalTax, first: LooksEvery);

    protected override void OnDisabled() => CancelCalls();

    void CheckTotalTax()
    {
        var store = CityTaxManager.GetInstance();
        var total = store.Total;
        // The rate adds one minute's tax of the paying cities only, so a city that has reached its
        // daily limit drops out.
        amounts.Show(total.IsAny ? total : null,
            store.Cities.Where(city => city.IsPaying).Aggregate(default(Tax), (sum, city) => sum + city.TaxOf(1)));
        int gifts = store.Giving.Count;
        // Gifts alone enable just the cash button: && binds before ||.
        foreach (var button in buttons) button.IsInteractable = total.IsAny || button == btnClaimCash && gifts > 0;
        if (gifts > 0) lblNothing.Text = $"{Texts.Get("tax_daily_gift")} x{gifts}";
        else lblNothing.Term = total.IsAny ? "tip_11" : "tax_nothing";
    }

    public void ClaimTotalTaxByCash() => TaxClaims.TakeAll(1);

    /// <summary>
    /// Only the tax doubles; TakeAll pays waiting gifts once, whatever the factor.
    /// </summary>
    public void AdsClaimAction() => MaxMediationHelper.ShowRewaredAd(AdsSource.City_Tax, () => TaxClaims.TakeAll(2));

    public void VipClaimAction()
    {
        if (VipMembership.Require()) TaxClaims.TakeAll(2);
    }

    public void IAPClaimAction() => TaxPacks.BuyTax(TaxPacks.AllCities, null, CityTaxManager.GetInstance().Total);
}
