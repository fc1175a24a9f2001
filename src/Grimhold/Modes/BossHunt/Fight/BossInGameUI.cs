namespace Grimhold;

/// <summary>The popup that presents the boss of this battle, his star level and the skills that he has brought.</summary>
public sealed class BossInGameUI : Component, IBattlePopup
{
    public Figure bossSkeleton;
    public Label lblName, lblDescription;
    public StarRow starsObj;
    public List<BossSkillCellUI> listSkill;

    void IBattlePopup.Fill()
    {
        var boss = BossHunterManager.GetInstance().curBossHunter;
        lblName.Term = boss.bossName;
        lblDescription.Term = boss.bossDescription;
        bossSkeleton.Look = BossHunterAsset.GetGameObjectByID(boss.bossID)!;
        bossSkeleton.Play("idle", loop: true);
        starsObj.Show(boss.curLevel);
        BossSkillCellUI.Show(listSkill, boss.skillList);
    }
}
