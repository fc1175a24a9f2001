namespace Grimhold;

/// <summary>The perk that raises all damage, for as long as the player has it.</summary>
public sealed class ResearchLineUI : Component
{
    public Image imgSkill;
    public Label lblSkillName, lblSkillDes;

    public void Show()
    {
        var perk = ReSearchSkillManager.GetInstance().GetSaveReSearchSkillWithType(ReSearchSkillType.BaseDamage);
        Node.IsOn = perk is not null;
        if (perk is null) return;
        imgSkill.Sprite = perk.sprItem;
        lblSkillName.Text = $"{Texts.Get(perk.name)} - {Texts.Get("Level")} {perk.curLevel}";
        lblSkillDes.Text = $"{Texts.Get(perk.description)} <color=#9a35c9>{SkillText.Number(perk.Value)}%</color>";
    }
}
