namespace Grimhold;

/// <summary>A skill's icon with a few words beside or below it.</summary>
[Copied]
public sealed class SkillFace
{
    public Image imgSkill;
    public Label lblSkill;

    /// <summary>Shows the hero's skills by their names.</summary>
    public static void Show(List<SkillFace> faces, CharacterModel hero)
    {
        foreach (var (face, skill) in faces.Zip(hero.skillList))
        {
            face.imgSkill.Sprite = HeroSkillUI.Icon(skill, hero);
            face.lblSkill.Term = skill.name;
        }
    }
}
