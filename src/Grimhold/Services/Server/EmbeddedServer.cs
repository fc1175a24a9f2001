using Grimhold.Server;

namespace Grimhold;

/// <summary>
/// The game's own server, which answers while no address is set: the rules of the real one on a file beside the save, by the game's
/// clock. Nothing of it is loaded before the first request.
/// </summary>
public static class EmbeddedServer
{
    public const string FileName = "server.sqlite";

    /// <summary>
    /// The keys by which the game and its own server know each other. Both ends are this program, so they are drawn at its start and kept
    /// nowhere.
    /// </summary>
    public static readonly string SigningKey = Draw(30), FormKey = Draw(16);

    /// <summary>Guards the server's file: requests come from another thread than the restart that closes it.</summary>
    static readonly Lock gate = new();
    [Lasting("its file stays open while scenes come and go; it is closed with the world")] static Opened? opened;

    /// <summary>
    /// The file that this run has used. While its disk is away no empty one takes its place: that would know neither account nor session.
    /// </summary>
    [Lasting("the file stays where it is")] static string? used;

    static EmbeddedServer()
    {
        World.Now.Exiting += Close;
        World.Reset += () =>
        {
            Close();
            used = null;
            World.Now.Exiting += Close;
        };
    }

    /// <summary>Answers a request, for Http.LocalServer; not while the disk is away.</summary>
    public static HttpAnswer? Answer(string address, IReadOnlyList<FormField> fields)
    {
        string path = address.Split('?')[0];
        if (!path.StartsWith(ServerCore.Folder, StringComparison.Ordinal)) return null;
        try
        {
            var answer = Use(open =>
                open.Server.Ask(path[ServerCore.Folder.Length..], [.. fields.Select(field => KeyValuePair.Create(field.Name, field.Value))])
                    .GetAwaiter().GetResult());
            return new(answer.HttpStatus, answer.Body);
        }
        catch (Exception e) when (SqliteDatabase.MayPass(e))
        {
            Log.Line($"{FileName} can't be used now: {e.Message}");
            Close(); // what was open of a stick that was pulled out stays dead
            return null;
        }
    }

    /// <summary>Does for this device what the operator of a real server would.</summary>
    internal static void Operate(Func<Database, string, Task> command) => Use(open =>
    {
        command(open.Database, PublicId.Of(Device.Id)).GetAwaiter().GetResult();
        return true;
    });

    static T Use<T>(Func<Opened, T> work)
    {
        lock (gate)
        {
            string file = DataFolder.PathOf(FileName);
            if (opened?.File != file || !opened.IsThere) Close();
            if (opened is null && file == used && !File.Exists(file)) throw new FileNotFoundException("its disk is away", file);
            try
            {
                opened ??= new(file);
                used = file;
                return work(opened);
            }
            catch (Exception e) when (SqliteDatabase.IsDamage(e))
            {
                // The save is not touched; the game finds its session gone and links again.
                Close();
                Log.Warn($"{FileName} is damaged and was set aside as {Path.GetFileName(SafeFile.SetAside(file))}");
                return work(opened = new(file));
            }
        }
    }

    static void Close()
    {
        lock (gate)
        {
            if (opened is { IsThere: true }) opened.Database.Dispose();
            else opened?.Database.Leave();
            opened = null;
        }
    }

    static string Draw(int length) => Guid.NewGuid().ToString("N")[..length];

    sealed class Opened
    {
        public readonly string File;
        public readonly Database Database;
        public readonly ServerCore Server;
        readonly FileId? id;

        /// <summary>Whether the file is still the one at its path.</summary>
        public bool IsThere => FileId.Of(File) == id;

        public Opened(string file)
        {
            Database = SqliteDatabase.Open(file, isAlone: true).GetAwaiter().GetResult();
            File = file;
            id = FileId.Of(file);
            Server = new(Database, new() { SigningKey = SigningKey, FormKey = FormKey, RivalsOnBoards = true, Dice = Dice },
                new GameClock());
        }

        /// <summary>The server's dice. In scripts and tests requests are answered on the main thread, and follow the game's seed.</summary>
        static Random Dice() => Clock.IsSimulated ? new(Rand.Range(0, int.MaxValue)) : Random.Shared;
    }

    sealed class GameClock : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => Clock.Now.ToUniversalTime();
    }
}
