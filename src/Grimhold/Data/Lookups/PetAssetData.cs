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
    /// <summary>The picture of a pet's skill, for a screen that knows only the pet's id.</summary>
    public Sprite? GetSkillIcon(int petID, int skillID) => GetPetAssetWithID(petID)?.listSprSkill.ElementAtOrDefault(skillID - 1);
    /// <summary>The name of the clip of a resting pet, for a screen that plays clips itself; the game's figures know theirs.</summary>
    public string? GetPetIdleAnim(int petID) => GetPetAssetWithID(petID)?.idleAnim;
    /// <summary>The name of the clip of a running pet; see GetPetIdleAnim.</summary>
    public string? GetPetRunAnim(int petID) => GetPetAssetWithID(petID)?.runAnim;
    /// <summary>The name of the clip of a biting pet; see GetPetIdleAnim.</summary>
    public string? GetPetAttackAnim(int petID) => GetPetAssetWithID(petID)?.attackAnim;
    /// <summary>The name of the clip of a pet that falls; see GetPetIdleAnim. No pet of the game ever does.</summary>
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
