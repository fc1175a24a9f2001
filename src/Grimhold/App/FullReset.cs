namespace Grimhold;

/// <summary>
/// Starts the game over. It happens when the boot scene has come, so that nothing of the old one can write its rows back. The
/// language stays, and so does what lies beside the save: the device's id and the data of the game's own server.
/// </summary>
sealed class FullReset : Store<FullReset>
{
    bool isWanted;

    public void Request() => isWanted = Main.goToScecen(GameDataManager.SplashScene);

    /// <summary>Finishes a reset that was asked for, before the stores are forgotten.</summary>
    public static void FinishIfWanted()
    {
        if (Known is not { isWanted: true }) return;
        var save = Db;
        save.Later(() => // after all that is still queued
        {
            SaveTables.Empty(save);
            save.Insert(new PlayerDataModel { id = 1 }); // a save without one counts as damaged, and the old copy would come back
        });
        var store = Platform.Now.Store;
        store.LeaveCastle();
        save.WhenKept(store.LeaveCastle); // again: while the disk is full or away, neither save nor store can note it
        SessionKeyFile.Write(null);
        var language = Lang.Chosen;
        Prefs.DeleteAll();
        Lang.Chosen = language;
        Prefs.Save();
    }
}
