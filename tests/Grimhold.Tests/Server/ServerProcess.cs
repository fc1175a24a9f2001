using System.Collections.Concurrent;
using System.Diagnostics;
using System.Reflection;
using System.Text.Json;
using Dapper;
using Microsoft.Data.Sqlite;

namespace Grimhold.Tests.Server;

/// <summary>
/// A real server on a free port of this machine, with an empty database and keys of its own. To play against it:
/// <code>
/// using var server = new ServerProcess();
/// server.PointGameAtIt(); // before the game boots
/// </code>
/// Its answers take real time, which frames without a window do not: wait for them with a sleep between the frames.
/// </summary>
public sealed class ServerProcess : IDisposable
{
    static readonly string program =
        typeof(ServerProcess).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().Single(note => note.Key == "ServerProgram").Value!;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("grimhold-server-");
    readonly ConcurrentQueue<string> said = [];
    readonly string[] options;
    readonly int megabytes;
    Process? process;

    public static string SigningKey { get; } = Guid.NewGuid().ToString("N")[..30];
    public static string FormKey { get; } = Guid.NewGuid().ToString("N")[..16];
    public static HttpClient Web { get; } = new();

    /// <summary>Where it listens, with a slash at the end.</summary>
    public Uri Address { get; private set; } = new("http://127.0.0.1:0/");

    /// <summary>All that the server has logged.</summary>
    public string Output => string.Join('\n', said);

    /// <param name="options">Its command line; port 0 is any free one. Nobody's requests are counted unless it says so.</param>
    public ServerProcess(params string[] options) : this(0, options) { }

    /// <param name="megabytes">The memory that the server finds, as on a small machine; 0 is all of this one.</param>
    public ServerProcess(int megabytes, params string[] options)
    {
        this.megabytes = megabytes;
        this.options = ["--Requests=0", "--NewPlayers=0", .. options];
        Start();
    }

    /// <summary>What the server takes of the memory, in bytes.</summary>
    public long Memory
    {
        get
        {
            process!.Refresh();
            return process.WorkingSet64;
        }
    }

    public string Folder => folder.FullName;

    public string[] DatabaseFiles => Directory.GetFiles(folder.FullName, "server.sqlite*");

    public void ChangeDatabase(string statement) => BesideIt(statement).Dispose();

    /// <summary>Does something to the database as another program, which has it open until the result is disposed of.</summary>
    public SqliteConnection BesideIt(string statement)
    {
        SQLitePCL.raw.SetProvider(new SQLitePCL.SQLite3Provider_e_sqlite3());
        var connection = new SqliteConnection($"Data Source={Path.Combine(folder.FullName, "server.sqlite")};Pooling=false");
        connection.Open(); // else it is closed after the statement
        connection.Execute(statement);
        return connection;
    }

    /// <summary>Starts the server again after Kill, on the same port and database.</summary>
    public void Start()
    {
        var listening = new TaskCompletionSource<string?>();
        process = Launch(["--Urls", Address.ToString(), .. options], folder.FullName, withKeys: true, megabytes);
        process.ErrorDataReceived += (_, line) => said.Enqueue(line.Data ?? "");
        process.OutputDataReceived += (_, line) =>
        {
            said.Enqueue(line.Data ?? "");
            if (line.Data is null || line.Data.StartsWith("listening on ")) listening.TrySetResult(line.Data?.Split(' ')[^1]);
        };
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        if (listening.Task.Wait(TimeSpan.FromSeconds(60)) && listening.Task.Result is { } address) Address = new(address);
        else
        {
            Dispose();
            Assert.Fail($"the server did not start:\n{Output}");
        }
    }

    /// <summary>Ends the server without warning, also in the middle of a request.</summary>
    public void Kill()
    {
        process?.Kill();
        process?.WaitForExit();
        process?.Dispose();
        process = null;
    }

    /// <summary>Writes services.json into the player's folder; with a relay, the game goes through that.</summary>
    public void PointGameAtIt(Relay? through = null) =>
        File.WriteAllText(DataFolder.PathOf("services.json"),
            JsonSerializer.Serialize(new { address = through?.Address ?? Address, signingKey = SigningKey, formKey = FormKey }));

    /// <summary>Makes another player, who has no game; from another address, if a proxy says so.</summary>
    public Client NewClient(string? from = null, string? deviceId = null) =>
        new((servlet, fields) => Post(servlet, fields, from), SigningKey, FormKey, deviceId);

    /// <summary>The port of a listener, from a line such as "sockets on 127.0.0.1:8868".</summary>
    public int PortOf(string listener) => int.Parse(said.Last(line => line.StartsWith($"{listener} on ")).Split(':')[^1]);

    /// <summary>
    /// Runs the program once more beside it, as its operator would: <c>Operate("gift", id, "gem=5")</c>. It is told no keys.
    /// </summary>
    public (int ExitCode, string Errors) Operate(params string[] words)
    {
        using var command = Launch([.. options, .. words], folder.FullName, withKeys: false);
        if (!command.WaitForExit(TimeSpan.FromSeconds(60))) command.Kill();
        return (command.ExitCode, command.StandardError.ReadToEnd());
    }

    async Task<JsonElement> Post(string servlet, (string Name, string Value)[] fields, string? from)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"{Address}GameService2/{servlet}?");
        request.Content = new FormUrlEncodedContent(fields.Select(field => KeyValuePair.Create(field.Name, field.Value)));
        if (from is not null) request.Headers.Add("X-Forwarded-For", from);
        using var response = await Web.SendAsync(request);
        return JsonElement.Parse(await response.EnsureSuccessStatusCode().Content.ReadAsStringAsync());
    }

    static Process Launch(string[] arguments, string folder, bool withKeys, int megabytes = 0)
    {
        var start = new ProcessStartInfo("dotnet", [program, .. arguments]) { WorkingDirectory = folder };
        start.RedirectStandardOutput = start.RedirectStandardError = true;
        foreach (var name in start.Environment.Keys.Where(name => name.StartsWith("GRIMHOLD_")).ToList()) start.Environment.Remove(name);
        if (withKeys) (start.Environment["GRIMHOLD_SigningKey"], start.Environment["GRIMHOLD_FORMKEY"]) = (SigningKey, FormKey);
        if (megabytes > 0) start.Environment["DOTNET_GCHeapHardLimit"] = $"{(long)megabytes << 20:x}";
        return Process.Start(start)!;
    }

    public void Dispose()
    {
        Kill();
        folder.Delete(recursive: true);
    }
}
