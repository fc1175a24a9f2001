namespace Grimhold;

/// <summary>
/// The tab of the cases: one is chosen and opened, the others stand in a row above it. Every few openings one comes free.
/// </summary>
public sealed class TabCaseUI : Component
{
    /// <summary>
    /// The ids of the cases full of hero cards, and the zone from which on the great one stands in the small one's place.
    /// </summary>
    const int CardCase = 4, GreatCardCase = 8, GreatCardsFrom = 15;

    /// <summary>The cells of the cases. The row grows by copies of the first.</summary>
    public List<CaseCellUI> listCaseCell;
    public ScrollList list;
    public TreasurePackUI _treasurePackUI;
    public DetailCaseUI detailCaseUI;
    public Label lblNumbOpen;
    public ProgressBar imgProgress;
    public List<FreeCrateUI> listTreasuaFree;

    /// <summary>The case to which the player was led. As long as it is sold it is listed, whatever his zone.</summary>
    int asked;

    static TreasureSaveData Saved => ZombieSaveGameManager.instance._treasureSaveData;
    static bool HasGreatCards => Player.zoneID >= GreatCardsFrom;
    static int HeroCardCase => HasGreatCards ? GreatCardCase : CardCase;

    protected override void OnEnabled()
    {
        asked = Game.showTabCase ? Game.caseToShow : 0;
        ReloadListCase();
        var chosen = Game.showTabCase ? CellOf(asked > 0 ? asked : HeroCardCase) : LastOrWithKey();
        Game.showTabCase = false;
        Game.caseToShow = 0;
        SelectCase(chosen ?? listCaseCell.Find(cell => cell.IsShown)!);
    }

    public void ReloadListCase()
    {
        var boxes = LootBoxManager.GetInstance().GetListLootBoxes().listTreaSureModel;
        while (listCaseCell.Count < boxes.Count) listCaseCell.Add(listCaseCell[0].Copy(listCaseCell[0].Node.Parent));
        for (int i = 0; i < boxes.Count; i++)
        {
            listCaseCell[i].SetCaseData(boxes[i]);
            listCaseCell[i].Node.IsOn = IsListed(boxes[i]);
        }
        UpdateFreeCrate();
    }

    /// <summary>
    /// The case that was chosen last, unless keys wait for others alone: the tab's badge counts them, and theirs may lie far along the row.
    /// </summary>
    CaseCellUI? LastOrWithKey()
    {
        var shown = listCaseCell.FindAll(cell => cell.IsShown);
        var last = shown.Find(cell => cell._treasureModel == _treasurePackUI._treasureModel);
        return last is { HasKey: true } ? last : shown.Find(cell => cell.HasKey) ?? last;
    }

    CaseCellUI? CellOf(int id) => listCaseCell.Find(cell => cell.IsShown && cell._treasureModel?.id == id);

    /// <summary>Tells whether a case is in the list. Whoever holds a key sees the case.</summary>
    bool IsListed(TreaSureModel box) => Saved.GetTreasureKey(box.id) > 0 || box.id == asked && LootBoxes.IsOnSale(box) || box.id switch
    {
        CardCase => !HasGreatCards,
        GreatCardCase => HasGreatCards,
        _ => box.treasurePriceType is TreasurePriceType.Coins or TreasurePriceType.Gem or TreasurePriceType.IAP
            && CaseOpening.LockOf(box) is not { IsLocked: true }
    };

    public void SelectCase(CaseCellUI chosen)
    {
        foreach (var cell in listCaseCell) cell.selectObj.IsOn = cell == chosen;
        CallLater(0, () => list.Show(chosen.Node, chosen.Node.Box!.Size.X)); // once the row has its places
        _treasurePackUI.SetTreasureData(chosen._treasureModel!);
        detailCaseUI.SetCaseData(chosen._treasureModel!);
    }

    /// <summary>Shows everything anew after an opening. A case without a price goes with its last key.</summary>
    public void Reload()
    {
        ReloadListCase();
        _treasurePackUI.ReloadTreasure();
        if (listCaseCell.Find(cell => cell._treasureModel == _treasurePackUI._treasureModel) is { IsShown: true })
            detailCaseUI.ReloadListItem();
        else SelectCase(CellOf(3) ?? listCaseCell.Find(cell => cell.IsShown)!);
    }

    // ---------------------------------------------------------------- free cases

    public void UpdateFreeCrate()
    {
        lblNumbOpen.Text = $"{Saved.progressOpen}/{CaseOpening.Round}";
        imgProgress.Fill = (float)Saved.progressOpen / CaseOpening.Round;
        for (int i = 0; i < listTreasuaFree.Count; i++) listTreasuaFree[i].Show(i + 1);
    }

    public void OpenFreeCrate(int crate)
    {
        if (CaseOpening.OpenFree(crate) is not { } prize) return;
        CaseOpeningUI.Show(CaseOpening.FreeCase(crate), [prize]);
        Reload();
    }
}
