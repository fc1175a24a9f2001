namespace Grimhold;

/// <summary>The popup that explains a skill in battle, where it can't be raised.</summary>
public sealed class PopupSkillInfo : Component
{
    public Label lblName, lblDes, lblLevel;
    public Image imgSkill;

    public void SetSkillDetail(SkillModel skill, CharacterModel hero)
    {
        imgSkill.Sprite = HeroSkillUI.Icon(skill, hero);
        lblName.Term = skill.name;
        lblDes.Text = SkillText.Explain(skill, hero);
        lblLevel.Text = $"{Texts.Get(hero.name)} - {Texts.Format("lv", skill.level)}";
    }
}
