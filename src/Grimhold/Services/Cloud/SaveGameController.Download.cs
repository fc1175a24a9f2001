namespace Grimhold;

public sealed partial class SaveGameController
{
    Routine? download, replacing;

    /// <summary>The tables that a download replaces. The link to the account is this machine's own, and stays.</summary>
    public static List<string> ListKeyNameNeedLoad =>
    [
        CloudMark.Table,
        .. CloudTableData.Names.Where(name => name != nameof(PlayerSaveLoginDBModel) && SaveTables.RowsOf(name) is not null),
    ];

    public bool IsDownloading => download is { IsRunning: true };

    /// <summary>
    /// Puts the cloud copy in place of the save and begins the game anew: all of it, or nothing, and then the player is told and
    /// failed is called. Progress hears how many tables of how many have been asked for.
    /// </summary>
    public void LoadSaveGameDataFirstTime(Action failed, Action<int, int>? progress = null)
    {
        if (!IsDownloading) download = Run(Download(failed, progress));
    }

    /// <summary>
    /// Gives up a download that is still fetching; the save has not been touched then. False once it is too late for that.
    /// </summary>
    public bool CancelDownload()
    {
        if (replacing is { IsRunning: true }) return false;
        Stop(download);
        return true;
    }

    /// <summary>Shows the player of the cloud copy, if there is one.</summary>
    public void LookAtPlayer(Action<PlayerDataModel> found) => AskFor(nameof(PlayerDataModel)).Then(reply =>
    {
        if (PayloadOf(reply) is { } payload && CloudTableData.Decode(typeof(PlayerDataModel), payload) is [PlayerDataModel player])
            found(player);
    });

    IEnumerator<Wait> Download(Action failed, Action<int, int>? progress)
    {
        yield return Wait.Until(() => upload is not { IsRunning: true });
        var (names, copy) = (ListKeyNameNeedLoad, new Dictionary<Type, List<object>>());
        Dictionary<string, string> digests = [];
        Dictionary<string, string>? marked = null;
        string? fault = null;
        bool isTorn = false;
        foreach (var (index, name) in names.Index())
        {
            progress?.Invoke(index + 1, names.Count);
            if (marked?.ContainsKey(name) == false) continue; // a table that the copy does not have keeps its rows
            var call = AskFor(name);
            yield return call;
            if (call.Reply?.Status == ServerReply.NothingThere && marked is null) continue;
            if (call.Reply is not { IsOk: true } reply)
            {
                fault = call.Reply is null ? $"no answer for {name}" : $"status {call.Reply.Status} for {name}";
                break;
            }
            var table = SaveTables.RowsOf(name)!;
            var unpacking = Aside(() => Unpack(table, PayloadOf(reply)));
            if (!unpacking.IsCompleted) yield return Wait.Until(() => unpacking.IsCompleted);
            if (unpacking is not { IsCompletedSuccessfully: true, Result: ({ } rows, { } digest) })
            {
                fault = $"{name} can't be read";
                break;
            }
            copy[table] = rows;
            digests[name] = digest;
            if (rows is [CloudCopyDBModel mark])
            {
                marked = mark.Digests();
                isTorn = mark.whole == 0;
            }
            else isTorn = marked is not null && marked[name] != digest;
            if (!isTorn) continue;
            fault = $"{name} is not of one whole save with the others"; // another machine is just sending its own, or broke off
            break;
        }
        if ((fault ??= FaultOf(copy)) is not null)
        {
            Log.Line($"the download is given up: {fault}");
            failed();
            Main.ShowAlert("", Texts.Get(isTorn ? "sync_incomplete" : "sync_failed"));
            yield break;
        }
        if (marked is null) copy[typeof(CloudCopyDBModel)] = [new CloudCopyDBModel { id = 1, digests = CloudMark.Write(digests) }];
        yield return Wait.RealSeconds(0.5f);
        yield return replacing = Run(Replace(copy));
    }

    static (List<object>? Rows, string? Digest) Unpack(Type table, string? payload) =>
        payload is null ? default : (CloudTableData.Decode(table, payload), OstrelHelper.GenMacSignature(payload));

    /// <summary>Tells why no game could begin with these tables; none if one can.</summary>
    static string? FaultOf(Dictionary<Type, List<object>> copy)
    {
        // The player's row is sent in the middle: without it, this is the beginning of a first upload that broke off.
        if (copy.GetValueOrDefault(typeof(PlayerDataModel)) is not [PlayerDataModel { id: 1 } player]) return "the copy has no player";
        if (player is not { zoneID: >= 1, stageID: >= 0 and <= StagePlace.ZoneStages } || player.zoneID > StagePlace.Last.zoneID + 1)
            return "there is no such stage";
        return player.Tutorial != 0 && copy.GetValueOrDefault(typeof(MainHeroesDBModel)) is [] ? "the copy has no hero" : null;
    }

    /// <summary>
    /// Writes the copy into the save once the boot scene has forgotten the stores: until then one of them could write its old rows over the
    /// new.
    /// </summary>
    static IEnumerator<Wait> Replace(Dictionary<Type, List<object>> copy)
    {
        var main = Main;
        var db = Db;
        var session = PlayerSave;
        var login = Save.playerSaveLoginDBModel!;
        var carry = LostOrders.Carrier() + LeftDuels.Carrier();
        yield return Wait.Until(() => !main.IsChangingScene);
        main.goToScecen(GameDataManager.SplashScene);
        yield return Wait.Until(() => PlayerSaveModel.Known != session || !main.IsChangingScene);
        bool isWritten = false;
        if (PlayerSaveModel.Known != session) db.Later(() =>
        {
            foreach (var (table, rows) in copy) db.ReplaceRows(table, rows);
            carry(db);
            session.WriteTo(login);
            db.Update(login);
            SessionKeyFile.Write(login.sessionKey);
            isWritten = true;
        });
        yield return Wait.Until(() => !main.IsChangingScene);
        if (isWritten) main.ShowAlertAutoHide(Texts.Get("sync_done"));
        else main.ShowAlert("", Texts.Get("sync_failed"));
    }
}
