/*
 * Draws the two heroes of HeroCardSale with prices, count and remaining time, and passes purchases
 * and rerolls on to it. The sale keeps the heroes, the count and the period; this page only reads
 * them. Both ways of paying end in ShowPaid, which plays a sound and draws the page anew through
 * LoadUI.
 */
namespace Grimhold;

/// <summary>The page on which hero cards are bought.</summary>
public sealed class PopupHeroCardSaleUI : Component
{
    [Copied]
    public sealed class Offer
    {
        public Image imgHero;
        public Label lblHeroName;
        public PriceUI btnOne, btnEleven;
        /// <summary>The label whose copies tell how many cards came.</summary>
        public Label buyNumbObj;
    }

    const float Swells = 0.2f, Rises = 0.3f, Fades = 0.3f, Height = 90;

    public List<Offer> offers;
    /// <summary>What is said of two heroes.</summary>
    public Node bothObj;
    public Label lblRemainCard, lblPool;
    public TimeCounterControl lblResetTime;
    public PriceUI btnReroll;
    /// <summary>The colour of the count when no more can be bought.</summary>
    public Color soldOut = Color.Red;

    protected override void OnEnabled() => LoadUI();

    public void LoadUI()
    {
        var sale = HeroCardSale.GetInstance();
        // Comes before the reading: it can begin a new period, which changes the heroes, the count
        // and the time shown below.
        sale.KeepUp();
        for (int i = 0; i < offers.Count; i++)
        {
            // Without a hero the whole drawing ends here, so the count, the timer and the reroll
            // button keep what they showed before.
            if (sale.HeroAt(i) is not { } hero) return;
            offers[i].imgHero.Sprite = GameAssetDataManager.instance.heroSkillIConData.GetHeroIconSprite(hero.charID);
            offers[i].lblHeroName.Term = hero.name;
            offers[i].btnOne.Show(HeroCardSale.One.Price);
            offers[i].btnEleven.Show(HeroCardSale.Eleven.Price);
        }
        // Whoever has a single hero has him in both places.
        offers[1].lblHeroName.Node.Parent!.IsOn = bothObj.IsOn = sale.HeroAt(0) != sale.HeroAt(1);
        (lblRemainCard.Text, lblRemainCard.Tint) = (Texts.Format("hero_card_count", sale.Bought), sale.IsSoldOut ? soldOut : Color.White);
        lblPool.Text = $"{CardExchange.Pool}";
        lblResetTime.CounterTime(sale.Time);
        btnReroll.Show(HeroCardSale.RerollPrice);
        btnReroll.Node.GetAbove<Button>()!.IsInteractable = sale.CanReroll;
    }

    public void BuyX1HeroCard(int heroIndex) => Buy(heroIndex, HeroCardSale.One);
    public void BuyX10HeroCard(int heroIndex) => Buy(heroIndex, HeroCardSale.Eleven);

    /// <summary>Asks first: it looks as if other heroes had other cards.</summary>
    public void RerollAction()
    {
        // Nothing is paid yet: Reroll takes the gems, once the player has agreed.
        if (!Wallet.Require(HeroCardSale.RerollPrice)) return;
        var question = Texts.Format("hero_card_reroll_question", HeroCardSale.RerollPrice.Amount);
        var heroes = OnSale;
        Main.ShowPopupConfirm("", question, Texts.Get("buy"), () =>
        {
            // Else others have come by themselves while the player thought about it.
            if (OnSale == heroes && HeroCardSale.GetInstance().Reroll()) ShowPaid();
        });
    }

    static (CharacterModel?, CharacterModel?) OnSale => (HeroCardSale.GetInstance().HeroAt(0), HeroCardSale.GetInstance().HeroAt(1));

    void Buy(int heroIndex, HeroCardSale.Lot lot)
    {
        if (HeroCardSale.GetInstance().IsSoldOut) Take(heroIndex, lot); // which says so
        else Main.AskToPay(() => Take(heroIndex, lot), lot.Price);
    }

    void Take(int heroIndex, HeroCardSale.Lot lot)
    {
        // False means that no gems were taken and no cards came, so there is neither sound nor
        // number.
        if (!HeroCardSale.GetInstance().Buy(heroIndex, lot)) return;
        ShowPaid();
        // Tells the cards that came, not what counts against the limit: the larger lot shows +11
        // but raises the count by 10.
        FloatUp(offers[heroIndex].buyNumbObj, $"+{lot.Cards}");
    }

    void ShowPaid()
    {
        SoundManager.GetInstance().PlaySound(SoundManager.OpenBox, 1);
        LoadUI();
    }

    static void FloatUp(Label model, string text)
    {
        // The copy is moved, faded and destroyed, so the model stays as it was for the next
        // purchase.
        var label = model.Copy(model.Node.Parent);
        var node = label.Node;
        label.Text = text;
        node.IsOn = true;
        node.ScaleTo(1.5f, Swells).Ease(Ease.OutQuart).Real().Then(() =>
        {
            node.MoveToY(node.Y + Height, Rises).Real();
            node.ScaleTo(0.7f, Rises).Ease(Ease.InCubic).Real();
            node.Get<CanvasGroup>()!.FadeTo(0, Fades).Delay(Rises).Real();
        });
        // The three steps take 0.2 + 0.3 + 0.3 = 0.8 in all, as the fade waits until the rise is
        // over. A longer step must be counted here too, or the label goes before it ends.
        node.Destroy(Swells + Rises + Fades, real: true);
    }
}
