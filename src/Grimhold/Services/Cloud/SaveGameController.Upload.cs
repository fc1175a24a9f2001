namespace Grimhold;

public sealed partial class SaveGameController
{
    /// <summary>A table as it is sent.</summary>
    readonly record struct Packed(string Name, string Payload, string Digest);

    IEnumerator<Wait> SendChanged(PlayerSaveModel session, Action<bool> done)
    {
        bool isWhole = !SaveGameVelmoraManager.Instance.HasNews;
        if (!isWhole)
        {
            CloudCopyDBModel? there = null;
            List<Packed>? news = null;
            yield return Run(LookAtCopy(session, mark => there = mark));
            // An upload belongs to one session.
            var (account, key) = (session.UserId, session.SessionKey);
            bool IsCurrent() => session == PlayerSave && session.UserId == account && session.SessionKey == key && CanSaveData;
            if (there is not null) yield return Run(PackNews(there.Digests(), IsCurrent, packed => news = packed));
            isWhole = news is [];
            if (news is [_, ..]) yield return Run(SendBetweenMarks(there!, news, IsCurrent, () => isWhole = true));
            if (!isWhole) SaveGameVelmoraManager.Instance.ChangeDataOnDB(null); // of an upload that breaks off, the server keeps nothing
        }
        done(isWhole);
    }

    /// <summary>
    /// Hands over the mark of the account's copy if this save may take its place. If the copy is another machine's, nothing is sent before
    /// the player has said which of the two shall stand.
    /// </summary>
    IEnumerator<Wait> LookAtCopy(PlayerSaveModel session, Action<CloudCopyDBModel> found)
    {
        if (session.IsKept) yield return GameServer.SignIn();
        if (session.IsKept || !MaySend()) yield break;
        var call = AskFor(CloudMark.Table);
        yield return call;
        var (known, mark) = (CloudMark.Known, CloudMark.Read(PayloadOf(call.Reply)));
        bool isOurs = mark.IsContinuedBy(known);
        if (call.Reply?.Status == ServerReply.NothingThere)
        {
            // No copy at all, or one by a game that makes no marks: the player's row tells whose it is.
            yield return call = AskFor(nameof(PlayerDataModel));
            isOurs = PayloadOf(call.Reply) is not { } player || CloudMark.DigestOfPlayer(known) == OstrelHelper.GenMacSignature(player);
        }
        if (call.Reply is not { Status: ServerReply.Ok or ServerReply.NothingThere } || !MaySend()) yield break;
        if (isOurs || session.MayReplace || !SaveGameVelmoraManager.IsLinked)
        {
            if (!isOurs && LoginSeverControler.HasParted)
            {
                yield return call = AskFor(nameof(IAPStoreDBModel));
                if (call.Reply is not { Status: ServerReply.Ok or ServerReply.NothingThere } || !MaySend()) yield break;
                TakeOverPurchases(PayloadOf(call.Reply));
            }
            if (session.MayReplace) mark.digests = "";
            found(mark);
            yield break;
        }
        yield return GameServer.SignIn(); // which tells how far that copy is
        if (MaySend()) LoginSeverControler.GetInstance().AskWhichStands();

        bool MaySend() => session == PlayerSave && CanSaveData;
    }

    /// <summary>Brings what was bought on another machine, whose castle this one is about to replace.</summary>
    static void TakeOverPurchases(string? ledger)
    {
        if (ledger is null || CloudTableData.Decode(typeof(IAPStoreDBModel), ledger) is not { } rows) return;
        LostOrders.AddFrom(rows.Cast<IAPStoreDBModel>());
        Hook.ForEach<AccountChange>(change => change.OnPurchasesFound());
    }

    /// <summary>Hands over the tables that differ from those of the copy; none if a new copy isn't worth its while.</summary>
    static IEnumerator<Wait> PackNews(Dictionary<string, string> digests, Func<bool> isCurrent, Action<List<Packed>> packed)
    {
        var facade = SaveGameVelmoraManager.Instance;
        var tables = new OrderedDictionary<string, List<object>>();
        foreach (var name in facade.TakeChanged().Union(CloudTableData.Names.Where(name => !digests.ContainsKey(name))).ToList())
        {
            Read(name);
            if (!GameWindow.IsBusy) continue;
            yield return Wait.FrameEnd;
            if (!isCurrent()) yield break;
        }
        // In the end all are of one frame: else a price could be in the copy without what it bought.
        foreach (var name in facade.TakeChanged().Append(nameof(PlayerSaveLoginDBModel))) Read(name);
        var packing = Aside(() => tables.Select(table => Pack(table.Key, table.Value)).Where(IsNew).ToList());
        yield return Wait.Until(() => packing.IsCompleted);
        if (packing.Exception is { } failure) Log.Error("packing the save for the cloud", failure);
        else packed(SaveGameVelmoraManager.AreNews(packing.Result.Select(table => table.Name)) ? packing.Result : []);

        void Read(string table) => tables[table] = SaveTables.RowsOf(table) is { } row ? Db.Rows(row) : [];
        bool IsNew(Packed table) => digests.GetValueOrDefault(table.Name) != table.Digest;
    }

    /// <summary>
    /// Sends the tables between two marks. The server takes them over with the second, unless this save no longer goes on from the copy.
    /// </summary>
    static IEnumerator<Wait> SendBetweenMarks(CloudCopyDBModel there, List<Packed> news, Func<bool> isCurrent, Action done)
    {
        var digests = there.Digests();
        foreach (var table in news) digests[table.Name] = table.Digest;
        CloudCopyDBModel begun = new() { id = 1, copy = Guid.NewGuid().ToString("N"), before = there.copy ?? "", digests = "" };
        CloudCopyDBModel whole = new() { id = 1, copy = begun.copy, before = begun.before, digests = CloudMark.Write(digests), whole = 1 };

        Db.Save(begun);
        PlayerSave.MayReplace = false;
        yield return Wait.FrameEnd; // the file has it before the server: whenever the game ends, it knows its own copy again
        foreach (var (name, payload, _) in news.Prepend(Pack(CloudMark.Table, [begun])).Append(Pack(CloudMark.Table, [whole])))
        {
            var call = GameServer.Ask(SaveGameConfig.URL_SET_CONFIG, userId => isCurrent() ? UploadForm(userId, name, payload) : null);
            yield return call;
            if (isCurrent() && call.Reply is { IsOk: true }) continue;
            if (call.Reply is { IsOk: false } refusal) Log.Line($"the server refused {name} (status {refusal.Status})");
            yield break;
        }
        Db.Save(whole);
        done();
    }

    static Packed Pack(string table, List<object> rows)
    {
        var payload = CloudTableData.Encode(rows);
        return new(table, payload, OstrelHelper.GenMacSignature(payload));
    }

    /// <summary>The form that sends a table. It is signed before name and data are in it: that is what servers expect.</summary>
    static Form UploadForm(string userId, string table, string payload)
    {
        var form = Request.SetConfig(userId, "", "");
        (form[Request.Key.KEY_NAME], form[Request.Key.KEY_DATA]) = (table, payload);
        return form;
    }
}
