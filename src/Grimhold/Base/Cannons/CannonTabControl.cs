/*
 * Draws the whole page from CannonManager and Cannons in ReloadListCannon, when the page is
 * enabled and again whenever Changed is raised. The unlock buttons go through Unlock, which lets
 * Cannons check the stage, take the price and save, and then plays the arrival on the row and on
 * the wall. Rows, wall places and cannons are matched by position, so their order has to agree.
 */
namespace Grimhold;

/// <summary>The page of cannons at home: those on the wall, a row for each, and the buttons that bring the next.</summary>
public sealed class CannonTabControl : Component
{
    public List<CannonCellUI> listCannonCellUI;
    /// <summary>
    /// Runs parallel to listCannonCellUI and needs a place for each of its rows, as both are read
    /// with the same index.
    /// </summary>
    public List<CannonOnWall> listCannonIngame;
    /// <summary>The box of the list, which grows when there is nothing left to unlock.</summary>
    public Box rows;
    public Node unlockObj;
    public Button btnUnlock, btnUnlockVipToken;
    public PriceUI lblPriceUnlockVipToken;
    public CannonPrices lblPriceUnlock;
    public Label lblNext, lblNews;

    static List<CannonModel> All => CannonManager.GetInstance().listCannonModel;

    protected override void OnCreated() => Listen(Cannons.GetInstance().Changed, Follow);

    protected override void OnEnabled() => ReloadListCannon();

    public void ReloadListCannon()
    {
        lblNews.Text = "";
        for (int i = 0; i < listCannonCellUI.Count; i++)
        {
            listCannonCellUI[i].Node.IsOn = listCannonIngame[i].Node.IsOn = i < All.Count;
            if (i >= All.Count) continue;
            listCannonCellUI[i].SetCannonData(All[i]);
            listCannonIngame[i].Show(All[i]);
        }
        if (Cannons.Next is not { } next)
        {
            // The height is added only while unlockObj is still on; otherwise each later reload
            // would make the list grow again.
            if (unlockObj.IsOn) rows.Size += new Vector2(0, unlockObj.Box!.Size.Y);
            unlockObj.IsOn = false;
            return;
        }
        bool isReached = Cannons.IsReached(next);
        lblNext.Text = Texts.Format("cannon_next", Texts.Get(next.name));
        if (!isReached) lblNext.Text += $" ({Texts.Format("stage_number", next.levelUnLock)})";
        // Still alive: a tap says what is missing.
        btnUnlock.Node.Get<Image>()!.IsGrey = btnUnlockVipToken.Node.Get<Image>()!.IsGrey = !isReached;
        lblPriceUnlock.Show(Cannons.PricesOf(next));
        btnUnlockVipToken.Node.IsOn = !Cannons.IsFree(next);
        lblPriceUnlockVipToken.Show(Cannons.TokenPrice);
    }

    void Follow(CannonModel cannon)
    {
        ReloadListCannon();
        // Ids have to run from 1 in the order of the definitions: id 3 is place 2.
        listCannonIngame[cannon.id - 1].Fire();
    }

    public void UnlockCannon() => Unlock(Cannons.PricesOf(Cannons.Next!));

    public void UnlockCannonByVipToken() => Unlock([Cannons.TokenPrice]);

    void Unlock(Price[] prices)
    {
        // Taken before the purchase, because afterwards Next is already the following cannon.
        var cannon = Cannons.Next!;
        if (!Cannons.GetInstance().Unlock(cannon, prices)) return;
        var cell = listCannonCellUI[cannon.id - 1];
        cell.Node.GetAbove<ScrollList>()!.Show(cell.Node);
        LevelUpShow.Play(cell.imgItems.Node);
        listCannonIngame[cannon.id - 1].Arrive();
        // Written last, since a reload empties the news.
        lblNews.Text = Texts.Format("cannon_unlocked", Texts.Get(cannon.name));
    }
}
