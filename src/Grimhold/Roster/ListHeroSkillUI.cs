namespace Grimhold;

/// <summary>The skills of a hero or ally, side by side.</summary>
public sealed class ListHeroSkillUI : Component
{
    public List<HeroSkillUI> arrHeroSkillUI;
    /// <summary>The popup that explains a skill which can't be raised.</summary>
    public PopupSkillDetailUI popupSkill;

    public void SetHeroData(CharacterModel hero)
    {
        popupSkill.Node.IsOn = false;
        for (int i = 0; i < arrHeroSkillUI.Count; i++)
        {
            arrHeroSkillUI[i].Node.IsOn = i < hero.skillList.Count;
            if (i < hero.skillList.Count) arrHeroSkillUI[i].SetSkillData(hero.skillList[i], hero);
        }
    }

    /// <summary>Opens a skill by its number.</summary>
    public void ShowSkill(int id)
    {
        if (arrHeroSkillUI.Find(icon => icon.Node.IsOn && icon.curSkill?.skillID == id) is { } icon) ShowSkillDetail(icon);
    }

    public void ShowSkillDetail(HeroSkillUI icon)
    {
        if (icon is not { curSkill: { } skill, curHero: { } hero }) return;
        if (SkillDetailUI.CanBeRaised(skill, hero))
            GamePopupController.instance?.Open<SkillDetailUI>("PopupSkillDetail")?.SetSkillDetail(skill, hero, this);
        else popupSkill.ShowSkillDetail(skill, icon.Node, hero);
    }
}
