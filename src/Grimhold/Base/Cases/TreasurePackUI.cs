/*
 * Shows the case last given to SetTreasureData and opens it, either by OpenTreasure for coins or
 * gems or by OpenTreasureByKey for keys. Both ways take the payment first and end in
 * ClaimTreasure, which draws and shows the prizes. That then reloads the tab, which calls
 * ReloadTreasure here for the new key count and prices. A case must be set before keys are used.
 */
namespace Grimhold;

/// <summary>The panel of the chosen case: its prices, the player's keys, and the buttons that open it.</summary>
public sealed class TreasurePackUI : Component
{
    /// <summary>
    /// Caps one opening by keys: with 11 keys the popup offers x8 or x1, and x8 leaves 3.
    /// </summary>
    const int MostKeys = 8;

    public Label lblName, lblDescription;
    public Image imgTreasure;
    public PriceUI lblX1Price, lblX5Price;
    public Node btnObj;
    /// <summary>The buttons that open one and five of a case that only money buys.</summary>
    public Node storeObj;
    public PackButton btnX1Store, btnX5Store;
    public Button numbKeyObj;
    public Label lblNumKey;
    public Image imgKey;
    public TabCaseUI tabCaseUI;

    [NotCopied] public TreaSureModel? _treasureModel;

    static TreasureSaveData Saved => ZombieSaveGameManager.instance._treasureSaveData;

    public void SetTreasureData(TreaSureModel box)
    {
        _treasureModel = box;
        lblName.Term = box.name;
        lblDescription.Term = box.description;
        imgTreasure.Sprite = GameAssetDataManager.instance.treasuareSprAssetData.GetSprite($"{box.id}");
        imgKey.Sprite = GamePrefabsManager.instance.listImgKey[(int)box.treasureType];
        btnObj.IsOn = box.treasurePriceType is TreasurePriceType.Coins or TreasurePriceType.Gem;
        storeObj.IsOn = box.treasurePriceType == TreasurePriceType.IAP;
        if (storeObj.IsOn)
        {
            btnX1Store.Pack = box.id + Tariff.OneCase;
            btnX5Store.Pack = box.id + Tariff.FiveCases;
        }
        ReloadTreasure();
    }

    /// <summary>Shows the keys and prices anew.</summary>
    public void ReloadTreasure()
    {
        if (_treasureModel is not { } box) return;
        int keys = Saved.GetTreasureKey(box.id);
        numbKeyObj.Node.IsOn = keys > 0;
        lblNumKey.Text = $"{keys}/1";
        lblX1Price.Show(LootBoxes.PriceOf(box, 1));
        lblX5Price.Show(LootBoxes.PriceOf(box, LootBoxes.Bundle));
    }

    public void OpenTreasure(int numbOpen)
    {
        // A case not priced in coins or gems has btnObj off, so it can't be bought here.
        if (_treasureModel is not { } box || !btnObj.IsOn) return;
        LootBoxes.Ask(box, numbOpen, () =>
        {
            // Runs only once Ask lets the purchase go on; without payment nothing is drawn.
            if (Wallet.TryPay(LootBoxes.PriceOf(box, numbOpen), CurrencySpendSource.BuyTreasuare)) ClaimTreasure(numbOpen, byKey: false);
        });
    }

    public void OpenTreasureByKey()
    {
        // With no key or one there is nothing to choose, so no popup; UseKeys then stops at zero
        // keys.
        int most = Math.Min(Saved.GetTreasureKey(_treasureModel!.id), MostKeys);
        if (most < 2) UseKeys(1);
        else Main.ShowPopupConfirm("", $"{Texts.Get("open_case")}\n{Texts.Get(_treasureModel.name)}", $"x{most}", () => UseKeys(most),
            () => UseKeys(1), "x1");
    }

    void UseKeys(int count)
    {
        // Keys are counted anew, as the popup's answer comes later, and are saved as spent before
        // the draw.
        int left = Saved.GetTreasureKey(_treasureModel!.id) - count;
        if (left < 0) return;
        Saved.SetTreasureKey(_treasureModel.id, left);
        ClaimTreasure(count, byKey: true);
    }

    void ClaimTreasure(int numbClaim, bool byKey)
    {
        CaseOpeningUI.Show(_treasureModel!, CaseOpening.Open(_treasureModel!, numbClaim, byKey));
        // Comes last, since it may choose another case once the last key is gone.
        tabCaseUI.Reload();
    }
}
