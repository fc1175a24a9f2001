namespace Grimhold;

public sealed partial class SaveGameController
{
    Routine? download;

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

    IEnumerator<Wait> Download(Action failed, Action<int, int>? progress)
    {
        yield return Wait.Until(() => upload is not { IsRunning: true });
        var (names, copy) = (ListKeyNameNeedLoad, new Dictionary<Type, List<object>>());
        int fetched = 0;
        foreach (var name in names)
        {
            progress?.Invoke(fetched + 1, names.Count);
            var call = GameServer.Ask(SaveGameConfig.URL_GET_CONFIG, userId => Request.GetConfig(userId, name));
            yield return call;
            if (!Take(SaveTables.RowsOf(name)!, call.Reply, copy)) break;
            fetched++;
        }
        if (fetched == names.Count && copy.Count > 0)
        {
            yield return Wait.RealSeconds(0.5f);
            yield return Run(Replace(copy));
        }
        else
        {
            failed();
            MainController.GetInstance().ShowAlert("", Lang.getString("sync_failed"));
        }
    }

    /// <summary>A table that the server never got keeps its rows.</summary>
    static bool Take(Type table, ServerReply? reply, Dictionary<Type, List<object>> copy)
    {
        if (reply?.Status == ServerReply.NothingThere) return true;
        if (reply is { IsOk: true } && reply.Text(Request.Key.KEY_DATA, CloudTableData.Longest) is { } payload && CloudTableData.Decode(table, payload) is { } rows
            && (table != typeof(PlayerDataModel) || rows is [PlayerDataModel player] && IsPlayable(player))) return copy.TryAdd(table, rows);
        Log.Line($"the download ends at {table.Name}: {(reply is null ? "no answer" : reply.IsOk ? "it can't be read" : $"status {reply.Status}")}");
        return false;
    }

    static bool IsPlayable(PlayerDataModel player) =>
        player is { id: 1, zoneID: >= 1, stageID: >= 0 and <= StagePlace.ZoneStages } && player.zoneID <= StagePlace.Last.zoneID + 1;

    /// <summary>Written once the boot scene has forgotten the stores: until then one of them could write its old rows over the new.</summary>
    static IEnumerator<Wait> Replace(Dictionary<Type, List<object>> copy)
    {
        var (main, db, session) = (MainController.GetInstance(), Db, PlayerSave);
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
