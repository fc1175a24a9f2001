namespace Grimhold;

public sealed partial class SaveGameController
{
    Routine? download, replacing;

    /// <summary>The link to the account is this machine's own, and stays.</summary>
    public static List<string> ListKeyNameNeedLoad => [.. CloudTableData.Names.Where(name => name != nameof(PlayerSaveLoginDBModel) && SaveTables.RowsOf(name) is not null)];

    public bool IsDownloading => download is { IsRunning: true };

    /// <summary>
    /// Puts the cloud copy in place of the save and begins the game anew: all of it, or nothing, and then the player is told and
    /// failed is called. Progress hears how many tables of how many have been asked for.
    /// </summary>
    public void LoadSaveGameDataFirstTime(Action failed, Action<int, int>? progress = null)
    {
        if (!IsDownloading) download = Run(Download(failed, progress));
    }

    /// <summary>Gives up a download that is still fetching; the save has not been touched then. False once it is too late for that.</summary>
    public bool CancelDownload()
    {
        if (replacing is { IsRunning: true }) return false;
        Stop(download);
        return true;
    }

    IEnumerator<Wait> Download(Action failed, Action<int, int>? progress)
    {
        yield return Wait.Until(() => upload is not { IsRunning: true });
        var (names, copy) = (ListKeyNameNeedLoad, new Dictionary<Type, List<object>>());
        string? fault = null;
        foreach (var (index, name) in names.Index())
        {
            progress?.Invoke(index + 1, names.Count);
            var call = GameServer.Ask(SaveGameConfig.URL_GET_CONFIG, userId => Request.GetConfig(userId, name));
            yield return call;
            if (call.Reply?.Status == ServerReply.NothingThere) continue; // a table that the server never got keeps its rows
            if (call.Reply is not { IsOk: true } reply)
            {
                fault = call.Reply is null ? $"no answer for {name}" : $"status {call.Reply.Status} for {name}";
                break;
            }
            var table = SaveTables.RowsOf(name)!;
            var unpacking = Aside(() => reply.Text(Request.Key.KEY_DATA, CloudTableData.Longest) is { } payload ? CloudTableData.Decode(table, payload) : null);
            if (!unpacking.IsCompleted) yield return Wait.Until(() => unpacking.IsCompleted);
            if (unpacking is not { IsCompletedSuccessfully: true, Result: { } rows })
            {
                fault = $"{name} can't be read";
                break;
            }
            copy[table] = rows;
        }
        if ((fault ??= FaultOf(copy)) is not null)
        {
            Log.Line($"the download is given up: {fault}");
            failed();
            Main.ShowAlert("", Lang.getString("sync_failed"));
            yield break;
        }
        yield return Wait.RealSeconds(0.5f);
        yield return replacing = Run(Replace(copy));
    }

    /// <summary>Why no game could begin with these tables; none if one can.</summary>
    static string? FaultOf(Dictionary<Type, List<object>> copy)
    {
        // The player's row is sent in the middle: without it, this is the beginning of a first upload that broke off.
        if (copy.GetValueOrDefault(typeof(PlayerDataModel)) is not [PlayerDataModel { id: 1 } player]) return "the copy has no player";
        if (player is not { zoneID: >= 1, stageID: >= 0 and <= StagePlace.ZoneStages } || player.zoneID > StagePlace.Last.zoneID + 1) return "there is no such stage";
        return player.Tutorial != 0 && copy.GetValueOrDefault(typeof(MainHeroesDBModel)) is [] ? "the copy has no hero" : null;
    }

    /// <summary>Written once the boot scene has forgotten the stores: until then one of them could write its old rows over the new.</summary>
    static IEnumerator<Wait> Replace(Dictionary<Type, List<object>> copy)
    {
        var (main, db, session) = (Main, Db, PlayerSave);
        var login = Save.playerSaveLoginDBModel!;
        yield return Wait.Until(() => !main.IsChangingScene);
        main.goToScecen(GameDataManager.SplashScene);
        main.ShowPopupLoading(false);
        yield return Wait.Until(() => PlayerSaveModel.Known != session || !main.IsChangingScene);
        bool isWritten = false;
        if (PlayerSaveModel.Known != session) db.Later(() =>
        {
            foreach (var (table, rows) in copy) db.ReplaceRows(table, rows);
            session.WriteTo(login);
            db.Update(login);
            SessionKeyFile.Write(login.sessionKey);
            isWritten = true;
        });
        yield return Wait.Until(() => !main.IsChangingScene);
        if (isWritten) main.ShowAlertAutoHide(Lang.getString("sync_done"));
        else main.ShowAlert("", Lang.getString("sync_failed"));
    }
}
