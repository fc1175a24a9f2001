namespace Grimhold;

/// <summary>The star bonus: coins and gems for each further step, beside the other rewards for stars.</summary>
public sealed class BonusStarUI : Component
{
    const int AfterLessons = 9;

    public Label lblNumbStar;
    public Image imgLooBox;
    public AirdopItemUI itemBonusCoins, itemBonusGem;
    public Button btnClaim;

    static List<StarRewardModel> Steps => Definitions.Get<StarRewardAssetData>("BonusStarUI").listStarRewardModel;

    /// <summary>None before the lessons are over, and when all steps are done.</summary>
    static StarRewardModel? Next => Player.Tutorial >= AfterLessons ? Steps.ElementAtOrDefault(Player.starBonus) : null;

    public static bool CanClaim(int stars) => Next is { } next && stars >= next.star;

    protected override void OnEnabled() => Refresh();

    void Refresh()
    {
        Node.IsOn = Next is not null;
        if (Next is not { } next) return;
        int stars = GameStageManager.GetInstance().GetTotalStar();
        lblNumbStar.Text = $"{stars}/{next.star}";
        imgLooBox.IsGrey = !CanClaim(stars);
        btnClaim.IsInteractable = CanClaim(stars);
        itemBonusCoins.SetBonusLevelData(Part(next, BonusItems.BonusItemType.Coins));
        itemBonusGem.SetBonusLevelData(Part(next, BonusItems.BonusItemType.Gem));
    }

    static LevelBonusItemModel Part(StarRewardModel step, BonusItems.BonusItemType kind) => step.listbonusItem.Find(entry => entry.bonusItemTypes == kind)!;

    public void ClaimBonus()
    {
        if (!CanClaim(GameStageManager.GetInstance().GetTotalStar())) return;
        var step = Next!;
        Player.starBonus++;
        foreach (var entry in step.listbonusItem) GameItemManager.GetInstance().ClaimBonusItemModel(entry, CurrencySource.StarReward);
        Save.SavePlayerData();
        SingletonClass<StarRewardUI>.Instance?.ReloadData();
        SoundManager.GetInstance().PlaySound(SoundManager.OpenBox, 1);
        MainController.GetInstance().ShowPopupAddMoney(Part(step, BonusItems.BonusItemType.Coins).bonusValue, Part(step, BonusItems.BonusItemType.Gem).bonusValue, 0, 0, 0, "");
        Refresh();
    }
}
