using System.Text.Json;

namespace Grimhold;

/// <summary>"services.json" in the data folder: which game server to talk to and with which keys, and where analytics go.</summary>
public sealed class ServiceSettings : Store<ServiceSettings>
{
    const string FileName = "services.json";

    sealed class Written
    {
        public string address = "", signingKey = "", formKey = "", analyticsFile = "";
    }

    /// <summary>
    /// The address of the game server, which ends with a slash. None: the game answers itself, unless the settings are faulty.
    /// </summary>
    public Uri? Address { get; private set; }
    public string SigningKey { get; private set; } = EmbeddedServer.SigningKey;
    /// <summary>The key of forms that are not signed. It is also the salt of the sockets.</summary>
    public string FormKey { get; private set; } = EmbeddedServer.FormKey;
    public string? AnalyticsFile { get; private set; }

    /// <summary>
    /// Tells whether another server is meant, but can't be talked to. The game's own must not stand in: its accounts are others.
    /// </summary>
    public bool IsFaulty { get; private set; }

    /// <summary>Tells whether a request is worth trying. A server on this machine needs no network.</summary>
    public bool IsReachable =>
        !IsFaulty && (Network.Pretend ?? (Address is null || Address.IsLoopback || Network.HasWayTo(Address.DnsSafeHost)));

    protected override void Load()
    {
        var written = Read();
        if (written.analyticsFile.Length > 0) AnalyticsFile = DataFolder.PathOf(written.analyticsFile);
        var address = (written.address.Length > 0 ? written.address : Definitions.Get<Addresses>().gameServer).Trim();
        if (address.Length == 0) return;
        if (!Uri.TryCreate($"{(address.Contains("://") ? "" : "https://")}{address.TrimEnd('/')}/", UriKind.Absolute, out var server)
            || server.Scheme is not ("http" or "https"))
            Refuse("the game server's address is no web address");
        else if (written.signingKey.Length == 0 || written.formKey.Length == 0)
            Refuse("the game server's address needs a signingKey and a formKey");
        else
        {
            Address = server;
            SigningKey = written.signingKey;
            FormKey = written.formKey;
        }
    }

    Written Read()
    {
        var path = Path.Combine(DataFolder.Root, FileName);
        try
        {
            if (File.Exists(path)) return Json.Read<Written>(SafeFile.Read(path));
        }
        catch (JsonException e) { Refuse($"line {e.LineNumber + 1} is not understood"); } // its message could quote a key
        catch (Exception e) when (SafeFile.IsRefusal(e)) { Refuse(e.Message); }
        return new();
    }

    void Refuse(string why)
    {
        IsFaulty = true;
        Log.Once($"{FileName}: {why}; there is no connection");
    }
}
