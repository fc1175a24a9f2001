namespace Grimhold;

/// Holder of the lookup tables.
public class GameAssetDataManager
{
    public static readonly List<ReSearchSkillModel> listReSearchSkill = [];

    public static ReSearchSkillModel? GetReSearchSkillWithID(int id) => listReSearchSkill.Find(s => s.skillID == id);
}
