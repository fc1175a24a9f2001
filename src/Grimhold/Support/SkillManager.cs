namespace Grimhold;

/// The battle items that the player holds. Whoever asks for a row shares it: a change shows everywhere, and is saved on request.
public sealed class SkillManager : Store<SkillManager>
{
    public List<SkillItemDBModel> listSkillItemDBModel = [];

    static SaveConnection Save => PlayerManager.GetInstance().ds._connection;

    protected override void Load() => listSkillItemDBModel = Save.Table<SkillItemDBModel>();

    public SkillItemDBModel GetSkillItemDBModel(int skillID)
    {
        if (listSkillItemDBModel.Find(row => row.id == skillID) is { } known) return known;
        var row = new SkillItemDBModel { id = skillID, name = "", level = 1 };
        listSkillItemDBModel.Add(row);
        Save.Insert(row);
        return row;
    }

    public void UpdateSkillItemDBModel(SkillItemDBModel row) => Save.Save(row);
}
