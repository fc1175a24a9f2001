/*
 * Prepares and makes one try to raise an ally by a star. The field evolution holds the chosen
 * target and helpers; selections change it, and Show then redraws altar, list, chance, prices and
 * buttons from it. EvolutionHeroAction checks the try and asks if it may fail, EvolitionHero pays
 * and rolls before the altar plays, and Reveal shows the result when the altar is done. While it
 * plays, isShowing holds Show back, so the roster's change signal can't give the outcome away.
 */
namespace Grimhold;

/// <summary>The popup in which an ally and two helpers are put on the altar. One list offers first the one, then the others.</summary>
public sealed class AlliesEvolutionControl : Component
{
    public FusionAltar altar;
    /// <summary>The cell of the target as he would be, and after a try as he is.</summary>
    public HeroCellTabCastleUI heroUpgradate;
    public List<HeroCellTabCastleUI> heroMat;
    public Label lblHeroName, lblAlert;
    public ChanceUI chance;
    public Toggle tabAllies, tabHelpers;
    public CellList listAllies;
    public TwoPricesUI btnEvolve;
    /// <summary>What the ally's next level costs now, and what it will cost with one star more.</summary>
    public Node levelPrice;
    public PriceUI priceBefore, priceAfter;
    public Button btnAds;

    /// <summary>The try that is prepared; none while nobody is chosen.</summary>
    [NotCopied] public AllyEvolution? evolution;

    /// <summary>Percent points of chance that an ad has added. They serve one try.</summary>
    int pecentAdd;
    bool isShowing;

    protected override void OnCreated() => Watch(AllyRoster.Changed, Show);

    /// <summary>
    /// Drops the choice and the ad's bonus, so the next opening starts with no target. Clearing
    /// isShowing matters if the popup closes before Reveal: Show would otherwise keep returning
    /// early.
    /// </summary>
    protected override void OnDisabled()
    {
        evolution = null;
        pecentAdd = 0;
        isShowing = false;
        Game.listNewAlliesID.Clear();
    }

    public void SelectHero(CharacterModel ally)
    {
        // A complete ally has no further row in evolutionList, so Next, and with it the prices,
        // would index past the end.
        if (AllyEvolution.IsComplete(ally))
        {
            Main.ShowAlert("", Texts.Get("evolution_max"));
            return;
        }
        // Pressing the present target again keeps the helpers already placed; another target
        // starts with both places empty.
        if (ally != evolution?.Target) evolution = new(ally);
        altar.Rest();
        tabHelpers.SetSilently(true);
        ShowList();
    }

    public void OnCell(HeroCellTabCastleUI cell)
    {
        if (tabHelpers.Value && evolution is not null) SelectHeroMat(cell);
        else SelectHero(cell.curHero!);
    }

    /// <summary>Answers a press on somebody, in the list or on the altar.</summary>
    public void SelectHeroMat(HeroCellTabCastleUI cell)
    {
        // Takes out a helper who is already placed, or fills the first free place. With both
        // places taken, a third one changes nothing.
        evolution?.Toggle(cell.curHero!);
        Show();
    }

    public void ShowTargets() => tabAllies.Value = true;

    public void ShowList()
    {
        Show();
        listAllies.ScrollTo(0);
    }

