namespace Grimhold;

/// <summary>Carries the save to the game server, a table at a time, and back as a whole.</summary>
public sealed partial class SaveGameController : Component
{
    Routine? upload;

    public static SaveGameController Instance => Persistent.Service<SaveGameController>();

    /// <summary>The session of the account for which requests are made.</summary>
    public static PlayerSaveModel PlayerSave => PlayerSaveModel.GetInstance();

    /// <summary>
    /// Nothing is sent while this is false: without a session, and until the player has said which of two saves shall stand.
    /// </summary>
    public static bool CanSaveData
    {
        get => PlayerSave.MayUpload;
        set => PlayerSave.MayUpload = value;
    }

    /// <summary>Sends the tables that the server does not have as they are. Tells whether it has them all now.</summary>
    public void SaveGameFirstTime(Action<bool>? done = null) => upload = Run(Upload(upload, PlayerSave, done));

    IEnumerator<Wait> Upload(Routine? earlier, PlayerSaveModel session, Action<bool>? done)
    {
        // At the end of a frame the save holds all that was queued.
        do yield return Wait.FrameEnd;
        while (earlier is { IsRunning: true });
        if (session != PlayerSave) yield break;
        bool isWhole = false;
        if (CanSaveData && !IsDownloading && OstrelHelper.checkInternetAvail())
            yield return Run(SendChanged(session, result => isWhole = result));
        if (session == PlayerSave) done?.Invoke(isWhole);
    }

    static ServerCall AskFor(string table) => GameServer.Ask(SaveGameConfig.URL_GET_CONFIG, userId => Request.GetConfig(userId, table));

    /// <summary>The content of a table in a server's answer; none unless it has that table.</summary>
    static string? PayloadOf(ServerReply? reply) =>
        reply is { IsOk: true } ? reply.Text(Request.Key.KEY_DATA, CloudTableData.Longest) : null;

    /// <summary>Does something on another thread. A simulated clock waits for it, or its seconds would race by meanwhile.</summary>
    static Task<T> Aside<T>(Func<T> work)
    {
        var task = Task.Run(work);
        if (Clock.IsSimulated) Task.WaitAny(task); // Wait would throw, and might do the work on this thread
        return task;
    }
}
