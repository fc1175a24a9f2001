/*
 * Shows the tax and the daily gift of the city at curCity, and starts their claims. ReloadCityData
 * draws the page and notes in watched what the city holds and when; Period adds the time since,
 * and CaculatorTax shows the result at every tick. Tax claims read Period again and hand the
 * result to TaxClaims or TaxPacks. Whenever curCity or the city's minutes change, watched must be
 * set anew, or time is counted on the wrong base.
 */
namespace Grimhold;

/// <summary>The page with the tax of one city after the other. While the player watches, it grows twice a second.</summary>
public sealed class CityTaxUIControl : Component
{
    const float Tick = 0.5f;
    /// <summary>
    /// Sixty seconds divided by Tick; the two must change together, or Period runs too fast or too
    /// slow.
    /// </summary>
    const int TicksAMinute = 120;

    public Label lblCityName, lblCityDes, lblRequest, lblMaxTax;
    public Image imgBg;
    /// <summary>The grounds of the page, by the city's rarity.</summary>
    public List<Sprite> listSprBg = [];
    public ProgressBar imgProgress;
    public TaxAmounts amounts;
    public TaxStarLine bonus2Star, bonus3Star;
    public Button btnPrev, btnNext, btnClaim, btnX2Vip, btnX2Current, btnX10Current;
    public Node dailyButtons, giftReady;
    public List<TaxGiftCell> listItemBonus;

    int curCity;
    /// <summary>What the city held when the player began to watch, and when that was.</summary>
    (int Minutes, DateTime At) watched;

    static List<TaxCity> Cities => CityTaxManager.GetInstance().Cities;
    TaxCity City => Cities[curCity];

    /// <summary>The time for which the city owes tax: whole minutes, and the part of the next.</summary>
    (int Minutes, float Part) Period
    {
        get
        {
            // Derived from the clock, so a late or missed tick loses nothing. From 10 minutes, 90
            // seconds give 180 ticks: 11 minutes and a part of 0.5. The upper bound stops at
            // exactly LongestPeriod; a watched.Minutes above that would make Math.Clamp throw.
            int ticks = (int)Math.Clamp((PassedTime.Now - watched.At).TotalSeconds / Tick, 0,
                (TaxCity.LongestPeriod - watched.Minutes) * TicksAMinute);
            return (watched.Minutes + ticks / TicksAMinute, ticks % TicksAMinute / (float)TicksAMinute);
        }
    }

    protected override void OnCreated() => Watch(CityTaxManager.GetInstance().Changed, ReloadCityData);

    /// <summary>Opens at a city whose gift waits, if there is one: the badge has led the player here.</summary>
    protected override void OnEnabled()
    {
        CityTaxManager.GetInstance().Visit();
        // The city shown last stays if its own gift waits, or if none does: FindIndex then gives
        // -1, which the pattern rejects.
        if (!City.HasGift && Cities.FindIndex(city => city.HasGift) is >= 0 and var waiting) curCity = waiting;
        CallEveryReal(Tick, CaculatorTax, first: Tick);
    }

    protected override void OnDisabled() => CancelCalls();

    public void ReloadCityData()
    {
        var city = City;
        city.Visit();
        watched = (city.Minutes, PassedTime.Now);
        lblCityName.Term = city.Model.name;
        lblCityDes.Term = city.Model.description;
        // The rarity's number is the index, so listSprBg needs a sprite for each rarity, in the
        // enum's order.
        imgBg.Sprite = listSprBg[(int)city.Model.rarityType];
        imgProgress.Count(city.StagesWon, StagePlace.CityStages);
        (btnPrev.IsInteractable, btnNext.IsInteractable) = (curCity > 0, curCity < Cities.Count - 1);
        bonus2Star.Show(Texts.Format("citytax_bonus_2_star", city.Model._2starBonus), city.HasTwoStars);
        bonus3Star.Show(Texts.Format("citytax_bonus_3_star", city.Model._3starBonus), city.HasThreeStars);

        lblMaxTax.Node.IsOn = city.IsDoneToday;
        btnClaim.Node.IsOn = btnX2Vip.Node.IsOn = !city.IsDoneToday;
        btnX2Current.Node.IsOn = city.IsPaying && TaxClaims.OffersAd;
        // Judged by the tax of a full period, not by what has gathered so far, so the offer
        // doesn't depend on when the player looks.
        btnX10Current.Node.IsOn = city.IsPaying && TaxClaims.OffersPack
            && TaxPacks.IsWorthIt(TaxPacks.OneCity, city.TaxOf(TaxCity.LongestPeriod));
        ShowGift(city);
        CaculatorTax();
    }

    void ShowGift(TaxCity city)
    {
        var gift = city.Gift(1);
        // Cells beyond the gift's rewards get null; rewards beyond the cells are not shown.
        for (int i = 0; i < listItemBonus.Count; i++) listItemBonus[i].Show(i < gift.Count ? gift[i] : null);
        dailyButtons.IsOn = giftReady.IsOn = city.HasGift;
        lblRequest.Node.IsOn = !city.HasGift;
        lblRequest.Term = city.IsUnlocked ? "city_tax_alert" : "city_tax_claim_alert";
    }

    void CaculatorTax()
    {
        var (minutes, part) = Period;
        amounts.Show(City.IsPaying ? City.TaxOf(minutes, part) : null, City.TaxOf(1));
        // Claims need a whole minute: at 119 ticks the amount already shows a part, but the
        // buttons stay off.
        btnClaim.IsInteractable =
            btnX2Vip.IsInteractable = btnX2Current.IsInteractable = btnX10Current.IsInteractable = City.IsPaying && minutes > 0;
    }

    public void NextCityAction() => ShowCity(curCity + 1);

    public void PreviewCityAction() => ShowCity(curCity - 1);

    void ShowCity(int index)
    {
        // Stepping past either end stays on the same city. The list must not be empty, or the
        // clamp throws.
        curCity = Math.Clamp(index, 0, Cities.Count - 1);
        ReloadCityData();
    }

    public void ShowTotalTax() => GamePopupController.instance?.ShowPopupTotalTax();

    // ---------------------------------------------------------------- claims

    public void ClaimTaxAction() => ClaimTax(1);

    public void ClaimTaxVipAction()
    {
        if (VipMembership.Require()) ClaimTax(2);
    }

    /// <summary>
    /// ClaimTax reads Period when the callback runs, so time spent until then counts, too.
    /// </summary>
    public void X2TaxAction() => MaxMediationHelper.ShowRewaredAd(AdsSource.City_Tax, () =>
    {
        TaxClaims.CountAd();
        ClaimTax(2);
    });

    public void X10TaxAction() => TaxPacks.BuyTax(TaxPacks.OneCity, City, City.TaxOf(Period.Minutes, Period.Part));

    public void ClaimDailyAction() => TaxClaims.TakeGift(City);

    public void X10DailyAction() => TaxPacks.Buy(TaxPacks.Gift, City);

    void ClaimTax(int multiplier)
    {
        var (minutes, part) = Period;
        TaxClaims.Take(City, minutes, part, multiplier);
        // Starts counting again from what the city holds after the claim; with the old base, the
        // minutes just claimed would show again.
        watched = (City.Minutes, PassedTime.Now);
    }
}
