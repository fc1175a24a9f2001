using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>A stage in the list of its zone. Unfolded, it shows the most that a win can bring, and the way into it.</summary>
public sealed class LevelCell : Component
{
    const float Folded = 120, Unfolded = 400, Folds = 0.3f;

    public Image imgRow;
    public Sprite sprWon, sprNext;
    public Label lblLevel;
    public List<Node> listStar;
    public Node infoPlayObj;
    public List<ItemEndGameRewardUI> rewards;
    public PriceUI lblStamina;

    public Signal<LevelCell> Selected { get; set; } = new();
    public Signal<LevelCell> Grown { get; set; } = new();

    [NotCopied] public bool isShow;

    StagePlace place;
    Tween folding;

    /// <summary>Fills the cell. A stage that is locked has none.</summary>
    public void SetLevelData(StagePlace stage, bool isShow)
    {
        place = stage;
        var row = stage.PlayableRow();
        Node.IsOn = row is not null;
        if (row is null) return;
        lblLevel.Text = Texts.Format("stage_number", stage.Index);
        imgRow.Sprite = row.numbStar > 0 ? sprWon : sprNext;
        for (int i = 0; i < listStar.Count; i++) listStar[i].IsOn = i < row.numbStar;
        lblStamina.Node.IsOn = Remote.staminaEnable;
        lblStamina.Show(StageResult.Stamina);
        if (isShow) ShowRewards();
        folding.Stop();
        this.isShow = infoPlayObj.IsOn = isShow;
        SetHeight(isShow ? Unfolded : Folded);
    }

    /// <summary>Shows what a win can bring. It reads the stage's layout, so only a cell that unfolds does it.</summary>
    void ShowRewards()
    {
        var level = MapManager.GetInstance().GetLevel(place.Entry)!;
        List<Reward> most =
        [
            new(Coins, 0, (long)place.Coins), new(Gem, 0, level.GetBonusGem(3)),
            .. level.listBonusRecipe.Select(drop => new Reward(Recipe, drop.recipeID, drop.maxNumbRecipe)),
            .. level.listBonusMaterial.Select(drop => new Reward(Material, drop.materialId, drop.maxNumbMaterial)),
        ];
        for (int i = 0; i < rewards.Count; i++)
        {
            rewards[i].Node.IsOn = i < most.Count;
            if (i < most.Count) rewards[i].Show(most[i]);
        }
    }

    public void ShowLevelDetail(bool show)
    {
        if (show == isShow || !Node.IsOn) return;
        if (show) ShowRewards();
        isShow = show;
        infoPlayObj.IsOn = true;
        folding.Stop();
        folding = Node.Count(Node.Box!.Size.Y, show ? Unfolded : Folded, Folds, height =>
        {
            SetHeight(height);
            if (show) Grown.Raise(this);
        }).Then(() => infoPlayObj.IsOn = show);
    }

    void SetHeight(float height) => Node.Box!.Size = new(Node.Box.Size.X, height);

    public void ShowHideLevel() => Selected.Raise(this);
    public void SelectLevel() => place.Open();
}
