namespace Grimhold;

/// <summary>The icon of a skill of the castle, or of the level that it waits for.</summary>
public sealed class CastleSkillUI : Component
{
    public Image imgSkill;
    public Node lockObj;
    public Label lblName;

    public void Show(bool isOpen, string name, string condition)
    {
        imgSkill.IsGrey = !isOpen;
        lockObj.IsOn = !isOpen;
        lblName.Term = isOpen ? name : condition;
    }
}
