namespace Grimhold;

public sealed partial class SplashController
{
    /// <summary>Known from the moment in which loading begins until all stores are forgotten.</summary>
    sealed class Loading : Store<Loading>;

    internal static bool HasLoaded => Loading.Known is not null;

    /// <summary>All that the splash loads, without its picture, its waiting and its greetings.</summary>
    internal static void LoadAtOnce()
    {
        Loading.GetInstance();
        Lang.setLanguage(Prefs.GetText("save_language", "English"));
        GameDataManager.GetInstance();
        foreach (var (_, work) in steps) Try(work);
        Game.trialTestHero = 0;
    }
}
