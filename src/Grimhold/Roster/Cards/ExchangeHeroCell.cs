namespace Grimhold;

/// <summary>A row of the card exchange: how many cards are offered in a hero's name.</summary>
public sealed class ExchangeHeroCell : Component
{
    public HeroUICell icon;
    public Label lblName, lblNumbCard;
    public Slider sldNumbCard;
    public Button btnMinusCard, btnPlusCard;

    int numbCard;

    public void SetHeroData(CharacterModel hero, int cards)
    {
        icon.SetHeroData(hero);
        lblName.Term = hero.name;
        sldNumbCard.SetSilently(0);
        sldNumbCard.Max = numbCard = cards;
        btnMinusCard.IsInteractable = btnPlusCard.IsInteractable = cards > 0;
        Show(0);
    }

    public void MinusCardAction() => sldNumbCard.Decrease();
    public void AddCardAction() => sldNumbCard.Increase();

    /// <summary>Offers as many cards as the knob says. It stops where the other rows have taken the rest.</summary>
    public void OnChangeNumbCard(float cards)
    {
        if (icon.curHero is { } hero) Show(Node.GetAbove<PopupExchangeHeroCardUI>()!.SelectHeroCard(hero, (int)cards));
    }

    void Show(int offered)
    {
        sldNumbCard.SetSilently(offered);
        lblNumbCard.Text = $"{offered}/{numbCard}";
    }
}
