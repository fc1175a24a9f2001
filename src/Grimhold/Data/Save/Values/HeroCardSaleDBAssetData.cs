namespace Grimhold;

/// <summary>Keeps the hero-card sale: the heroes in its slots 1 and 2, the cards bought, and when it began.</summary>
public static class HeroCardSaleDBAssetData
{
    static readonly Stored<int> heroes = Stored.Int("herosale.hero", keep: true), cards = Stored.Int("herosale.numbcard", keep: true);
    static readonly Stored<string> began = Stored.Moment("herosale.resettime", hoursAgo: 3);

    public static int GetHeroSaleOff(int heroIndex) => heroes[heroIndex];
    public static void SetHeroSaleOff(int heroID, int heroIndex) => heroes[heroIndex] = heroID;
    public static int GetHeroSaleCard() => cards.Value;
    public static void SetHeroSaleCard(int numbCard) => cards.Value = numbCard;
    public static string GetHeroSaleTimeReset() => began.Value;
    public static void SetHeroSaleTimeCounter(string ticketTime) => began.Value = ticketTime;
}
