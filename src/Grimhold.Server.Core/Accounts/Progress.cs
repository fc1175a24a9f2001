using System.IO.Compression;
using System.Text;
using System.Text.Json;

namespace Grimhold.Server;

/// <summary>All that the server reads of a save: how far the player is, and whose portrait stands for him.</summary>
sealed record Progress(int Stage, int Hero)
{
    public const string Table = "PlayerDataModel";
    const int LargestLayer = 64 << 10, LastStage = 10_000;

    /// <summary>A table is its rows, each packed and followed by "#", packed once more. None if it does not decode.</summary>
    public static Progress? Read(string payload)
    {
        try
        {
            using var row = JsonDocument.Parse(Unpack(Unpack(payload).TrimStart('#').Split('#', 2)[0]));
            double stage = Number("stageID") + 10.0 * Number("zoneID") - 9;
            return new((int)Math.Clamp(stage, 0, LastStage), (int)Math.Clamp(Number("mainHero"), 1, Team.LastHero));

            long Number(string name) => row.RootElement.TryGetProperty(name, out var value) ? value.GetInt64() : 0;
        }
        catch (Exception e) when (e is FormatException or InvalidDataException or IOException or JsonException or InvalidOperationException) { return null; }
    }

    static string Unpack(string packed)
    {
        using var stream = new ZLibStream(new MemoryStream(Convert.FromBase64String(packed)), CompressionMode.Decompress);
        return Encoding.UTF8.GetString(stream.ReadAtMost(LargestLayer));
    }
}
