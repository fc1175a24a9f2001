namespace Grimhold;

/// <summary>Remembers the boss event: the server's data, and the player's damage, round and exchanges in it.</summary>
public static class BossEventServerAssetData
{
    static readonly Stored<string> data = Stored.Text("bossevent.data");
    static readonly Stored<double> damage = Stored.Double("bossevent.totalDMG"), sent = Stored.Double("bossevent.send.totalDMG", -1),
        left = Stored.Double("bossevent.totalDMG.");
    static readonly Stored<int> rounds = Stored.Int("bossevent.round"), exchanges = Stored.Int("bossevent.point.numbEx");

    public static string GetBossEventServerData() => data.Value;
    public static void SetBossEventServerData(string bossEventData) => data.Value = bossEventData;
    public static double GetBossEventTotalDMG() => damage.Value;
    public static void SetBossEventDamage(double totalDamage) => damage.Value = totalDamage;
    public static int GetBossEventRound() => rounds.Value;

    /// <summary>Goes over to another round. Its damage is 0, unless a clock stood wrong for a while and has come back to it.</summary>
    public static void SetBossEventRound(int round)
    {
        if (damage.Value > 0) left[rounds.Value] = damage.Value;
        rounds.Value = round;
        damage.Value = left[round];
        sent.Value = -1;
    }

    /// <summary>The damage that the server knows of; -1 while nothing was sent.</summary>
    public static double GetBossEventLastSendTotalDMG() => sent.Value;
    public static void SetBossEventLastDamage(double totalDamage) => sent.Value = totalDamage;
    public static int GetBossPointNumbEx() => exchanges.Value;
    public static void SetBossPointExchangeNumb(int numbEx) => exchanges.Value = numbEx;
}
