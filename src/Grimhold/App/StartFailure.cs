namespace Grimhold;

/// <summary>The end of a start at which the game can't read its data: what the player hears of it, and what he can do.</summary>
sealed class StartFailure
{
    /// <summary>Why the save can't be opened. Nothing of it is lost, so there is no copy to go back to.</summary>
    readonly string? refusal;

    public StartFailure(Exception e)
    {
        refusal = (e as SaveRefusedException)?.ForPlayer;
        if (refusal is not null) Log.Line(e.Message);
        else Log.Error("the start", e);
        DataService.Abandon();
        Stores.Forget();
    }

    public void Tell()
    {
        if (refusal is not null) Main.ShowAlert("", refusal);
        else if (DataService.NewestCopy is not { } copy) Main.ShowAlert("", Texts.Get("start_failed"));
        else
        {
            var question = Texts.Format("start_failed_copy", Clock.Show(copy.Made));
            Main.ShowPopupConfirm("", question, Texts.Get("retry"), TryAgain, () => GoBackTo(copy.File), Texts.Get("take_copy"));
        }
    }

    public static void TryAgain() => Main.goToScecen(GameDataManager.SplashScene);

    static void GoBackTo(string copy)
    {
        try { DataService.GoBackTo(copy); }
        catch (Exception e) when (SafeFile.IsRefusal(e)) { Log.Warn($"the copy can't take the save's place: {e.Message}"); }
        TryAgain();
    }
}
