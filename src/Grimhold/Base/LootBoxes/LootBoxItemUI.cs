namespace Grimhold;

/// <summary>The cell of a chest in the shop: its prices and, for two of them, the free ones of the day.</summary>
public sealed class LootBoxItemUI : Component
{
    /// <summary>The free chest that a cell carries, if any.</summary>
    public enum LootBoxType { Coins, Gem, Allies, Other }

    public LootBoxType curLootboxType = LootBoxType.Other;
    public Label lblName, lblDescription;
    public Image imgLootBox;
    public PriceUI btnX1, btnX5;
    public Node btnFree, lblNoMore, glow;
    public Countdown lblTime;

    [NotCopied] public TreaSureModel? treasureModel;
    /// <summary>Tells whether the next free chest is the lesson's, which costs none of the day's.</summary>
    [NotCopied] public bool lootBoxTutorial;

    FreeBox? Free => curLootboxType switch { LootBoxType.Coins => FreeBox.Coins, LootBoxType.Gem => FreeBox.Gems, _ => null };

    protected override void OnCreated() => Watch(Days.GetInstance().Begun, ReloadData);

    /// <summary>Shows the prices anew: what a battle pays may have changed meanwhile.</summary>
    protected override void OnEnabled()
    {
        if (treasureModel is not null) ShowPrices();
    }

    void ShowPrices()
    {
        btnX1.Show(LootBoxes.PriceOf(treasureModel!, 1));
        btnX5.Show(LootBoxes.PriceOf(treasureModel!, LootBoxes.Bundle));
    }

    public void SetLootBoxData(TreaSureModel box)
    {
        treasureModel = box;
        lblName.Term = box.name;
        lblDescription.Term = curLootboxType switch
        {
            LootBoxType.Coins => "free_coin_boxes",
            LootBoxType.Gem => "free_gem_box",
            _ => box.description
        };
        imgLootBox.Sprite = GamePrefabsManager.instance.listImgLootBox[(int)box.treasureType];
        ShowPrices();
        ReloadData();
    }

    public void ReloadData()
    {
        glow.IsOn = btnFree.IsOn = Free is { IsReady: true };
        lblNoMore.IsOn = Free is { Left: < 1 };
        lblTime.Node.IsOn = Free is { Left: > 0, PausesUntil: not null };
        if (Free?.PausesUntil is { } end)
            lblTime.To(end, seconds => Texts.Format("free_in", OstrelHelper.ForMatTimeCounterPVPSeason(seconds)));
    }

    public void LootBoxInfo() => Main.ShowPopupLootBoxInfo(treasureModel!);

    public void OpenFreeLootBox()
    {
        CaseOpeningUI.Show(treasureModel!, lootBoxTutorial ? LootBoxes.OpenFirst() : Free!.Value.Open(treasureModel!));
        lootBoxTutorial = false;
        ReloadData();
    }

    /// <summary>Buys one chest or the bundle.</summary>
    public void OpenLootBox(int numb)
    {
        var box = treasureModel!;
        LootBoxes.Ask(box, numb, () => CaseOpeningUI.Show(box, LootBoxes.Buy(box, numb)));
    }
}
