namespace Grimhold;

/// <summary>How screens reach the account: link, unlink, and the copy of the save that the game server keeps for it.</summary>
public sealed class SaveGameVelmoraManager : Store<SaveGameVelmoraManager>
{
    /// <summary>
    /// Raised when the game was linked or unlinked, has another account, or its copy is up to date. Who keeps something of an account
    /// compares PlayerSave.UserId.
    /// </summary>
    public static Signal Changed { get; } = new();

    /// <summary>The tables that may differ from the copy: at first all. Its digests then say whether they do.</summary>
    readonly HashSet<string> listTableDataName = [.. CloudTableData.Names];

    public static SaveGameVelmoraManager Instance => GetInstance();

    /// <summary>Tells whether the game is linked to an account. The device's own is no link.</summary>
    public static bool IsLinked => Save.playerSaveLoginDBModel is { login: > 0 };

    protected override void Load() => Db.Written = ChangeDataOnDB;

    // ---------------------------------------------------------------- the link

    public void LoginWithFb() => LoginSeverControler.GetInstance().LoginFacebook();
    public void LoginWithGG() => LoginSeverControler.GetInstance().LoginWithGG();
    public void LoginWithUserName(string userID, string userName) => LoginSeverControler.GetInstance().LoginServerWithID(userID, userName);
    public void UnlinkAccount() => LoginSeverControler.GetInstance().Logout();

    // ---------------------------------------------------------------- the copy

    /// <summary>Takes the cloud's save in place of this one.</summary>
    public void GetNewDataAction(Action failed, Action<int, int> progress) =>
        SaveGameController.Instance.LoadSaveGameDataFirstTime(failed, progress);

    /// <summary>Lets this machine's save stand, whatever the server is thought to have.</summary>
    public void OverWriteAction()
    {
        ReplaceCopy();
        forceSynData(isWhole => Main.ShowAlertAutoHide(Texts.Get(isWhole ? "sync_uploaded" : "sync_upload_failed")));
    }

    /// <summary>Brings a linked account's copy up to date.</summary>
    public void forceSynData(Action<bool>? done = null)
    {
        if (!(SaveGameController.CanSaveData = IsLinked && LoginSeverControler.GetInstance().Undecided is null)) return;
        SaveGameController.Instance.SaveGameFirstTime(isWhole =>
        {
            if (isWhole && IsLinked)
            {
                GamePlayerRefUtil.SetLastTimeSyn();
                Save.playerSaveLoginDBModel!.lastimeSync = Clock.Write(Clock.Now);
                Save.SavePlayerSaveLoginDBModel();
                Changed.RaiseLater();
            }
            done?.Invoke(isWhole);
        });
    }

    /// <summary>Notes that a table has changed; none stands for any table. The save calls this with every write.</summary>
    public void ChangeDataOnDB(string? tableName)
    {
        if (tableName is null) listTableDataName.UnionWith(CloudTableData.Names);
        else listTableDataName.Add(tableName);
    }

    /// <summary>
    /// Tells whether a new copy is worth its while. The login row notes when the last was made, and would make one each time.
    /// </summary>
    internal static bool AreNews(IEnumerable<string> tables) => tables.Except([nameof(PlayerSaveLoginDBModel), CloudMark.Table]).Any();

    internal bool HasNews => AreNews(listTableDataName);

    /// <summary>Takes the tables that have changed, in the order of sending; they count as unchanged from now on.</summary>
    internal List<string> TakeChanged() => [.. CloudTableData.Names.Where(listTableDataName.Remove)];

    /// <summary>Lets the next upload send every table, over whatever copy there is.</summary>
    internal void ReplaceCopy()
    {
        SaveGameController.PlayerSave.MayReplace = true;
        ChangeDataOnDB(null);
    }
}
