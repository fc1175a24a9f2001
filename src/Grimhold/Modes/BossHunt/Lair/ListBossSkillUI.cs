namespace Grimhold;

/// <summary>The popup with all skills that a boss may bring.</summary>
public sealed class ListBossSkillUI : Component
{
    public CellList contentList;

    protected override void OnStarted() =>
        contentList.Show(BossHunterManager.GetInstance().skillList, (BossSkillCellUI cell, SkillModel skill) => cell.SetSkillData(skill));
}
