namespace Grimhold;

/// <summary>The cell of a case among the others, with the keys that the player has for it.</summary>
public sealed class CaseCellUI : Component
{
    public Image imgCase;
    public Label lblNumbKey;
    public Node keys, selectObj;
    public Signal<CaseCellUI> selected { get; set; } = new();

    [NotCopied] public TreaSureModel? _treasureModel;

    public bool IsShown => Node.IsOn;
    public bool HasKey => keys.IsOn;

    public void SetCaseData(TreaSureModel box)
    {
        _treasureModel = box;
        imgCase.Sprite = GameAssetDataManager.instance.treasuareSprAssetData.GetSprite($"{box.id}");
        int count = ZombieSaveGameManager.instance._treasureSaveData.GetTreasureKey(box.id);
        keys.IsOn = count > 0;
        lblNumbKey.Text = $"{count}";
    }

    public void OnSelectCase() => selected.Raise(this);
}
