namespace Grimhold;

/// <summary>Hero cards: one pool for all heroes, -1 until it was first filled.</summary>
public static class HeroCardAssetDBData
{
    const string Key = "herocard.numbcard";

    public static int GetHeroCard() => Property.GetInt(Key, -1);
    public static void SetHeroCard(int numbCard) => Property.SetInt(Key, numbCard);
}
