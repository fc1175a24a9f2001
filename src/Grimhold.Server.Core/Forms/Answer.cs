using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Grimhold.Server;

/// <summary>The answer to a request that goes back over HTTP.</summary>
public sealed record Answer(int HttpStatus, string? ContentType, byte[] Body)
{
    /// <summary>
    /// The form of all JSON that is sent. Nothing here becomes part of a web page; the usual escapes would only swell packed tables.
    /// </summary>
    public static readonly JsonSerializerOptions Format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>An error without a body: the game would take one for a reply.</summary>
    public static Answer Error(int httpStatus) => new(httpStatus, null, []);

    internal static Answer Json(object reply) =>
        new(200, "application/json; charset=utf-8", JsonSerializer.SerializeToUtf8Bytes(reply, Format));

    internal static Answer Text(string text) => new(200, "text/plain; charset=utf-8", Encoding.UTF8.GetBytes(text));
}
