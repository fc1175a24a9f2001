namespace Grimhold;

/// <summary>Skill icons of the main heroes, and how they hold each weapon.</summary>
[DataFile("HeroSkillIConAssetData")]
public class HeroSkillIConAssetData
{
    public List<HeroSkillIconModel> listKillIconModel = [];

    HeroSkillIconModel? Row(int heroID) => listKillIconModel.Find(h => h.heroID == heroID);

    /// <summary>The portrait of a main hero, which stands in his definition.</summary>
    public Sprite? GetHeroIconSprite(int heroID) => Definitions.Get<ListCharacter>("gameCharacters").Get(heroID)?.portrait;

    /// <summary>The clips that a hero plays at rest, one for each skin of his weapon.</summary>
    public List<string>? GetHeroIdleAnim(int heroID) => Row(heroID)?.gunIdleOutGameAnim;

    public Sprite? GetSkillIcon(int heroID, int skillID) => Row(heroID)?.listSprSkill.ElementAtOrDefault(skillID - 1);
}

public class HeroSkillIconModel
{
    public int heroID;
    public List<Sprite> listSprSkill = [];
    public List<string> gunIdleOutGameAnim = [];
}
