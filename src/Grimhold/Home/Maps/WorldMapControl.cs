/*
 * Shows one page of a city's stages and redraws it whenever the player changes the view. Enabling
 * settles the play mode, starts from the city and page of the next stage, and scrolls the map
 * there. After that, the handlers for mode, star filter, page and city each change their bit of
 * state and call ReloadUI, which draws everything from that state.
 */
namespace Grimhold;

/// <summary>The campaign's map: the cities of the world, and the stages of one of them, ten on a page.</summary>
public sealed class WorldMapControl : Component
{
    public enum FilterStar { All, Star_1, Star_2, Star_3 }

    const int Pages = StagePlace.CityZones;

    public List<CityOnMapControl> listCity;
    public ScrollList _mapScroll;
    public Box _contentMap;
    public Label lblCityName, lblPage, lblCurStage;
    public Button btnPrev, btnNext;
    public List<StageCellUI> listStageCell;
    public Toggle _tgNormal, _tgNightmare;
    public Node nmLockObj, imgShadowNightmare;
    public Label lblLevelUnlock;
    public Image imgWorld;
    public ZoneStrip btnZone;
    public Sprite sprNormal, sprNightmare;

    /// <summary>
    /// Read only on enabling. Browsing to other cities or pages leaves it alone, so quick play
    /// opens this stage whatever is shown.
    /// </summary>
    StagePlace next;
    /// <summary>The city that is shown, counted from 0, and its page, counted from 1.</summary>
    int currentMap, curPage;
    FilterStar _filterStar;

    /// <summary>
    /// Zones count from 1 through all cities: page 1 of city 0 is zone 1, and page 1 of city 1 is
    /// zone Pages + 1.
    /// </summary>
    int Zone => currentMap * Pages + curPage;

    protected override void OnEnabled()
    {
        Game.gamePlayType = GamePlayType.Campain;
        var nightmare = FeatureLockData.Of("Nightmare");
        bool isLocked = nightmare.IsLocked;
        // While nightmare is locked the mode is Normal, and the stored choice is not even read.
        Game.campaignPlayMode = isLocked ? CampaignPlayMode.Normal : (CampaignPlayMode)CampaignPlayModeAssetData.GetCampaignPlayMode();
        (nmLockObj.IsOn, _tgNightmare.IsInteractable) = (isLocked, !isLocked);
        lblLevelUnlock.Text = nightmare.ShortCondition;
        bool isNightmare = Game.campaignPlayMode == CampaignPlayMode.Nightmare;
        (isNightmare ? _tgNightmare : _tgNormal).SetSilently(true);
        next = StagePlace.Next;
        currentMap = next.City;
        curPage = next.Page;
        lblCurStage.Text = Texts.Format("stage_number", next.Index);
        // Needs the mode, city and page set above, since it draws from them.
        ReloadUI();
        CenterOn(listCity[currentMap]);
    }

    void ReloadUI()
    {
        bool isNightmare = Game.campaignPlayMode == CampaignPlayMode.Nightmare;
        imgWorld.Sprite = isNightmare ? sprNightmare : sprNormal;
        imgShadowNightmare.IsOn = isNightmare;
        lblCityName.Term = Game.GetCityName(currentMap);
        lblPage.Text = $"{curPage}/{Pages}";
        btnPrev.IsInteractable = curPage > 1;
        btnNext.IsInteractable = curPage < Pages;
        btnZone.Show(Zone);
        foreach (var cell in listStageCell) cell.SetStageData(currentMap, curPage, _filterStar);
    }

    void CenterOn(CityOnMapControl city)
    {
        var view = _mapScroll.Node.Box!.Size;
        var map = _contentMap.Size;
        var at = city.Node.Position;
        // Puts the city in the middle of the view, as a share of the way the map can scroll. With
        // a map 3000 wide, a view of 1000 and a city 1500 from the left edge, this is (1500 - 500)
        // / 2000 = 0.5. The map must be larger than the view, or the divisor is not positive.
        _mapScroll.HorizontalPosition = (at.X - _contentMap.Rect.Left - view.X / 2) / (map.X - view.X);
        _mapScroll.VerticalPosition = (at.Y - _contentMap.Rect.Bottom - view.Y / 2) / (map.Y - view.Y);
    }

    // ---------------------------------------------------------------- what is shown

    public void SelectMode(CampaignPlayMode mode, bool on)
    {
        if (!on) return;
        CampaignPlayModeAssetData.Choose(mode);
        ReloadUI();
    }

    public void ShowNightmareLock() => Main.ShowAlert("", FeatureLockData.Of("Nightmare").Condition);

    public void FilterLevelStar(FilterStar filter, bool on)
    {
        if (!on) return;
        _filterStar = filter;
        ReloadUI();
    }

    public void PrevAction() => ShowPage(curPage - 1);
    public void NextAction() => ShowPage(curPage + 1);

    void ShowPage(int page)
    {
        curPage = Math.Clamp(page, 1, Pages);
        ReloadUI();
    }

    /// <summary>
    /// Keeps the page number, so page 3 of one city leads to page 3 of the other.
    /// </summary>
    public void SelectCity(int city)
    {
        if (city == currentMap) return;
        currentMap = city;
        ReloadUI();
    }

    public void ShowMapsDetail() => GamePopupController.instance?.ShowCity(currentMap);
    public void ShowZoneLevels() => GamePopupController.instance?.ShowPopupZoneLevels(Zone);

    /// <summary>Opens the stage that comes next.</summary>
    public void QuickPlayAction() => next.Open();
}
