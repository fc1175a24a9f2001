namespace Grimhold;

/// <summary>The button of a hero's skill: this part holds what it tells besides, in the battles in which heroes are tried out.</summary>
public partial class SkillInGameControl
{
    public Node details;
    /// <summary>The border, golden for what can be pressed, else grey.</summary>
    public Image _imgActiveBorder;
    /// <summary>The sign that turns round a passive skill which is at work.</summary>
    public Node _autoCaseEffect;
    public Label lblLevel, lblBonusDamage;
    /// <summary>
    /// The button that explains the skill. It is away while the skill is ready, so that no press that means the skill meets it.
    /// </summary>
    public Node btnInfo;

    float shownBonus = -1;

    bool IsLearnt => curHero.evolutionLevel >= curSkill.characterEvolution && (!details.IsOn || curHero.level >= curSkill.characterLevel);

    /// <summary>
    /// Shows a skill in detail, instead of SetSkillData. It takes any skill, also a passive one and one that he has yet to learn.
    /// </summary>
    public void SetSkillInDetail(SkillModel skill, CharacterModel hero, MainHeroIngameController mainHeroIngame)
    {
        details.IsOn = true;
        SetSkillData(skill, hero, mainHeroIngame);
        if (imgHero is not null) imgHero.Node.IsOn = false; // all three stand right below him
        bool isPassive = skill.Kind == SkillKind.Passive;
        lblLevel.Text = Texts.Format("lv", skill.level);
        imgSkill.IsGrey = !IsLearnt;
        _imgActiveBorder.IsGrey = !IsLearnt || isPassive;
        _autoCaseEffect.IsOn = IsLearnt && isPassive;
        lblBonusDamage.Node.IsOn = IsLearnt && skill.bonusDamageKill > 0;
    }

    /// <summary>Shows what kills have added to the hero's damage.</summary>
    void ShowBonus()
    {
        if (!lblBonusDamage.Node.IsActive || _mainHeroIngame.OrNull() is not { } hero || hero.bonusDamage == shownBonus) return;
        shownBonus = hero.bonusDamage;
        if (shownBonus > 0) lblBonusDamage.Write($"+{(int)MathF.Round(shownBonus, MidpointRounding.AwayFromZero)}%");
    }

    public void SkillInfoAction() => GamePopupInGameController.instance?.ShowPopupSkillInfo(curSkill, curHero);
}
