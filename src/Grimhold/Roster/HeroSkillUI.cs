namespace Grimhold;

/// <summary>The icon of a skill. It opens with a star of its hero.</summary>
public sealed class HeroSkillUI : Component
{
    public Image imgSkill;
    public Node lockObj, level;
    public Label lblLevel;

    [NotCopied] public SkillModel? curSkill;
    [NotCopied] public CharacterModel? curHero;

    public void SetSkillData(SkillModel skill, CharacterModel hero)
    {
        curSkill = skill;
        curHero = hero;
        imgSkill.Sprite = Icon(skill, hero);
        bool isLocked = hero.evolutionLevel < skill.characterEvolution;
        lockObj.IsOn = isLocked;
        level.IsOn = !isLocked && skill.level > 0; // what nobody has learnt yet has none
        lblLevel.Text = $"{skill.level}";
    }

    public static Sprite? Icon(SkillModel skill, CharacterModel hero) =>
        (hero.isSupport ? null : GameAssetDataManager.instance.heroSkillIConData.GetSkillIcon(hero.charID, skill.skillID))
            ?? OstrelHelper.LoadSkillImage(skill.spritePath);

    public void ShowSkillDetail() => Node.GetAbove<ListHeroSkillUI>()?.ShowSkillDetail(this);
}
