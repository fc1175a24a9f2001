/*
 * Shows one tier of a case and lets its chance count up or down after openings. SetCaseDetail
 * chooses the case and writes the chance at once; ReloadListItem later reads it anew and runs
 * CounterPercent if it has moved. Both stop a running count first, so that two never write
 * _curPercent in turn.
 */
using System.Globalization;

namespace Grimhold;

/// <summary>The row of one tier of a case: its chance and its prizes.</summary>
public sealed class ListItemOnCaseUI : Component
{
    const int Steps = 10;
    const float StepSeconds = 0.05f;

    public CaseRare _caseRare;
    public Label lblPercent;
    /// <summary>The cells of the prizes. The list grows by copies of the first.</summary>
    public List<ItemCellUI> listItemCell;

    [NotCopied] public TreaSureModel? _treaSureModel;

    float _curPercent;

    /// <summary>
    /// A negative chance is shown as 0.
    /// </summary>
    float Percent => MathF.Max(_treaSureModel!.GetPercent(_caseRare), 0);

    public void SetCaseDetail(TreaSureModel box)
    {
        StopRoutines();
        _treaSureModel = box;
        var prizes = box.ItemsOf(_caseRare);
        Node.IsOn = prizes.Count > 0;
        while (listItemCell.Count < prizes.Count) listItemCell.Add(listItemCell[0].Copy(listItemCell[0].Node.Parent));
        for (int i = 0; i < listItemCell.Count; i++)
        {
            listItemCell[i].Node.IsOn = i < prizes.Count;
            if (i < prizes.Count) listItemCell[i].SetItemData(prizes[i]);
        }
        Show(Percent, "0.##");
    }

    public void ReloadListItem()
    {
        if (!Node.IsActive || _treaSureModel is null) return;
        StopRoutines();
        // Works as an exact comparison because a finished count stores the target itself.
        if (Percent == _curPercent) Show(Percent, "0.##");
        else Run(CounterPercent(Percent));
    }

    IEnumerator<Wait> CounterPercent(float target)
    {
        // From 10 to 15 a step is 0.5, and the ten steps take about half a second.
        float step = (target - _curPercent) / Steps;
        for (int i = 1; i <= Steps; i++)
        {
            // The last step takes the target, so no rounding error of the sums remains.
            Show(i < Steps ? _curPercent + step : target, "0.#");
            yield return Wait.RealSeconds(StepSeconds);
        }
    }

    void Show(float percent, string format)
    {
        _curPercent = percent;
        lblPercent.Text = percent.ToString(format, CultureInfo.InvariantCulture) + "%";
    }
}
