namespace Grimhold;

/// <summary>Explains a skill above its icon, until the next tap.</summary>
public sealed class PopupSkillDetailUI : Component
{
    public Label lblName, lblSkillType, lblDetail, lblRequest;
    /// <summary>The tip of the bubble, which points at the icon.</summary>
    public Node arrowObj;

    public void ShowSkillDetail(SkillModel skill, Node icon, CharacterModel hero)
    {
        Node.Get<ClosesAtPress>()!.Toggle(icon);
        arrowObj.WorldPosition = new(icon.WorldPosition.X, arrowObj.WorldPosition.Y);
        lblName.Term = skill.name;
        string kind = Texts.Get($"{skill.Kind}".ToLowerInvariant());
        lblSkillType.Text = skill.Kind == SkillKind.Active
            ? $"{kind} - {Texts.Format("skill_cooldown_line", Texts.Get("cooldowns"), SkillText.Number(skill.coolDown))}"
            : kind;
        lblDetail.Text = SkillText.Explain(skill, hero);
        bool isLocked = hero.evolutionLevel < skill.characterEvolution;
        lblRequest.Node.IsOn = isLocked;
        lblRequest.Text = Texts.Format("hero_star_alert", skill.characterEvolution);
    }
}
