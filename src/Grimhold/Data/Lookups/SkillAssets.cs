namespace Grimhold;

/// <summary>The skills of ordinary enemies.</summary>
[DataFile("ZombieSkillAssetData")]
public class ZombieSkillAssetData
{
    public List<ZombieSkillModel> listZombieSkillData = [];

    public ZombieSkillModel? GetSkillWithID(int skillID) => listZombieSkillData.Find(s => s.skillID == skillID);
}

/// <summary>The research perks, in the order of their catalogue.</summary>
[DataFile("ReSearchSkillAssetData")]
public class ReSearchSkillAssetData
{
    public List<ReSearchSkillModel> listReSearchSkill = [];

    public ReSearchSkillModel? GetSkillWithID(int skillID) => listReSearchSkill.Find(s => s.skillID == skillID);
}
