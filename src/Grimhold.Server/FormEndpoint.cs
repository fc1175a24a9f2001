using System.Data.Common;
using System.Net;
using System.Text;
using System.Web;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Grimhold.Server;

/// <summary>Turns an HTTP request into a servlet and its fields, and the answer into a response.</summary>
sealed class FormEndpoint(ServerCore core, Limits limits, ILogger log)
{
    public const int LargestBody = 4 << 20;
    const int MostFields = 1024;
    const string Folder = $"/{ServerCore.Folder}", FormType = "application/x-www-form-urlencoded";
    const int Piece = 32 << 10, Large = 256 << 10;

    readonly Transfers transfers = new();
    /// <summary>
    /// The places for questions that are answered at once. More would be answered no sooner, and each can take several megabytes.
    /// </summary>
    readonly Turns turns = new(32, waiting: int.MaxValue >> 1);
    /// <summary>
    /// How many of those writers may take. All of them wait while another program locks the database; who only reads needs not.
    /// </summary>
    readonly Turns writers = new(24, waiting: int.MaxValue >> 1);
    /// <summary>
    /// Those for tables of a save: an answer of a megabyte takes a hundred times as long as others, and they must not wait behind it.
    /// </summary>
    readonly Turns tables = new(8, waiting: 120);
    /// <summary>Those for large forms: while one is read it takes several times its size, and strangers can send it, too.</summary>
    readonly Turns large = new(2, waiting: int.MaxValue >> 1);
    readonly Seldom faults = new(TimeSpan.FromMinutes(1)), haste = new(TimeSpan.FromDays(1)), refusals = new(TimeSpan.FromDays(1));

    public async Task Serve(HttpContext http)
    {
        using var transfer = transfers.Begin();
        Answer answer;
        try { answer = await Ask(http, transfer); }
        catch (BadHttpRequestException bad) { answer = Answer.Error(bad.StatusCode); }
        catch (OperationCanceledException) { answer = Answer.Error(StatusCodes.Status408RequestTimeout); }
        catch (IOException) // the player's line broke; the framework would log each with its whole stack
        {
            http.Abort();
            return;
        }
        catch (DbException failure)
        {
            Report(failure);
            answer = Answer.Error(StatusCodes.Status503ServiceUnavailable);
        }
        http.Response.StatusCode = answer.HttpStatus;
        http.Response.ContentType = answer.ContentType;
        http.Response.ContentLength = answer.Body.Length;
        transfer.Hold(answer.Body.Length);
        try
        {
            // In pieces: the framework copies what it is given.
            for (var rest = answer.Body.AsMemory(); rest.Length > 0; rest = rest[Math.Min(Piece, rest.Length)..])
                await http.Response.Body.WriteAsync(rest[..Math.Min(Piece, rest.Length)], transfer.GivenUp);
        }
        catch (OperationCanceledException) { http.Abort(); }
    }

    async Task<Answer> Ask(HttpContext http, Transfers.Transfer transfer)
    {
        var request = http.Request;
        string servlet = request.Path.Value is { } path && path.StartsWith(Folder, StringComparison.Ordinal) ? path[Folder.Length..] : "";
        var source = Limits.Source(http.Connection.RemoteIpAddress, request.Headers["X-Forwarded-For"]);
        if (!limits.Admits(source, ServerCore.IsLogin(servlet)))
        {
            if (haste.IsDue) log.LogWarning("an address asks or logs in more often than it may in a minute; --Requests sets how often");
            return Answer.Error(StatusCodes.Status429TooManyRequests);
        }
        if (ServerCore.MethodOf(servlet) is not { } method) return Answer.Error(StatusCodes.Status404NotFound);
        if (request.Method != method)
        {
            http.Response.Headers.Allow = method;
            return Answer.Error(StatusCodes.Status405MethodNotAllowed);
        }
        if (method == HttpMethods.Get) return await core.Ask(servlet, []);
        if (!FormType.Equals(request.ContentType?.Split(';')[0].Trim(), StringComparison.OrdinalIgnoreCase))
            return Answer.Error(StatusCodes.Status415UnsupportedMediaType);

        using var body = await Body.Read(http, transfer);
        if (body is null) return Answer.Error(StatusCodes.Status408RequestTimeout);
        return await (body.Length > Large ? large.Take(InTurn, transfer.GivenUp) : InTurn())
            ?? Answer.Error(StatusCodes.Status503ServiceUnavailable);

        Task<Answer?> InTurn() => ServerCore.Writes(servlet) ? writers.Take(Reply, transfer.GivenUp) : Reply();

        Task<Answer?> Reply() => (ServerCore.IsTable(servlet) ? tables : turns).Take(async () =>
            Fields(body.Bytes, body.Length) is { } fields ? await core.Ask(servlet, fields, () => AdmitsStranger(source, servlet))
                : Answer.Error(StatusCodes.Status400BadRequest), transfer.GivenUp);
    }

    /// <summary>Logs a failure of the database, but not for each request: while one is away, all of them fail alike.</summary>
    void Report(DbException failure)
    {
        if (faults.IsDue) log.LogError("the database failed: {Why}", failure.Message);
    }

    bool AdmitsStranger(IPAddress source, string servlet)
    {
        if (limits.AdmitsStranger(source, servlet)) return true;
        if (refusals.IsDue)
            log.LogWarning("an address has brought all the new players that it may in a day; --NewPlayers sets how many");
        return false;
    }

    /// <summary>
    /// Reads the fields of a form. The framework's reader would take "sckey" for "scKey", and has limits of its own.
    /// None if there are absurdly many.
    /// </summary>
    static List<KeyValuePair<string, string>>? Fields(byte[] body, int length)
    {
        List<KeyValuePair<string, string>> fields = [];
        foreach (var range in new ReadOnlySpan<byte>(body, 0, length).Split((byte)'&'))
        {
            if (fields.Count == MostFields) return null;
            var (start, count) = range.GetOffsetAndLength(length);
            int equals = Array.IndexOf(body, (byte)'=', start, count), end = start + count;
            fields.Add(equals < 0 ? new(Decode(start, end), "") : new(Decode(start, equals), Decode(equals + 1, end)));
        }
        return fields;

        string Decode(int from, int to) => HttpUtility.UrlDecode(body, from, to - from, Encoding.UTF8);
    }
}
