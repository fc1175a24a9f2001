namespace Grimhold;

/// <summary>Counts what the player does again and again, for offers that suit him.</summary>
public static class Habits
{
    /// <summary>The keys of what is counted: visits of the shop, and payments refused for want of gems or coins.</summary>
    public const string ShopOpenings = "NumbOpenShop", GemRefusals = "NoGemCount", CoinRefusals = "NoCoinsCount";

    const int Often = 10;

    public static void Count(string habit) => Prefs.SetInt(habit, Prefs.GetInt(habit) + 1);
    public static bool IsOften(string habit) => Prefs.GetInt(habit) > Often;
}
