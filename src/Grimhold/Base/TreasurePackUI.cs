/*
 * Draws the case handed to SetTreasureData and opens it for coins, gems or keys. The chosen model
 * is shared by all of its methods, so it has to be set before a price is asked or a case opened.
 * OpenTreasure and UseKeys each take their payment first and then meet in ClaimTreasure, which
 * opens the case and refreshes the tab.
 */
namespace Grimhold;

/// <summary>The chosen case: its prices, the player's keys, and the buttons that open it.</summary>
public sealed class TreasurePackUI : Component
{
    const int MostKeys = 8;

    public Label lblName, lblDescription;
    public Image imgTreasure;
    /// <summary>Opens one, opens five.</summary>
    public Button btnX1, btnX5;
    public Label lblX1Price, lblX5Price;
    public Image imgX1Currency, imgX5Currency;
    public Node btnObj;
    public Button numbKeyObj;
    public Label lblNumKey;
    public Image imgKey;
    /// <summary>Of prices that the player can't pay.</summary>
    public Color tooDear = Color.White;
    public TabCaseUI tabCaseUI;

    [NotCopied] public TreaSureModel? _treasureModel;

    static MainController Main => MainController.GetInstance();
    static TreasureSaveData Saved => ZombieSaveGameManager.instance._treasureSaveData;

    /// <summary>
    /// The balances at the last redraw, which OnFrame compares with the player's. Keys are not
    /// among them, so a change of keys alone triggers no redraw there.
    /// </summary>
    double moneyShown, gemsShown;

    public void SetTreasureData(TreaSureModel box)
    {
        _treasureModel = box;
        (lblName.Term, lblDescription.Term) = (box.name, box.description);
        imgTreasure.Sprite = GameAssetDataManager.instance.treasuareSprAssetData.GetSprite($"{box.id}");
        imgKey.Sprite = GamePrefabsManager.instance.listImgKey[(int)box.treasureType];
        // Cases priced in anything else hide the buy buttons, and OpenTreasure reads this same
        // switch to refuse them.
        btnObj.IsOn = box.treasurePriceType is TreasurePriceType.Coins or TreasurePriceType.Gem;
        ReloadTreasure();
    }

    /// <summary>Keys and prices.</summary>
    public void ReloadTreasure()
    {
        // Nothing is drawn until a case is chosen, so OnFrame may call this early.
        if (_treasureModel is not { } box) return;
        int keys = Saved.GetTreasureKey(box.id);
        numbKeyObj.Node.IsOn = keys > 0;
        lblNumKey.Text = $"{keys}/1";
        (moneyShown, gemsShown) = (Player.money, Player.diamond);
        ShowPrice(1, lblX1Price, imgX1Currency);
        ShowPrice(5, lblX5Price, imgX5Currency);
    }

    protected override void OnFrame()
    {
        if (moneyShown != Player.money || gemsShown != Player.diamond) ReloadTreasure();
    }

    bool IsForGems => _treasureModel!.treasurePriceType == TreasurePriceType.Gem;

    /// <summary>
    /// Only a count of exactly 5 gets the bundle price; any other count pays the price of one.
    /// </summary>
    long PriceOf(int numbOpen) => (IsForGems, numbOpen) switch
    {
        (true, 5) => _treasureModel!.x5Gem,
        (true, _) => _treasureModel!.x1Gem,
        (false, 5) => _treasureModel!.x5Coin,
        _ => _treasureModel!.x1Coin
    };

    /// <summary>
    /// A balance equal to the price is enough.
    /// </summary>
    bool CanPay(int numbOpen) => (IsForGems ? Player.diamond : Player.money) >= PriceOf(numbOpen);

    void ShowPrice(int numbOpen, Label label, Image currency)
    {
        label.Text = OstrelHelper.FormatGameMoney(PriceOf(numbOpen));
        label.Tint = CanPay(numbOpen) ? Color.White : tooDear;
        currency.Sprite = GamePrefabsManager.instance.GetMoneySprite(IsForGems ? MoneyType.Gem : MoneyType.Coin);
    }

    public void OpenTreasure(int numbOpen)
    {
        if (_treasureModel is null || !btnObj.IsOn) return;
        if (!CanPay(numbOpen))
        {
            if (IsForGems) Main.ShowAlertNoGem();
            else Main.ShowAlertNoCoins();
            return;
        }
        if (IsForGems) Player.DecreaseDiamond((int)PriceOf(numbOpen), CurrencySpendSource.BuyTreasuare);
        else Player.DecreaseMoney(PriceOf(numbOpen), CurrencySpendSource.BuyTreasuare);
        // The payment is saved before the case is opened.
        Save.SavePlayerData();
        ClaimTreasure(numbOpen, byKey: false);
    }

    public void OpenTreasureByKey()
    {
        // Offers at most 8 keys at once: with 12 keys the choice is x8 or x1. With one key or none
        // it skips the question, and UseKeys turns away a count of none.
        int most = Math.Min(Saved.GetTreasureKey(_treasureModel!.id), MostKeys);
        if (most < 2) UseKeys(1);
        else Main.ShowPopupConfirm("", $"{Texts.Get("open_case")}\n{Texts.Get(_treasureModel.name)}", $"x{most}", () => UseKeys(most), () => UseKeys(1), "x1");
    }

    void UseKeys(int count)
    {
        // The keys are counted again here, because the popup's answer comes later than the count
        // it was built from.
        int left = Saved.GetTreasureKey(_treasureModel!.id) - count;
        if (left < 0) return;
        Saved.SetTreasureKey(_treasureModel.id, left);
        ClaimTreasure(count, byKey: true);
    }

    /// <summary>
    /// Checks no payment itself, so callers must have taken the price or the keys before.
    /// </summary>
    void ClaimTreasure(int numbClaim, bool byKey)
    {
        CaseOpeningUI.Show(_treasureModel!, CaseOpening.Open(_treasureModel!, numbClaim, byKey));
        SingletonClass<PlayerController>.Instance?.UpdatePlayerData();
        tabCaseUI.Reload();
    }
}
