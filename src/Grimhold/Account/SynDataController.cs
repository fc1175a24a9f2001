namespace Grimhold;

/// <summary>The scene in which the player sees two saves and says which shall stand, as his account has a copy already.</summary>
public sealed class SynDataController : BaseGameController
{
    const int FarAhead = 5;

    public Label localStage, cloudStage, cloudTime;
    public PriceUI cloudGems, cloudCoins, localGems, localCoins;
    public Node btnSyn, btnHome, cloudPurse;
    public DownloadProgress progress;

    protected override void OnStarted()
    {
        if (LoginSeverControler.GetInstance().Undecided is not { } cloud) return;
        int lStage = StagePlace.Cleared.Index + 1; // the one to be played, as the server counts
        localStage.Text = Texts.Format("sync_local", lStage);
        cloudStage.Text = Texts.Format("sync_cloud", cloud.Stage);
        cloudTime.Text = Texts.Format("sync_cloud_time", cloud.Time);
        ShowPurse(Player, localGems, localCoins);
        SaveGameController.Instance.LookAtPlayer(there =>
        {
            if (IsGone) return;
            cloudPurse.IsOn = true;
            ShowPurse(there, cloudGems, cloudCoins);
        });
        // A save that has hardly begun gives way by itself; any other was played on, and only its player can say that it may go.
        if (cloud.Stage - lStage > FarAhead && lStage <= FarAhead && !SaveGameVelmoraManager.IsLinked) startSynData();
    }

    /// <summary>Two castles at the same stage can be told by what lies in them.</summary>
    static void ShowPurse(PlayerDataModel player, PriceUI gems, PriceUI coins)
    {
        gems.ShowGain(Price.Gems(player.diamond));
        coins.ShowGain(Price.Coins(player.money));
    }

    public void startSynData() => progress.Begin(btnSyn, btnHome);

    /// <summary>Goes home with this machine's save, which then takes the copy's place.</summary>
    public void restartGame()
    {
        Main.ShowPopupConfirm("", Texts.Get("sync_overwrite_question"), Texts.Get("overwrite_data"), KeepOwn, loses: true);

        static void KeepOwn()
        {
            if (Main.goToScecen(GameDataManager.HomeScene)) LoginSeverControler.GetInstance().Accept();
        }
    }

    /// <summary>
    /// Stops a download, which a slow server can make long; else goes home without a link, and both saves stay as they are.
    /// </summary>
    public void CancelAction()
    {
        if (!progress.Node.IsOn)
        {
            if (SaveGameVelmoraManager.IsLinked) Main.ShowPopupUnlink(LeaveBoth);
            else LeaveBoth();
        }
        else progress.Cancel();
    }

    static void LeaveBoth()
    {
        if (Main.goToScecen(GameDataManager.HomeScene)) LoginSeverControler.GetInstance().Logout();
    }

    public override bool OnBackKey()
    {
        CancelAction();
        return true;
    }
}
