namespace Grimhold;

/// <summary>Any board: the first three on a podium, the others in a list below it.</summary>
public sealed class RankBoard : Component
{
    /// <summary>The most rows that a board has: as many as a server lists.</summary>
    public const int Rows = 50;

    /// <summary>The places on the podium: first, second, third.</summary>
    public List<TopCellUI> listStep;
    public CellList listTopCell;
    public Node popupLoading;
    public Label lblEmpty;

    public void Show(IReadOnlyList<TopUserModel> rows, Sprite sign)
    {
        Fill(rows, sign);
        popupLoading.IsOn = false;
        lblEmpty.Node.IsOn = rows.Count == 0;
        lblEmpty.Term = "ranking_empty";
    }

    public void ShowWaiting()
    {
        Fill([], null!);
        popupLoading.IsOn = true;
        lblEmpty.Node.IsOn = false;
    }

    /// <summary>Tells that the server has not answered.</summary>
    public void ShowFailure()
    {
        Fill([], null!);
        popupLoading.IsOn = false;
        lblEmpty.Node.IsOn = true;
        lblEmpty.Term = "ranking_error";
    }

    void Fill(IReadOnlyList<TopUserModel> rows, Sprite sign)
    {
        for (int i = 0; i < listStep.Count; i++)
        {
            listStep[i].Node.IsOn = i < rows.Count;
            if (i < rows.Count) listStep[i].SetTopUserData(rows[i], sign);
        }
        listTopCell.Show(rows.Skip(listStep.Count), (TopCellUI cell, TopUserModel row) => cell.SetTopUserData(row, sign));
        if (rows.Count > listStep.Count) listTopCell.ScrollTo(0);
    }
}
