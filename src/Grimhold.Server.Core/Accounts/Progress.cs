namespace Grimhold.Server;

/// <summary>All that the server reads of a player: how far he is, and whose portrait stands for him.</summary>
sealed record Progress(int Stage, int Hero)
{
    public const string Table = "PlayerDataModel";
    const int LastStage = 10_000;

    public static Progress? Read(string payload) => PackedTable.ReadFirst(payload, row =>
    {
        double stage = Number("stageID") + 10.0 * Number("zoneID") - 9;
        return new Progress((int)Math.Clamp(stage, 0, LastStage), (int)Math.Clamp(Number("mainHero"), 1, Team.LastHero));

        long Number(string name) => row.TryGetProperty(name, out var value) ? value.GetInt64() : 0;
    });
}
