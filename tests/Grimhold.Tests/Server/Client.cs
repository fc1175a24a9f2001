/*
 * Builds the form for each request a device can make and hands it to the post delegate, which
 * returns the reply as JSON. Most forms carry a mac, a hash over the signing key and some of the
 * fields, and a few carry the form key or the device id alone. A successful login stores UserId,
 * which the player requests then send and sign, so Link or LoginAsDevice has to come before them.
 * Post is the one way out, and applies Tamper after the mac was made.
 */
using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Grimhold.Tests.Server;

/// <summary>
/// One device that talks to a server. It shares no code with the game or the server, so a change of the wire format shows.
/// </summary>
public sealed class Client(Func<string, (string Name, string Value)[], Task<JsonElement>> post, string signingKey, string formKey,
    string? deviceId = null)
{
    /// <summary>
    /// One fixed value serves as session key, date or transaction reference, and is part of the
    /// signed text wherever it is sent, so equal calls give equal forms.
    /// </summary>
    const string Reference = "20260503142500", Version = "1.0.0";

    public string DeviceId { get; } = deviceId ?? Guid.NewGuid().ToString("N");
    /// <summary>
    /// The first 16 hex digits of the device id's SHA-256. It names a device to others without
    /// giving away the id, which cannot be computed back from it.
    /// </summary>
    public string PublicId => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(DeviceId)))[..16];

    /// <summary>The id that the last login gave, with the session.</summary>
    public string UserId { get; set; } = "-1";
    /// <summary>
    /// Takes the part before the first dash, so "12-abc" gives 12. Before a login UserId is "-1",
    /// whose first part is empty, and int.Parse throws a FormatException.
    /// </summary>
    public int Id => int.Parse(UserId.Split('-')[0], CultureInfo.InvariantCulture);

    /// <summary>Changes every form after it was signed, unless it is left as it is.</summary>
    public Func<(string Name, string Value)[], IEnumerable<(string, string)>> Tamper { get; set; } = fields => fields;

    public Task<JsonElement> Post(string servlet, params (string, string)[] fields) => post(servlet, [.. Tamper(fields)]);

    /// <summary>
    /// The text is joined to the key with no separators, so each caller must join its fields in
    /// exactly the order that the server does. That order often differs from the order of the form.
    /// </summary>
    public (string, string) Mac(string text) => ("mac", Convert.ToHexString(SHA1.HashData(Encoding.UTF8.GetBytes(signingKey + text))));

    /// <summary>
    /// Without a token the device id stands in for it. The mac covers the token, not the device's
    /// name.
    /// </summary>
    public Task<JsonElement> Link(string name, string? token = null) =>
        Login("SynFacebookServlet", ("fbToken", token ?? DeviceId), ("deviceName", name), ("deviceToken", DeviceId),
            Mac(token ?? DeviceId));

    public Task<JsonElement> LoginAsDevice() =>
        Login("ChallengeDevice", ("deviceName", "a machine"), ("deviceToken", DeviceId), Mac(DeviceId));

    public async Task<Client> Linked(string name)
    {
        Assert.Equal(0, (await Link(name)).Status());
        return this;
    }

    /// <summary>
    /// A refused login leaves UserId as it was, so a test can go on as the player who was logged in
    /// before.
    /// </summary>
    async Task<JsonElement> Login(string servlet, params (string, string)[] fields)
    {
        var reply = await Post(servlet, fields);
        if (reply.Status() == 0) UserId = reply.Text("userId");
        return reply;
    }

    /// <summary>
    /// By default the mac covers only the user and the reference; signAll puts the table and its
    /// data in front of them.
    /// </summary>
    public Task<JsonElement> Upload(string table, string data, bool signAll = false) =>
        Post("SetConfigServlet", ("userId", UserId), ("keyName", table), ("keyData", data), ("sessionKey", Reference),
            Mac((signAll ? table + data : "") + UserId + Reference));

    /// <summary>Sends the copy's mark, as the game does before an upload and, whole, after it.</summary>
    public Task<JsonElement> Mark(string copy, string before, bool isWhole)
    {
        // The values go into the JSON without escaping, so they must not contain quotes or
        // backslashes.
        string row = $$"""{"id":1,"copy":"{{copy}}","before":"{{before}}","whole":{{(isWhole ? 1 : 0)}}}""";
        return Upload("CloudCopyDBModel", Pack(Pack(row) + "#"));
    }

    /// <summary>Packs a text as the game does. A table with one row is Pack(Pack(row) + "#").</summary>
    public static string Pack(string text)
    {
        var packed = new MemoryStream();
        // The stream has to be closed before ToArray, because ZLibStream writes its last block and
        // checksum only then. A MemoryStream can still be read after it is closed.
        using (var zlib = new ZLibStream(packed, CompressionLevel.Optimal)) zlib.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());
    }

    public Task<JsonElement> Download(string table) => Post("GetConfigServlet", Question(table));

    /// <summary>The form that Download sends, for those who send it themselves.</summary>
    public string DownloadForm(string table) =>
        string.Join('&', Question(table).Select(field => $"{field.Item1}={Uri.EscapeDataString(field.Item2)}"));

    (string, string)[] Question(string table) =>
        [("userId", UserId), ("keyName", table), ("sessionKey", Reference), Mac(table + Reference)];

    /// <summary>
    /// Type and point are objects so that a test can also send text that is not a number. The same
    /// text goes into the form and into the mac.
    /// </summary>
    public Task<JsonElement> Score(object type, object point) =>
        Post("UpUserPointServlet", ("userId", UserId), ("sessionKey", Reference), ("type", $"{type}"), ("point", $"{point}"),
            Mac($"{type}{point}{UserId}{Reference}"));

    public Task<JsonElement> Board(object type) =>
        Post("GetTopUserServlet", ("userId", UserId), ("type", $"{type}"), ("sessionKey", Reference), Mac($"{type}{Reference}"));

    public Task<JsonElement> Season() =>
        Post("PvpGetSeasonServlet", ("userId", UserId), ("version", Version), ("date", Reference), Mac(UserId + Version + Reference));

    /// <summary>
    /// A team is a list of place_hero pairs joined by #, so "1_3#5_7" puts hero 3 on place 1 and
    /// hero 7 on place 5. The team and its totals are not part of the mac.
    /// </summary>
    public Task<JsonElement> Match(object dps, object hp, string team = "1_3#5_7") => Post("PvpOpponentMatching",
        ("userId", UserId), ("version", Version), ("date", Reference), ("team", team), ("team_dps", $"{dps}"), ("team_hp", $"{hp}"),
        Mac(UserId + Version + Reference));

    /// <summary>
    /// The winner is given by id: the player's own for a win, the opponent's for a loss.
    /// </summary>
    public Task<JsonElement> Report(string matchId, object winner) =>
        Post("PvpUpdateMatchResult", ("date", Reference), ("userId", UserId), ("matchId", matchId), ("win", $"{winner}"),
            Mac($"{UserId}{matchId}{winner}{Reference}"));

    public Task<JsonElement> BossRound() => Post("BossEventServlet", ("userId", UserId));

    /// <summary>
    /// Damage is text, so that a test decides its spelling, such as "1.5E+15", and the mac is made
    /// over that same spelling.
    /// </summary>
    public Task<JsonElement> BossDamage(object round, string damage, string dps = "100") => Post("BossEventUpServlet",
        ("txRef", Reference), ("userId", UserId), ("eventId", $"{round}"), ("damage", damage), ("totalDPS", dps),
        Mac($"{UserId}{round}{damage}{Reference}"));

    /// <summary>
    /// The key's field is sckey here but scKey in Register and Invited.
    /// </summary>
    public Task<JsonElement> Gifts() => Post("ResourceCheckServlet", ("deviceToken", DeviceId), ("sckey", formKey));

    public Task<JsonElement> LostPurchase() => Post("IAPCheckLostServlet", ("deviceToken", DeviceId));

    public Task<JsonElement> Register(string campaign) =>
        Post("RegisterDevice", ("deviceToken", DeviceId), ("data", campaign), ("scKey", formKey));

    /// <summary>
    /// This device is the one invited. The inviter may be given by device id or by public id.
    /// </summary>
    public Task<JsonElement> Invited(string by, string action) =>
        Post("PostbackInviteUser", ("quorl_receive_uid", DeviceId), ("af_referrer_uid", by), ("quorl_action", action), ("scKey", formKey));
}
