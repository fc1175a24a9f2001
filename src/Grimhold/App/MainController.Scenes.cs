namespace Grimhold;

public sealed partial class MainController
{
    const float CoverCloses = 0.2f, SceneSettles = 1, HomeSettles = 0.5f;

    Routine? _LoadSceneCover;

    public bool IsChangingScene => _LoadSceneCover is { IsRunning: true };

    /// <summary>
    /// Closes the popup in front and goes to another scene behind a cover. False if there is no such scene, or another change
    /// is under way; a scene that can't be loaded leaves the old one in place and tells the player.
    /// </summary>
    public bool goToScecen(string scene)
    {
        CloseCurrentPopup();
        if (IsChangingScene) return false;
        if (!Templates.Exists(scene))
        {
            ShowLoadingFailed(scene);
            return false;
        }
        _LoadSceneCover = Run(LoadSceneCover(scene));
        return true;
    }

    /// <summary>
    /// Goes to the boot scene, which reads everything anew, as soon as no other change is under way. Until then no press counts.
    /// </summary>
    public void BeginAnew()
    {
        ShowPopupLoading(true);
        Run(Begin());

        IEnumerator<Wait> Begin()
        {
            yield return Wait.Until(() => !IsChangingScene);
            ShowPopupLoading(false);
            goToScecen(GameDataManager.SplashScene);
        }
    }

    IEnumerator<Wait> LoadSceneCover(string scene)
    {
        var cover = Persistent.Make<CoverSceneController>();
        cover.ShowCoverScene(true);
        yield return Wait.RealSeconds(CoverCloses);
        var load = Scenes.Switch(scene);
        if (load is not null) yield return Wait.Until(() => load.IsDone);
        bool hasFailed = load is null or { HasFailed: true };
        if (!hasFailed) yield return Wait.RealSeconds(scene.Contains("HomeScene") ? SceneSettles + HomeSettles : SceneSettles);
        cover.ShowCoverScene(false);
        if (hasFailed) ShowLoadingFailed(scene);
    }

    void ShowLoadingFailed(string scene)
    {
        Log.Warn($"the scene \"{scene}\" can't be loaded");
        ShowAlert("", Texts.Get("loading_failed"));
    }
}
