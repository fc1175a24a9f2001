/*
 * Shows the board that SecretEventManager keeps, and passes taps on to it. On start it either lays
 * out the saved board or runs the deal, which a paid refresh runs as well. Prices, open cards and
 * prizes are read from the manager after each change, so the cells only mirror its state.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The popup with the card table. A new board lies in the save before its cards are shown, gathered and laid out.</summary>
public sealed class PopupSecretEventUI : Component
{
    public Label lblEventDes;
    public List<SecretItemCell> listEventCell;
    /// <summary>The cards and the button for new ones, which rest during a deal.</summary>
    public CanvasGroup table;
    public PriceUI btnRefresh;
    public Node btnClose;

    public Node grandPrizeObj, grandPrizeFX;
    /// <summary>The cells of the grand prize's parts. The row grows by copies of the first.</summary>
    public List<SecretPrizeCell> listGrandPrizeCell;
    public CanvasGroup popupItemGrandDetail;
    public Label lblGrandDetailName, lblGrandDetailDes;
    public Node imgArrow;

    protected override void OnStarted()
    {
        lblEventDes.Text = Texts.Format("pvp_event_mystery_des", SecretEventManager.CardPrice.ToString());
        // Deal has already stored the new board when the animation starts, so a popup that goes
        // away midway finds it again through LoadData.
        if (SecretEventManager.instance.NeedsDeal) Run(LoadDataStart(SecretEventManager.instance.Deal()));
        else LoadData();
    }

    public void ResetEvent()
    {
        // Refresh gives null when the price can't be paid, and the old board stays.
        if (SecretEventManager.instance.Refresh() is { } drawn) Run(LoadDataStart(drawn));
    }

    public void BuyPunchAction() => Main.ShowPopupBuyPunch();

    public void ClaimGift(SecretItemCell cell)
    {
        var board = SecretEventManager.instance;
        if (!board.OpenGift(cell.cellID)) return;
        // Read only after OpenGift, which may have swapped the grand prize with another closed
        // card; the cell's earlier card could be out of date.
        var card = board.Cards[cell.cellID];
        cell.SetData(card, isClaim: false);
        cell.Reveal();
        SoundManager.GetInstance().PlaySound(SoundManager.OpenBox, 1);
        if (card.bonusItemTypes == GrandPrize) SoundManager.GetInstance().PlaySound(SoundManager.YouWin, 1);
        // Finding the grand prize turns the price of a new board from 40 to 0.
        ShowRefreshPrice();
    }

    /// <summary>Names a part of the grand prize for a few seconds.</summary>
    public void SelectGrandPrize(SecretPrizeCell cell)
    {
        var reward = cell.prize.Shown;
        lblGrandDetailName.Term = reward.Term;
        lblGrandDetailDes.Text = reward.Kind switch
        {
            PVPBot => PvpPetText.Effect(reward.Id, 0),
            ItemWeapon or ItemArmor or ItemArtifact or MainHero => Texts.Format("grand_prize_rank", (ItemRank)(reward.Rank - 1)),
            _ => reward.AmountText
        };
        var bubble = popupItemGrandDetail.Node;
        bubble.IsOn = true;
        popupItemGrandDetail.Alpha = 1;
        imgArrow.WorldPosition = imgArrow.WorldPosition with { X = cell.Node.WorldPosition.X };
        // Stops the fade of an earlier tap, which would otherwise hide the bubble too soon.
        bubble.StopTweens();
        bubble.Count(1, 0, 0.4f, alpha => popupItemGrandDetail.Alpha = alpha).Delay(4).Real().Then(() => bubble.IsOn = false);
    }

    void LoadData()
    {
        var board = SecretEventManager.instance;
        foreach (var cell in listEventCell) cell.SetData(board.Cards[cell.cellID], board.IsOpen(cell.cellID));
        LoadGrandPrize(board.GrandPrizes);
        ShowRefreshPrice();
    }

    void LoadGrandPrize(List<LevelBonusItemModel> prizes)
    {
        // Cells are added but never removed: with three cells, five prizes add two copies, and a
        // later board of two hides the last three. The list needs at least one cell to copy.
        while (listGrandPrizeCell.Count < prizes.Count)
            listGrandPrizeCell.Add(listGrandPrizeCell[0].Copy(listGrandPrizeCell[0].Node.Parent));
        foreach (var (i, cell) in listGrandPrizeCell.Index())
        {
            cell.Node.IsOn = i < prizes.Count;
            if (cell.Node.IsOn) cell.prize.Show(Reward.Of(prizes[i]));
        }
    }

    void ShowRefreshPrice() => btnRefresh.Show(SecretEventManager.instance.RefreshPrice);

    IEnumerator<Wait> LoadDataStart(List<LevelBonusItemModel> drawn)
    {
        table.IsInteractable = btnClose.IsOn = grandPrizeObj.IsOn = grandPrizeFX.IsOn = popupItemGrandDetail.Node.IsOn = false;
        ShowRefreshPrice();
        foreach (var cell in listEventCell)
        {
            // These are the cards in the order drawn, grand prize last, not the shuffled board, so
            // the preview doesn't betray any places.
            cell.SetData(drawn[cell.cellID], isClaim: false);
            cell.Preview();
        }
        yield return Wait.RealSeconds(4);
        // The cards gather at the middle cell, index 12 of 25.
        foreach (var cell in listEventCell) cell.ShowAnimStart(listEventCell[listEventCell.Count / 2].Node);
        yield return Wait.RealSeconds(1.75f);
        // Only now do the cells get the shuffled board, face down.
        LoadData();
        yield return Wait.RealSeconds(3);
        grandPrizeObj.IsOn = grandPrizeFX.IsOn = true;
        grandPrizeObj.PunchScale(0.2f, 0.5f).Real();
        SoundManager.GetInstance().PlaySound(SoundManager.Cannon_1, 1);
        yield return Wait.RealSeconds(1);
        // Input returns after 4 + 1.75 + 3 + 1 = 9.75 seconds.
        table.IsInteractable = btnClose.IsOn = true;
    }
}
