namespace Grimhold;

/// <summary>The endless mode's configuration as the game server last sent it.</summary>
public static class EndlessPrizeDBAsset
{
    const string Key = "endless.prize";

    public static string GetEndlessPrize() => Property.GetText(Key);
    public static void SetEndlessPrize(string endlessPrize) => Property.SetText(Key, endlessPrize);
}
