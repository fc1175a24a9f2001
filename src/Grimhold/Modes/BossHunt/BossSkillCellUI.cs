namespace Grimhold;

/// <summary>The cell of a skill of hunted bosses: its picture, and as many words as there is room for.</summary>
public sealed class BossSkillCellUI : Component
{
    public Image imgSkill;
    public Label? lblName, lblDes;

    /// <summary>Shows skills in cells; those that are left over are hidden.</summary>
    public static void Show(List<BossSkillCellUI> cells, List<SkillModel> skills)
    {
        for (int i = 0; i < cells.Count; i++)
        {
            cells[i].Node.IsOn = i < skills.Count;
            if (i < skills.Count) cells[i].SetSkillData(skills[i]);
        }
    }

    public void SetSkillData(SkillModel skill)
    {
        lblName?.Term = skill.name;
        lblDes?.Term = skill.description;
        if (skill.spritePath != "") imgSkill.Sprite = OstrelHelper.LoadSkillImage(skill.spritePath);
    }
}
