namespace Grimhold;

/// <summary>The hero-card sale: the heroes in its slots 1 and 2, the cards bought, and when it began.</summary>
public static class HeroCardSaleDBAssetData
{
    const string HeroPrefix = "herosale.hero", CardKey = "herosale.numbcard", TimeKey = "herosale.resettime";

    public static int GetHeroSaleOff(int heroIndex) => Property.GetInt(HeroPrefix + heroIndex, keep: true);
    public static void SetHeroSaleOff(int heroID, int heroIndex) => Property.SetInt(HeroPrefix + heroIndex, heroID);
    public static int GetHeroSaleCard() => Property.GetInt(CardKey, keep: true);
    public static void SetHeroSaleCard(int numbCard) => Property.SetInt(CardKey, numbCard);
    public static string GetHeroSaleTimeReset() => Property.GetText(TimeKey, Clock.Write(Clock.Now.AddHours(-3)), keep: true);
    public static void SetHeroSaleTimeCounter(string ticketTime) => Property.SetText(TimeKey, ticketTime);
}
