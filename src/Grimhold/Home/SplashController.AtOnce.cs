namespace Grimhold;

public sealed partial class SplashController
{
    /// <summary>Marks a game that has loaded: it is known from the moment in which loading begins until all stores are forgotten.</summary>
    sealed class Loading : Store<Loading>
    {
        public bool IsDone;
    }

    internal static bool HasLoaded => Loading.Known is { IsDone: true };

    /// <summary>Switches off what holds for one run only.</summary>
    static void BeginRun()
    {
        Loading.GetInstance();
        foreach (var key in new[] { "isX2Speed", "isAutotab", "ShowOfferIAPOpenGame" }) Prefs.SetInt(key, 0);
    }

    /// <summary>Does all that the splash does, without its picture, its waiting and the popups that greet a player.</summary>
    internal static void LoadAtOnce()
    {
        if (Loading.Known is not null)
        {
            // A script goes on while the game is still starting.
            foreach (var splash in Scene.All<SplashController>()) splash.StopRoutines();
            Stores.Forget();
        }
        BeginRun();
        Lang.setLanguage(Lang.Chosen);
        GameDataManager.GetInstance();
        foreach (var work in loads.Concat(steps)) Try(work);
        Loading.GetInstance().IsDone = true;
        if (!IsNew) WelcomeBack();
        Game.trialTestHero = 0;
    }
}
