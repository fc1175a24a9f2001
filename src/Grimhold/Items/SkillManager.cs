namespace Grimhold;

/// <summary>
/// The battle items that the player holds. Whoever asks for a row shares it: a change shows everywhere, and is saved on request.
/// </summary>
public sealed class SkillManager : Store<SkillManager>
{
    public List<SkillItemDBModel> listSkillItemDBModel = [];

    protected override void Load() => listSkillItemDBModel = Db.Table<SkillItemDBModel>();

    public SkillItemDBModel GetSkillItemDBModel(int skillID)
    {
        if (listSkillItemDBModel.Find(row => row.id == skillID) is { } known) return known;
        var row = new SkillItemDBModel { id = skillID, name = "", level = 1 };
        listSkillItemDBModel.Add(row);
        Db.Insert(row);
        return row;
    }

    public void UpdateSkillItemDBModel(SkillItemDBModel row) => Db.Save(row);

    /// <summary>Gives the player more of an item, or with a negative number fewer.</summary>
    public void Add(int skillID, int numb)
    {
        var row = GetSkillItemDBModel(skillID);
        row.numb += numb;
        UpdateSkillItemDBModel(row);
    }

    /// <summary>The row in which a barrier is counted: barriers have numbers of their own.</summary>
    public static int RowOfBarrier(int barrierID) =>
        Definitions.Get<SkillButtonData>().listBarrier.Find(b => b.barrierID == barrierID)?.skillID ?? 0;

    // ----- uses for an ad

    public const int MostAdsADay = 20;

    static string AdsKey(int skillID) => $"numbAdsSkillDaily_{skillID}";

    public static int AdsToday(int skillID) => Property.GetInt(AdsKey(skillID));

    public static void CountAd(int skillID) => Property.Add(AdsKey(skillID));

    public static void BeginDay()
    {
        var buttons = Definitions.Get<SkillButtonData>();
        foreach (var item in buttons.listSkill.Concat(buttons.listSkill2)) Property.SetInt(AdsKey(item.skillID), 0);
    }
}
