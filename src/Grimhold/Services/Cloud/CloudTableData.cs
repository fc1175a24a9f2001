using System.Buffers.Binary;
using System.Text;
using System.Text.Json;

namespace Grimhold;

/// <summary>
/// A table as it travels: each row as packed JSON and followed by "#", and all of that packed again. Equal rows give equal
/// text, for its digest decides whether the table is sent, and whether it belongs to a copy.
/// </summary>
public static class CloudTableData
{
    /// <summary>The longest text that the server takes.</summary>
    public const int Longest = 1 << 20;
    const int LargestTable = 32 << 20, MostRows = 50_000;

    static readonly string[] first =
    [
        "CannonDBModel", "CastleDBModel", "CityTaxDBModel", "EndlessDBModel", "GamePropertyDB", "GameStageDBModel", "GameStatsDBModel",
        "HeroCardModel", "ItemsDBModel", "LootBoxDBModel", "MainHeroesDBModel", "PlayerDataModel", "PlayerSaveLoginDBModel",
        "ReSearchSkillSaveModel", "SkillItemDBModel", "StarRewardDBModel", "ZoneDBModel", "IAPStoreDBModel", "SubscriptionDBModel",
        "PvpTeamDBModel", "PVPItemDBModel", "PvpRankPrizeDBModel", "PetDBModel", "Event1YearDBModel"
    ];

    /// <summary>
    /// The names of the tables in the order of sending, between the marks. A table that is added to the save is in the copy without a word
    /// here.
    /// </summary>
    public static IEnumerable<string> Names => first.Union(SaveTables.Names).Where(name => name != CloudMark.Table);

    public static string Encode(IEnumerable<object> rows) => StringToolbox.Base64ZipEncodeString(
        string.Concat(rows.Select(row => StringToolbox.Base64ZipEncodeString(Json.Write(row.GetType(), row, indented: true)) + "#")));

    /// <summary>Reads the rows of a table; none unless every row can be read.</summary>
    public static List<object>? Decode(Type row, string payload)
    {
        int room = LargestTable;
        try
        {
            // Empty rows pack to next to nothing. What is beyond the most stays in one piece, which can't be read.
            var tokens = Encoding.UTF8.GetString(Unpack(payload)).Split('#', MostRows + 1, StringSplitOptions.RemoveEmptyEntries);
            return [.. tokens.Select(token => Json.Read(row, Unpack(token)))];
        }
        catch (Exception e) when (e is FormatException or InvalidDataException or JsonException) { return null; }

        byte[] Unpack(string text)
        {
            var packed = StringToolbox.Base64DecodeByteArray(text);
            var content = StringToolbox.Decompress(packed, room);
            room -= content.Length;
            // A stream that is cut short inflates without complaint, and could pass for a shorter table.
            bool isWhole = packed.Length >= 6 && BinaryPrimitives.ReadUInt32BigEndian(packed.AsSpan(^4)) == Adler32(content);
            return isWhole ? content : throw new InvalidDataException();
        }
    }

    /// <summary>The sum with which a zlib stream of this content ends.</summary>
    static uint Adler32(byte[] content)
    {
        const uint Prime = 65521;
        uint low = 1, high = 0;
        foreach (byte next in content)
        {
            low = (low + next) % Prime;
            high = (high + low) % Prime;
        }
        return high << 16 | low;
    }
}
