namespace Grimhold;

/// <summary>Carries the save to the game server, a table at a time, and back as a whole.</summary>
public sealed partial class SaveGameController : Component
{
    Routine? upload;

    public static SaveGameController Instance => Persistent.Service<SaveGameController>();

    /// <summary>The account that requests are made for.</summary>
    public static PlayerSaveModel PlayerSave => PlayerSaveModel.GetInstance();

    /// <summary>Nothing is sent while this is false: without a session, and until the player has said which of two saves shall stand.</summary>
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
        if (CanSaveData && !IsDownloading && OstrelHelper.checkInternetAvail()) yield return Run(SendChanged(session, result => isWhole = result));
        if (session == PlayerSave) done?.Invoke(isWhole);
    }

    IEnumerator<Wait> SendChanged(PlayerSaveModel session, Action<bool> done)
    {
        var (facade, account) = (SaveGameVelmoraManager.Instance, session.UserId);
        var tables = new OrderedDictionary<string, List<object>>();
        foreach (var name in facade.TakeChanged())
        {
            Read(name);
            if (!GameWindow.IsBusy) continue;
            yield return Wait.FrameEnd;
            if (session != PlayerSave) yield break;
        }
        // In the end all are of one frame: else a price could be in the copy without what it bought.
        foreach (var name in facade.TakeChanged()) Read(name);
        var unsent = tables.Keys.ToHashSet();
        var packing = Aside(() => tables.Select(table => (Name: table.Key, Payload: CloudTableData.Encode(table.Value))).ToList());
        yield return Wait.Until(() => packing.IsCompleted);
        if (packing.Exception is { } failure) Log.Error("packing the save for the cloud", failure);
        else
            foreach (var (name, payload) in packing.Result)
            {
                if (!IsCurrent()) break;
                var digest = OstrelHelper.GenMacSignature(payload);
                if (digest != GamePlayerRefUtil.GetDataMac(name))
                {
                    GamePlayerRefUtil.SetDataMac(name, ""); // until it has answered, nobody knows what the server holds
                    var call = GameServer.Ask(SaveGameConfig.URL_SET_CONFIG, userId => IsCurrent() ? UploadForm(userId, name, payload) : null);
                    yield return call;
                    if (!IsCurrent() || call.Reply is not { Status: not ServerReply.SessionOver } reply) break;
                    if (!reply.IsOk)
                    {
                        Log.Line($"the server refused {name} (status {reply.Status})");
                        continue;
                    }
                    GamePlayerRefUtil.SetDataMac(name, digest);
                }
                unsent.Remove(name);
            }
        foreach (var name in unsent) facade.ChangeDataOnDB(name);
        done(unsent.Count == 0);

        void Read(string table) => tables[table] = SaveTables.RowsOf(table) is { } row ? Db.Rows(row) : [];
        bool IsCurrent() => session == PlayerSave && session.UserId == account && CanSaveData;
    }

    /// <summary>It is signed before name and data are in it: that is what servers expect.</summary>
    static Form UploadForm(string userId, string table, string payload)
    {
        var form = Request.SetConfig(userId, "", "");
        (form[Request.Key.KEY_NAME], form[Request.Key.KEY_DATA]) = (table, payload);
        return form;
    }

    /// <summary>On another thread. A simulated clock waits for it, or its seconds would race by meanwhile.</summary>
    static Task<T> Aside<T>(Func<T> work)
    {
        var task = Task.Run(work);
        if (Clock.IsSimulated) Task.WaitAny(task); // Wait would throw, and might do the work on this thread
        return task;
    }
}
