/*
 * Defines castles with their level rows and skills. ListCastle is the root that the data file
 * gameCastle fills, and each CastleModel in it holds lists of the other records. CopyFromOther
 * fills one castle from another, after which both hold the same list objects, so a row changed
 * through one shows in the other.
 */
namespace Grimhold;

public class CastleModel
{
    [Names("term")] public string name = "", description = "";
    public int castleId;
    public float blood, armor, regain;
    public int level;
    /// <summary>How many heroes have a place on the wall.</summary>
    public int slot;
    [Names("picture")] public string spritePath = "";
    public List<CastleLevelupModel> listLevelUp = [];
    public List<SkillModel> skillList = [];
    public List<CastleSkillModel> casltleSkillList = [];
    public string slotCastle = "";
    public GameItemsType gameItemType;

    /// <summary>
    /// Names passed here would be left out of the copy, as CharacterModel does with evolutionList
    /// to copy its rows one by one.
    /// </summary>
    static readonly FieldCopy<CastleModel> fields = new();

    /// <summary>Takes over the values of another castle. The lists stay shared.</summary>
    public void CopyFromOther(CastleModel other) => fields.Copy(other, this);
}

public class CastleLevelupModel
{
    [Names("term")] public string name = "", description = "";
    [Names("picture")] public string spritePath = "";
    public float blood, armor, regain;
    public int level, slot;
    public int gemUpgrade;
    public long coinUpgrade;
}

public class CastleSkillModel
{
    [Names("term")] public string name = "", description = "";
    [Names("picture")] public string spritePath = "";
    [Names("template")] public string prefabPath = "";
    public int skillID, castleLevel;
    public SkillKind Kind;
    public float damage, shield;
}

[DataFile("gameCastle")]
public class ListCastle
{
    public List<CastleModel> listCastle = [];
}
