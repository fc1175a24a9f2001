namespace Grimhold;

/// <summary>The figures, clips and sounds of pets.</summary>
[DataFile("PetAssetData")]
public class PetAssetData
{
    public List<PetAssetModel> listKillIconModel = [];

    public PetAssetModel? GetPetAssetWithID(int petID)
    {
        foreach (var looks in listKillIconModel)
            if (looks.petID == petID) return looks;
        return null;
    }

    public Sprite? GetPetIconSprite(int petID) => GetPetAssetWithID(petID)?.petIconspr;
    public Sprite? GetSkillIcon(int petID, int skillID) => GetPetAssetWithID(petID)?.listSprSkill.ElementAtOrDefault(skillID - 1);
    public string? GetPetIdleAnim(int petID) => GetPetAssetWithID(petID)?.idleAnim;
    public string? GetPetRunAnim(int petID) => GetPetAssetWithID(petID)?.runAnim;
    public string? GetPetAttackAnim(int petID) => GetPetAssetWithID(petID)?.attackAnim;
    public string? GetPetDeadAnim(int petID) => GetPetAssetWithID(petID)?.deadAnim;
}

public class PetAssetModel
{
    public int petID;
    [Names("term")] public string petName = "";
    public Sprite? petIconspr;
    public List<Sprite> listSprSkill = [];
    /// <summary>The pet's figure, and the clips that it plays.</summary>
    [Names("figure")] public string petSkeletonData = "";
    public string idleAnim = "", runAnim = "", attackAnim = "", deadAnim = "";
    /// <summary>What is heard and seen when the pet bites.</summary>
    [Names("sound")] public string cry = "";
    [Names("template")] public string biteEffect = "";
}
