namespace Grimhold;

/// <summary>The skill buttons of the heroes on the wall, and the switches for what heroes do by themselves.</summary>
public class SkillGroupUI : Component
{
    /// <summary>The size of the only button of an old master, beside all others.</summary>
    const float Great = 1.75f;

    /// <summary>The columns of buttons, by the hero's place. The buttons stand in "skills".</summary>
    public List<Node> columns;
    public SkillInGameControl skillButton;

    /// <summary>
    /// Makes the buttons of a hero; index is his place, 0 to 3. Each active skill that he has learnt gets one; of heroes who are tried out,
    /// every skill. In the opening battle the last skill, which is the greatest, has a large one.
    /// </summary>
    public void SetSkill(CharacterModel hero, MainHeroIngameController controller, int index)
    {
        var row = columns[index].Find("skills");
        if (Battle is { isTutorial: true, isTrial: false })
        {
            var button = skillButton.Copy(row);
            button.SetSkillData(hero.skillList[^1], hero, controller);
            button.Node.Scale = new(Great);
            return;
        }
        bool isTriedOut = Battle is { isTrial: true };
        foreach (var skill in hero.skillList)
        {
            if (isTriedOut) skillButton.Copy(row).SetSkillInDetail(skill, hero, controller);
            else if (skill.Kind == SkillKind.Active && skill.characterEvolution <= hero.evolutionLevel)
                skillButton.Copy(row).SetSkillData(skill, hero, controller);
        }
    }

    public void OnChangeAutoAttack(bool on) => BattleSwitches.AutoAttack = on;

    public void OnChangeAuto(bool on)
    {
        AutoSkillEndlessDBAccess.SetAutoSkill(on);
        BattleSwitches.AutoSkill = on;
        Prefs.Save();
    }
}
