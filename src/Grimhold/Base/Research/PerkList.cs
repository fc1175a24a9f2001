namespace Grimhold;

/// <summary>A list of perks, in rows below each other.</summary>
public sealed class PerkList : Component
{
    /// <summary>The rows of the perks. The list grows by copies of the first.</summary>
    public List<ReSearchCellUI> listReSearchCell;

    public void Show(List<ReSearchSkillModel> perks)
    {
        while (listReSearchCell.Count < perks.Count) listReSearchCell.Add(listReSearchCell[0].Copy(Node));
        for (int i = 0; i < listReSearchCell.Count; i++)
        {
            listReSearchCell[i].Node.IsOn = i < perks.Count;
            if (i < perks.Count) listReSearchCell[i].SetReSearchSkill(perks[i]);
        }
    }
}
