namespace Grimhold;

/// Skills of ordinary enemies.
[DataFile("ZombieSkillAssetData")]
public class ZombieSkillAssetData
{
    public List<ZombieSkillModel> listZombieSkillData = [];

    public ZombieSkillModel? GetSkillWithID(int skillID) => listZombieSkillData.Find(s => s.skillID == skillID);
}

/// Research perks, in the order of their catalogue.
[DataFile("ReSearchSkillAssetData")]
public class ReSearchSkillAssetData
{
    public List<ReSearchSkillModel> listReSearchSkill = [];

    public ReSearchSkillModel? GetSkillWithID(int skillID) => listReSearchSkill.Find(s => s.skillID == skillID);
}
