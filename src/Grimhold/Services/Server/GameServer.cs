namespace Grimhold;

/// <summary>
/// The one way to the game server, be it the game's own or another. No frame waits for it:
/// <code>
/// var call = GameServer.Ask(SaveGameConfig.PVP_GET_SEASON_INFO, Request.PvpGetSeason);
/// yield return call;
/// if (call.Reply is { IsOk: true } reply) Show(reply.Read&lt;SeasonInfoModel&gt;("season"));
/// </code>
/// </summary>
public sealed class GameServer : Component
{
    /// <summary>The login under way, for all who need one, and the session that it is for.</summary>
    (ServerCall Call, PlayerSaveModel Session)? login;

    static GameServer Instance => Persistent.Service<GameServer>();

    /// <summary>What forms send as "userId": the account's number and its session key. Not for screens, saves or logs.</summary>
    public static string SignedUserId => Session.IsOpen ? $"{Session.UserId}-{Session.SessionKey}" : "";

    /// <summary>The name of this device that may be shown and passed on: the device id itself opens its accounts.</summary>
    public static string PublicId => Server.PublicId.Of(Device.Id);

    static PlayerSaveModel Session => SaveGameController.PlayerSave;

    public static ServerCall Get(string path) => Post(path, null);

    /// <summary>Sends a form that needs no account.</summary>
    public static ServerCall Post(string path, Form? form) => Instance.Begin(call => Send(path, form, call));

    /// <summary>
    /// A form for the player's account, made from the user id to send. Without a session it logs in first; if the server has
    /// forgotten the session, it logs in once more and repeats the request. Who makes no form then has nothing sent.
    /// </summary>
    public static ServerCall Ask(string path, Func<string, Form?> form) =>
        Instance.Begin(call => Instance.SendWithSession(path, form, call));

    /// <summary>
    /// Opens a session: for the linked account, else for the device. Afterwards SaveGameController.PlayerSave says whether there is one.
    /// </summary>
    public static ServerCall SignIn()
    {
        if (Instance.login is not ({ IsDone: false }, var session) || session != Session)
            Instance.login = (LoginSeverControler.GetInstance().ReLoginServer(), Session);
        return Instance.login.Value.Call;
    }

    ServerCall Begin(Func<ServerCall, IEnumerator<Wait>> steps)
    {
        var call = new ServerCall();
        Run(Carry(call, steps, Session));
        return call;
    }

    /// <summary>
    /// Carries out a request. The boot scene forgets the session with the save: what is answered after that belongs to neither.
    /// </summary>
    IEnumerator<Wait> Carry(ServerCall call, Func<ServerCall, IEnumerator<Wait>> steps, PlayerSaveModel session)
    {
        var inner = new ServerCall();
        var routine = Run(steps(inner));
        do yield return Wait.Frame;
        while (routine is { IsRunning: true });
        if (session == Session) call.Finish(inner.Reply);
        else call.Drop();
    }

    IEnumerator<Wait> SendWithSession(string path, Func<string, Form?> form, ServerCall call)
    {
        var session = Session;
        if (!session.IsOpen) yield return SignIn();
        if (!session.IsOpen || session != Session) yield break;
        var (account, key) = (session.UserId, session.SessionKey);
        if (form(SignedUserId) is not { } first) yield break;
        yield return Run(Send(path, first, call));
        if (call.Reply?.Status != ServerReply.SessionOver || session != Session) yield break;
        if (session.SessionKey == key) yield return SignIn(); // else another request has seen to it
        // What was meant for one account is not sent to another.
        if (session == Session && session.SessionKey != key && session.UserId == account && form(SignedUserId) is { } second)
            yield return Run(Send(path, second, call));
    }

    static IEnumerator<Wait> Send(string path, Form? form, ServerCall call)
    {
        var settings = ServiceSettings.GetInstance();
        HttpAnswer? answer = null;
        if (settings.IsReachable)
        {
            var address = settings.Address + path;
            var http = form is null ? Http.Get(address) : Http.Post(address, Request.BuildHttpForm(form));
            yield return http;
            answer = http.Answer;
        }
        call.Finish(answer is { IsSuccess: true } ? ServerReply.Parse(answer.Body) : null);
        if (answer is not null && call.Reply is null) Log.Once($"{path} answered nothing of use (HTTP {answer.Status})");
    }
}
