namespace Grimhold;

/// <summary>Keeps the endless mode's configuration as the game server last sent it.</summary>
public static class EndlessPrizeDBAsset
{
    static readonly Stored<string> sent = Stored.Text("endless.prize");

    public static string GetEndlessPrize() => sent.Value;
    public static void SetEndlessPrize(string endlessPrize) => sent.Value = endlessPrize;
}
