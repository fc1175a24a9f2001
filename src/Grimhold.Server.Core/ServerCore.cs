using System.Data.Common;
using System.Text.Json;

namespace Grimhold.Server;

/// <summary>
/// Holds all rules of the server behind one call: a servlet and the fields of a form in, an answer out. Everything it knows lies in
/// the database, so any number of them may share one.
/// </summary>
public sealed class ServerCore(Database database, ServerRules rules, TimeProvider clock)
{
    /// <summary>The folder that stands before the name of every servlet.</summary>
    public const string Folder = "GameService2/";

    /// <summary>The HTTP method that a servlet takes; none if there is no such servlet.</summary>
    public static string? MethodOf(string servlet) => Servlets.Find(servlet) switch
    {
        null => null,
        { IsPage: true } => "GET",
        _ => "POST",
    };

    public static bool IsLogin(string servlet) => Servlets.Find(servlet) is { IsLogin: true };

    public static bool Writes(string servlet) => Servlets.Find(servlet) is { Access: not Access.Reads };

    /// <summary>Tells whether a servlet's answer is a whole table of a save.</summary>
    public static bool IsTable(string servlet) => Servlets.Find(servlet) is { IsTable: true };

    /// <summary>Answers a form. Throws a DbException when the database fails; nothing has changed then.</summary>
    /// <param name="mayAdd">Asked before something is stored for a player or device that was not known.</param>
    public async Task<Answer> Ask(string servlet, IReadOnlyList<KeyValuePair<string, string>> fields, Func<bool>? mayAdd = null)
    {
        if (Servlets.Find(servlet) is not { } known) return Answer.Error(404);
        if (fields.Any(field => field.Key.Contains('\0') || field.Value.Contains('\0'))) return Answer.Error(400);
        var form = new Form(fields);
        try
        {
            known.Admit(form, rules);
            var reply = await Run(known.Access, known.NeedsSession ? form["userId"] : null, form, known.Run, mayAdd);
            return reply is string text ? Answer.Text(text) : Answer.Json(reply);
        }
        catch (Refusal refusal) when (refusal.Status == Status.TooManyStrangers) { return Answer.Error((int)refusal.Status); }
        catch (Refusal refusal) { return Answer.Json(new { status = (int)refusal.Status }); }
    }

    /// <summary>Answers one message of a socket.</summary>
    public async Task<SocketReply> Ask(JsonElement message)
    {
        var asked = new SocketMessage(message);
        if (asked.Id is not (SocketMessage.Login or SocketMessage.Match)) return SocketReply.Refuse(message, "unknown message");
        if (!asked.IsSignedWith(rules.FormKey)) return SocketReply.Refuse(message, "wrong digest");
        bool isMatch = asked.Id == SocketMessage.Match;
        try
        {
            var match = await Run(isMatch ? Access.Writes : Access.Reads, asked.UserId, new Form([]),
                async visit => isMatch ? await Matching.FindForLastTeam(visit) : null);
            return new(asked.Id, 1, match?.Opponent, match?.Id);
        }
        catch (Refusal refusal) { return SocketReply.Refuse(message, refusal.Status == Status.NoSession ? "no session" : "no team"); }
        catch (DbException) { return SocketReply.Refuse(message, "try again later"); }
    }

    /// <summary>
    /// Does the work of a request in its session. A refusal leaves the transaction by an exception, and so changes nothing.
    /// </summary>
    Task<T> Run<T>(Access access, string? userId, Form form, Func<Visit, Task<T>> work, Func<bool>? mayAdd = null)
    {
        return access switch
        {
            Access.Reads => database.Read(InSession),
            Access.WritesOnce => database.WriteOnce(InSession),
            _ => database.Write(InSession),
        };

        async Task<T> InSession(Sql sql)
        {
            var session = userId is null ? default : await Sessions.Find(sql, userId) ?? throw new Refusal(Status.NoSession);
            return await work(new(form, sql, session, clock.GetUtcNow().UtcDateTime, rules, mayAdd ?? (() => true)));
        }
    }
}
