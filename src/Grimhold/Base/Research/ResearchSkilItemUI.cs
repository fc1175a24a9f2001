namespace Grimhold;

/// <summary>Shows on another screen the perk that helps there, if the player has it.</summary>
public sealed class ResearchSkilItemUI : Component
{
    public ReSearchSkillType _reSearchSkillType = ReSearchSkillType.NoThing;
    public Node infoObj;
    public Image imgSkill;
    public Label lblName, lblDes;

    protected override void OnEnabled()
    {
        var perk = ReSearchSkillManager.GetInstance().GetSaveReSearchSkillWithType(_reSearchSkillType);
        infoObj.IsOn = perk is not null;
        if (perk is null) return;
        imgSkill.Sprite = perk.sprItem;
        lblName.Text = $"{Texts.Get(perk.name)} - {Texts.Format("lv", perk.curLevel)}";
        lblDes.Text = PerkText.Of(perk);
    }
}
