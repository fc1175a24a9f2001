namespace Grimhold;

/// <summary>The stages of a zone as a list, one of them unfolded, below the zone's stars and its chests.</summary>
public sealed class LevelController : Component
{
    public Label lblTitle, lblZone;
    public ProgressBar imgProgress;
    public List<ZoneChestUI> treasures;
    public List<LevelCell> listLevelCell;
    public ScrollList scrollRect;
    /// <summary>What stands in place of the list in a zone that the player has not reached.</summary>
    public Node lockObj;
    public Button btnPrev, btnNext;

    Zone zone;

    public void SetZoneID(int zoneID)
    {
        zone = new(Math.Clamp(zoneID, 1, Zone.Count));
        lblTitle.Text = zone.Stage(1).CityName;
        lblZone.Text = zone.Name;
        btnPrev.IsInteractable = zone.Id > 1;
        btnNext.IsInteractable = zone.Id < Zone.Count;
        imgProgress.Count(zone.Stars, Zone.MostStars);
        lockObj.IsOn = !zone.IsReached;
        LoadListLevel();
        CheckTreasureClaim();
    }

    public void PrevAction() => SetZoneID(zone.Id - 1);
    public void NextAction() => SetZoneID(zone.Id + 1);

    void LoadListLevel()
    {
        var next = StagePlace.Next;
        for (int i = 0; i < listLevelCell.Count; i++) listLevelCell[i].SetLevelData(zone.Stage(i + 1), isShow: zone.Stage(i + 1) == next);
        scrollRect.VerticalPosition = 1;
        if (next.zoneID == zone.Id) scrollRect.Show(listLevelCell[next.stageID - 1].Node);
    }

    public void SelectCell(LevelCell selected)
    {
        foreach (var cell in listLevelCell) cell.ShowLevelDetail(cell == selected && !cell.isShow);
    }

    /// <summary>Keeps a cell in view that grows.</summary>
    public void KeepInView(LevelCell cell) => scrollRect.Show(cell.Node);

    void CheckTreasureClaim()
    {
        for (int i = 0; i < treasures.Count; i++) treasures[i].Show(zone, i);
    }

    public void ClaimTreasureBonusStar()
    {
        if (ZoneChests.Take(zone) is { } key) Main.ShowPopupClaimItemNEW([key], CurrencySource.StarReward);
        CheckTreasureClaim();
    }
}
