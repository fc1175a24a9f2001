using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Grimhold;

/// <summary>
/// A JSON object from the game server. Whatever is missing, too long or of another kind than was asked for reads as none.
/// </summary>
public sealed class ServerReply
{
    public const int Ok = 0, BadRequest = 2, WrongKey = 3, NothingThere = 4, Barred = 5, SessionOver = 99;
    const int LongestField = 256, LongestName = 32;

    readonly JsonElement json;

    ServerReply(JsonElement json) => this.json = json;

    /// <summary>Reads an answer; none unless it is an object.</summary>
    public static ServerReply? Parse(ReadOnlySpan<byte> utf8)
    {
        try { return Of(JsonElement.Parse(utf8)); }
        catch (JsonException) { return null; }
    }

    static ServerReply? Of(JsonElement json) => json.ValueKind == JsonValueKind.Object ? new(json) : null;

    public long? Status => Whole(Request.Key.STATUS);
    public bool IsOk => Status == Ok;

    /// <summary>The answer as it came.</summary>
    public override string ToString() => json.GetRawText();

    public bool Has(string key) => json.TryGetProperty(key, out _);

    /// <summary>Reads a text; a number is taken as its digits.</summary>
    public string? Text(string key, int longest = LongestField)
    {
        if (!json.TryGetProperty(key, out var value) || value.ValueKind is not (JsonValueKind.String or JsonValueKind.Number)) return null;
        try { return value.ToString() is var text && text.Length <= longest ? text : null; }
        catch (InvalidOperationException) { return null; } // no Unicode
    }

    public long? Whole(string key, long least = long.MinValue, long most = long.MaxValue) =>
        long.TryParse(Text(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long whole) && whole >= least
            && whole <= most ? whole : null;

    /// <summary>Reads whole numbers, however large, and brings each into a range; none if one of them is missing.</summary>
    public int[]? Clamped(int least, int most, params string[] keys) =>
        keys.All(key => AnyWhole(key) is not null) ? [.. keys.Select(key => (int)Math.Clamp(AnyWhole(key)!.Value, least, most))] : null;

    double? AnyWhole(string key) =>
        double.TryParse(Text(key), NumberStyles.Float, CultureInfo.InvariantCulture, out double number) && number == Math.Floor(number)
            ? number : null;

    public ServerReply? Object(string key) => json.TryGetProperty(key, out var value) ? Of(value) : null;

    /// <summary>Reads a player's name, fit for a label.</summary>
    public string Name(string key) => Plain(Text(key));

    /// <summary>
    /// What stands on a board for somebody's name: there is something to read, whatever he calls himself. Who is no player bears
    /// <see cref="RivalMark"/>. It is never kept, for the player may choose another language.
    /// </summary>
    public static string OnBoard(string name)
    {
        const string Sent = " [bot]";
        if (name.Length == 0) return Texts.Get("ranking_nameless");
        return name.EndsWith(Sent, StringComparison.Ordinal) ? name[..^Sent.Length] + RivalMark : name;
    }

    /// <summary>What stands behind the names of the rivals whom the server makes up.</summary>
    public static string RivalMark => $" {Texts.Get("rival_mark")}";

    /// <summary>Makes one short line without tags, and without letters that nobody would see.</summary>
    public static string Plain(string? name) => string.Concat((name ?? "").EnumerateRunes()
        .Where(IsPlain).SkipWhile(letter => Fonts.IsMark(letter.Value)).Take(LongestName)).Trim();

    static bool IsPlain(Rune letter) => letter.Value is not ('<' or '>') && Rune.GetUnicodeCategory(letter) switch
    {
        UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator => false,
        UnicodeCategory.SpaceSeparator => true,
        _ => Fonts.IsMark(letter.Value) || Fonts.CanShow(letter.Value), // a mark belongs to the letter before it
    };

    /// <summary>Reads the objects of an array, so many at most.</summary>
    public List<ServerReply>? List(string key, int most) =>
        json.TryGetProperty(key, out var value) && value.ValueKind == JsonValueKind.Array
        ? [.. value.EnumerateArray().Select(Of).OfType<ServerReply>().Take(most)]
        : null;

    /// <summary>
    /// Reads a record, from an object or from JSON in a text; without a key, from the whole reply. Its kinds are checked, its ranges and
    /// names are the caller's business.
    /// </summary>
    public T? Read<T>(string? key = null) where T : class
    {
        var value = json;
        if (key is not null && !json.TryGetProperty(key, out value)) return null;
        try { return Json.Read<T>(value.ToString()); }
        catch (Exception e) when (e is JsonException or InvalidOperationException) { return null; }
    }
}
