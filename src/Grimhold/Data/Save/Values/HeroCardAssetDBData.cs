namespace Grimhold;

/// <summary>Keeps the hero cards: one pool for all heroes, -1 until it was first filled.</summary>
public static class HeroCardAssetDBData
{
    static readonly Stored<int> cards = Stored.Int("herocard.numbcard", -1);

    public static int GetHeroCard() => cards.Value;
    public static void SetHeroCard(int numbCard) => cards.Value = numbCard;
}
