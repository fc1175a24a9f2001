/*
 * Pages through the ladder of star rewards with ten cells that are filled anew for each page.
 * Every turn of the page goes through ShowPage, which keeps the page in range and calls
 * LoadListReward; a change in the claims calls that as well. ReloadData comes last, because the
 * button for claiming all depends on the cells just filled.
 */
namespace Grimhold;

/// <summary>The popup of the rewards for stars, ten on a page, the highest on top.</summary>
public sealed class PopupStarRewardNew : Component
{
    const int Page = 10;

    public List<StarRewadCellUI> listRewardCell;
    public ScrollList view;
    public ProgressBar imgProgress;
    public Button btnNext, btnPrev, claimAll;
    public Label lblPage;

    int curPage;

    /// <summary>
    /// Counted from 0, like curPage. 30 rewards give 29 / 10 = 2, so three pages; without the
    /// subtraction a full last page would be followed by an empty one.
    /// </summary>
    static int LastPage => (StarRewardManager.GetInstance().Ladder.Count - 1) / Page;

    protected override void OnStarted()
    {
        Watch(StarRewardManager.GetInstance().Claimed, LoadListReward);
        ShowCurrent();
    }

    /// <summary>Turns to the first reward that is not taken.</summary>
    void ShowCurrent()
    {
        var rewards = StarRewardManager.GetInstance();
        // Index 23 of the ladder is cell 3 on page 2.
        int current = rewards.Ladder.IndexOf(rewards.GetCurrentStarReward());
        ShowPage(current / Page);
        view.Show(listRewardCell[current % Page].Node, margin: 200);
    }

    void ReloadData()
    {
        imgProgress.Count(GameStageManager.GetInstance().GetTotalStar(), StarRewardManager.GetInstance().GetCurrentStarReward().star);
        // Hidden cells are not refilled and may still hold canClaim from another page, so only
        // visible ones count.
        claimAll.IsInteractable = listRewardCell.Exists(cell => cell.Node.IsOn && cell.canClaim);
    }

    void LoadListReward()
    {
        var rewards = StarRewardManager.GetInstance();
        while (listRewardCell.Count < Page) listRewardCell.Add(listRewardCell[0].Copy(listRewardCell[0].Node.Parent));
        for (int i = 0; i < Page; i++)
        {
            var (cell, index) = (listRewardCell[i], curPage * Page + i);
            cell.Node.IsOn = index < rewards.Ladder.Count;
            // Moving each cell to the front in turn reverses their order on screen, while
            // listRewardCell keeps its own order for the index arithmetic.
            cell.Node.Index = 0;
            if (cell.Node.IsOn) cell.SetStarRewardData(rewards.Ladder[index]);
        }
        (btnPrev.IsInteractable, btnNext.IsInteractable) = (curPage > 0, curPage < LastPage);
        lblPage.Text = $"{curPage + 1}/{LastPage + 1}";
        ReloadData();
    }

    public void NextPageAction() => ShowPage(curPage + 1);
    public void PrevPageAction() => ShowPage(curPage - 1);

    void ShowPage(int page)
    {
        curPage = Math.Clamp(page, 0, LastPage);
        LoadListReward();
    }

    /// <summary>Takes all rewards of the page that are due, shows equal ones as one, and turns to where more are.</summary>
    public void ClaimAllAction()
    {
        var all = new List<Reward>();
        foreach (var cell in listRewardCell)
            if (cell.Node.IsOn && cell.TakeReward() is { } reward) all.AddRange(reward.listbonusItem.Select(Reward.Of));
        if (all.Count == 0) return;
        Main.ShowPopupGranted(GameItemManager.GetInstance().GrantAll(all, CurrencySource.StarReward));
        var rewards = StarRewardManager.GetInstance();
        // Turns the page only if the next reward is due already; otherwise the player stays where
        // he claimed.
        if (rewards.CanClaim(rewards.GetCurrentStarReward(), GameStageManager.GetInstance().GetTotalStar())) ShowCurrent();
    }
}
