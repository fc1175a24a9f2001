namespace Grimhold;

/// <summary>The home screen: one of six tabs at a time, between the currencies and the tab bar.</summary>
public sealed class HomeController : BaseGameController
{
    const float Fade = 0.2f, Settles = 1;

    /// <summary>
    /// How much of a page must be seen at least while it loads: what can't be seen at all isn't drawn, and so would not load its pictures.
    /// </summary>
    const float NearlyNone = 0.004f;

    /// <summary>The tabs, in the order of the tab bar.</summary>
    static readonly HomeTab[] tabs = [HomeTab.Shop, HomeTab.Craft, HomeTab.Fight, HomeTab.Heroes, HomeTab.Upgrade, HomeTab.Endless];

    /// <summary>
    /// The large pictures of the pages: the hall's, the heroes', the castle's, the forge's and the road's. They are read beside the game,
    /// for a picture of this size holds up the first look at its page.
    /// </summary>
    static Sprite[] LargePictures =>
        [Sprites.Get("ui/backgrounds/hall"), Sprites.Get("ui/backgrounds/window"), Sprites.Get("ui/backgrounds/sky"),
            Sprites.Get("ui/backgrounds/forge"), Sprites.Get("backgrounds/endless_1")];

    /// <summary>The home screen; none outside of it.</summary>
    public static HomeController? instance => SingletonClass<HomeController>.Announced;

    public Node heroesTab, craftTab, fightTab, shopTab, upgradeTab, endLessTab;
    public GameTabbar _tabbar;
    public PlayerController topBar;

    /// <summary>Which tab is open, and which was before it: the back key returns there, once.</summary>
    public HomeTab curHomeTab = HomeTab.Nothing, previewTab = HomeTab.Nothing;

    [NotCopied] public Node? curTab;

    /// <summary>The tab before, while the new one fades in over it.</summary>
    Node? leaving;
    Tween fade;
    Routine? change;

    protected override void OnCreated()
    {
        SingletonClass<HomeController>.Announced = this;
        _tabbar.Asked += tab => ShowTab(tab);
        Game.campaignPlayMode = (CampaignPlayMode)CampaignPlayModeAssetData.GetCampaignPlayMode();
        Save.SaveGameStats(); // a last shot may have counted after its fight was saved
    }

    protected override void OnStarted()
    {
        SoundManager.GetInstance().PlayBackgroundMusicOutGame();
        Texts.Changed += ReloadLanguage;
        if (Prefs.GetInt("FirstPlay") == 0) GameStageManager.GetInstance().curZonePlay = Player.zoneID;
        CallLater(Settles, Welcome);
        Sprites.Preload(LargePictures);
    }

    static void Welcome()
    {
        Hook.ForEach<HomeStep>(step => step.Run());
        TutorialManagerControl.instance?.CheckTutorial();
    }

    protected override void OnDestroyed() => Texts.Changed -= ReloadLanguage;

    /// <summary>Forgets what was marked as new: it was seen.</summary>
    protected override void OnDisabled()
    {
        if (GameDataManager.Known is not { } game) return;
        game.listNewItemID.Clear();
        game.listNewAlliesID.Clear();
        game.listNewRecipeID.Clear();
    }

    /// <summary>Erases all progress, without a question.</summary>
    public void ResetData() => FullReset.GetInstance().Request();

    // ---------------------------------------------------------------- tabs

    Node RootOf(HomeTab tab) => tab switch
    {
        HomeTab.Heroes => heroesTab,
        HomeTab.Craft => craftTab,
        HomeTab.Shop => shopTab,
        HomeTab.Upgrade => upgradeTab,
        HomeTab.Endless => endLessTab,
        _ => fightTab
    };

    /// <summary>Leads the player to a tab. Without the tab bar the next visit of the home screen doesn't open there.</summary>
    public void ShowTab(GameTabbar.Tabbar tab, bool updateTabbar = true)
    {
        if (!GameTabbar.Has(tab)) return;
        SelectTab(tabs[(int)tab]);
        if (updateTabbar) _tabbar.ChangeTab(tab);
    }

    /// <summary>Leads to the gems: those of the shop's tab once that is open, of a popup before.</summary>
    public void ShowShopGemAction()
    {
        if (FeatureLockData.Of("TabShop").IsLocked) ShowPopupMoney();
        else
        {
            ShowTab(GameTabbar.Tabbar.Shop);
            shopTab.Get<HomeTabUI>()!.Content.Get<TabShopController>()!.ScrollToGem();
        }
    }

    void SelectTab(HomeTab tab)
    {
        if (tab == curHomeTab) return;
        previewTab = curHomeTab;
        curHomeTab = tab;
        topBar.ShowTab(tab);
        EndChange();
        leaving = curTab;
        curTab = RootOf(tab);
        curTab.MoveToLast();
        curTab.IsOn = true;
        if (leaving == null) return;
        SoundManager.GetInstance().PlayButtonClick();
        leaving.Get<CanvasGroup>()!.TakesPointer = false;
        curTab.Get<CanvasGroup>()!.Alpha = NearlyNone;
        change = Run(FadeIn(curTab));
    }

    IEnumerator<Wait> FadeIn(Node tab)
    {
        yield return Wait.FrameEnd;
        while (tab.Get<AppearsWhole>()!.IsWaiting) yield return Wait.Frame;
        fade = tab.Get<CanvasGroup>()!.FadeTo(1, Fade).Then(EndChange);
    }

    void EndChange()
    {
        fade.Stop();
        Stop(change);
        if (curTab != null) curTab.Get<CanvasGroup>()!.Alpha = 1;
        if (leaving == null) return;
        leaving.Get<CanvasGroup>()!.TakesPointer = true;
        leaving.IsOn = false;
        leaving = null;
    }

    /// <summary>Shows the open tab anew, in another language.</summary>
    public void ReloadLanguage()
    {
        if (curTab.OrNull() is not { IsOn: true } tab) return;
        tab.IsOn = false;
        tab.IsOn = true;
    }

    // ---------------------------------------------------------------- back key

    public override bool OnBackKey()
    {
        if (GamePopupController.instance?.CloseCurrentPopup() != true) OnBackPrevTab();
        return true;
    }

    /// <summary>Goes back to the tab before, then out of the game.</summary>
    void OnBackPrevTab()
    {
        if (previewTab == HomeTab.Nothing) Main.ShowPopupQuitGame();
        else ShowTab((GameTabbar.Tabbar)Array.IndexOf(tabs, previewTab));
        previewTab = HomeTab.Nothing;
    }
}
