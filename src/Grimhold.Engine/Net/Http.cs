using System.Security.Authentication;
using System.Text;

namespace Grimhold.Engine;

/// <summary>What a server answered, an error status included.</summary>
public sealed class HttpAnswer(int status, byte[] body)
{
    public HttpAnswer(int status, string text) : this(status, Encoding.UTF8.GetBytes(text)) { }

    public int Status => status;
    public byte[] Body => body;
    public string Text => text ??= Encoding.UTF8.GetString(body);
    string? text;

    /// <summary>The picture that the server sent; none if the body is no picture.</summary>
    public Sprite? Picture => picture ??= Sprite.FromFile("a downloaded picture", body);
    Sprite? picture;

    public bool IsSuccess => status is >= 200 and < 300;
}

/// <summary>
/// A request on its way to a server: "yield return call;" waits for it. If that routine ends, nobody looks at the answer any more.
/// </summary>
public sealed class HttpCall
{
    readonly Func<bool> done;
    internal HttpCall() => done = () => IsDone;

    public bool IsDone { get; private set; }

    /// <summary>
    /// The server's answer; none while the request is under way, and when nobody answered: no connection, or not in time.
    /// </summary>
    public HttpAnswer? Answer { get; private set; }

    internal void Finish(HttpAnswer? answer)
    {
        Answer = answer;
        IsDone = true;
    }

    public static implicit operator Wait(HttpCall call) => Wait.Until(call.done);
}

/// <summary>A field of a form; the order of the fields is kept.</summary>
public readonly record struct FormField(string Name, string Value);

/// <summary>Talks to the game server and to other addresses. Paths without a host go to the server.</summary>
public static class Http
{
    const int LargestAnswer = 16 << 20;

    /// <summary>The address of the game server, which ends with a slash. Without a server the local one answers.</summary>
    public static Uri? Server { get; set; }

    /// <summary>
    /// Answers requests inside the program; the fields are empty for plain requests. None: no connection. It gets one request after
    /// the other, on another thread, so that no frame waits for it; under a simulated clock, on the main thread in the next frame.
    /// </summary>
    public static Func<string, IReadOnlyList<FormField>, HttpAnswer?>? LocalServer { get; set; }

    /// <summary>The time that a server has to answer; after it there is no connection.</summary>
    public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(30);

    static readonly Lazy<HttpClient> client = new(() => new(new SocketsHttpHandler { PooledConnectionLifetime = TimeSpan.FromMinutes(5) })
    {
        Timeout = Timeout.InfiniteTimeSpan,
        MaxResponseContentBufferSize = LargestAnswer,
    });

    static Task lastLocal = Task.CompletedTask;

    static Http() => World.Reset += () => LocalServer = null;

    public static HttpCall Get(string address) => Send(address, null);

    public static HttpCall Post(string address, IReadOnlyList<FormField> fields) => Send(address, fields);

    static HttpCall Send(string address, IReadOnlyList<FormField>? fields)
    {
        var call = new HttpCall();
        var to = Resolve(address);
        if (to is not null)
        {
            var patience = Patience;
            Task.Run(async () =>
            {
                var answer = await Ask(to, fields, patience).ConfigureAwait(false);
                MainThread.Post(() => call.Finish(answer));
            });
        }
        else AskLocally(call, address, [.. fields ?? []]);
        return call;
    }

    static void AskLocally(HttpCall call, string address, FormField[] fields)
    {
        var (server, asker) = (LocalServer, World.Now);
        if (Clock.IsSimulated) MainThread.Post(() => Answer()());
        else lastLocal = lastLocal.ContinueWith(_ => MainThread.Post(Answer()), TaskScheduler.Default);

        // Gives what is left to do for the main thread.
        Action Answer()
        {
            if (asker != World.Now) return () => { }; // its world has ended, and the next may play on another save
            try
            {
                var answer = server?.Invoke(address, fields);
                return () => call.Finish(answer);
            }
            catch (Exception e)
            {
                return () =>
                {
                    Log.Error("the local server", e);
                    call.Finish(null);
                };
            }
        }
    }

    static Uri? Resolve(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var whole)
            && (whole.Scheme == Uri.UriSchemeHttps || whole.Scheme == Uri.UriSchemeHttp)) return whole;
        return Server is null ? null : new Uri(Server, address);
    }

    static async Task<HttpAnswer?> Ask(Uri to, IReadOnlyList<FormField>? fields, TimeSpan patience)
    {
        try
        {
            using var limit = new CancellationTokenSource(patience);
            using var request = new HttpRequestMessage(fields is null ? HttpMethod.Get : HttpMethod.Post, to);
            if (fields is not null)
            {
                request.Content = new FormUrlEncodedContent(fields.Select(f => KeyValuePair.Create(f.Name, f.Value)));
                request.Content.Headers.ContentType!.CharSet = "UTF-8";
            }
            using var response = await client.Value.SendAsync(request, limit.Token).ConfigureAwait(false);
            return new((int)response.StatusCode, await response.Content.ReadAsByteArrayAsync(limit.Token).ConfigureAwait(false));
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or IOException)
        {
            // The address can hold ids of players: its host says enough.
            var hint = e.InnerException is AuthenticationException ? " (if it is your own, this machine has to trust it first)" : "";
            Log.Once($"no answer from {to.Host}: {e.GetBaseException().Message}{hint}");
            return null;
        }
    }
}