    void Show()
    {
        if (isShowing) return;
        // Helpers depend on the target's kind, so without a target the list goes back to the
        // allies.
        if (evolution is null) tabAllies.SetSilently(true);
        tabHelpers.IsInteractable = evolution is not null;
        ShowAltar();
        if (tabHelpers.Value && evolution is { } now)
        {
            listAllies.Show(now.Candidates,
                (HeroCellTabCastleUI cell, CharacterModel ally) => cell.SetHeroData(ally, Array.IndexOf(now.Helpers, ally) >= 0));
            lblAlert.Term = now.Candidates.Any() ? "allies_evo_notes" : "allies_no_helpers";
        }
        else
        {
            listAllies.Show(AllyRoster.ByKind,
                (HeroCellTabCastleUI cell, CharacterModel ally) => cell.SetHeroData(ally, ally == evolution?.Target));
            lblAlert.Term = "allies_select_alert";
        }
        // Each helper adds by his distance from the star aimed at. For a target with 2 stars
        // aiming at 3, helpers with 2 and 1 stars give 50 + 20 = 70 percent, or 80 after an ad.
        chance.Show(evolution?.Chance(pecentAdd));
        btnEvolve.Show(evolution?.Coins, evolution?.Gems);
        btnEvolve.button.IsInteractable = evolution?.CanTry(pecentAdd) == true;
        btnAds.IsInteractable = pecentAdd == 0 && OstrelHelper.checkInternetAvail();
    }

    void ShowAltar()
    {
        for (int i = 0; i < heroMat.Count; i++)
        {
            // Helpers has two places, so heroMat must not have more than two cells.
            var helper = evolution?.Helpers[i];
            heroMat[i].Node.IsOn = helper is not null;
            if (helper is not null) heroMat[i].SetHeroData(helper);
        }
        ShowTarget(evolution?.Target, 1);
        levelPrice.IsOn = evolution is not null;
        if (evolution is not { Target: var ally } now) return;
        priceBefore.Show(AllyLevel.CoinsOf(ally, ally.level));
        // Same level, but the row of the next star. At level 25, a goldLvUp of 100 makes 100 * 25
        // + 2 * 1000 = 4500 coins.
        priceAfter.Show(AllyLevel.CoinsOf(now.Next, ally.level));
    }

    void ShowTarget(CharacterModel? ally, int starsMore)
    {
        heroUpgradate.Node.IsOn = ally is not null;
        lblHeroName.Term = ally is null ? "evolution_no_target" : AllyRoster.NameOf(ally);
        if (ally is null) return;
        heroUpgradate.SetHeroData(ally);
        heroUpgradate.stars.SetStar(ally.evolutionLevel + starsMore);
    }

    public void EvolutionHeroAction()
    {
        if (evolution is not { } now || !now.CanTry(pecentAdd) || !Wallet.Require(now.Gems) || !Wallet.Require(now.Coins)) return;
        int percent = now.Chance(pecentAdd);
        if (percent == 100) EvolitionHero();
        else Main.ShowPopupConfirm("", Texts.Format("allies_evo_alert", percent), Texts.Get("evolution"), EvolitionHero);
    }

    void EvolitionHero()
    {
        if (evolution is not { Target: var ally } now) return;
        // Portraits are collected before the try, because Try empties Helpers.
        var offerings = now.Helpers.OfType<CharacterModel>().Select(helper => helper.portrait).ToList();
        // Null means that nothing was paid or rolled, so the choice and the bonus stay for another
        // press.
        if (now.Try(pecentAdd) is not { } isSuccess) return;
        evolution = null;
        pecentAdd = 0;
        isShowing = true;
        altar.Play(ally.portrait, offerings, () => Reveal(ally, isSuccess), isSuccess);
    }

    void Reveal(CharacterModel ally, bool isSuccess)
    {
        isShowing = false;
        // Needs isShowing off, or Show would return at once. As evolution is null by now, it
        // clears the altar and resets the alert, so the target and the result are written after
        // it.
        ShowList();
        ShowTarget(ally, 0);
        lblAlert.Term = isSuccess ? "evo_success" : "evo_fail";
    }

    public void ShowVideoAds() => MaxMediationHelper.ShowRewaredAd(AdsSource.Allies_Evolution, EndVideoAds);

    void EndVideoAds()
    {
        // An ad can end after the popup has closed; its bonus must not carry over to the next
        // opening.
        if (!Node.IsActive) return;
        pecentAdd = AllyEvolution.AdBonus;
        Show();
    }

    public void BuyMoreAllies() => Main.showPopupAlliesPack();
}
