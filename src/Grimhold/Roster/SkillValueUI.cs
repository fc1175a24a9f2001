namespace Grimhold;

/// <summary>One value of a skill, and what it becomes with the next level.</summary>
public sealed class SkillValueUI : Component
{
    public Label lblName, lblValue, lblNext;

    public void Show(string term, string value, string? next)
    {
        lblName.Term = term;
        lblValue.Text = value;
        lblNext.Text = next is null || next == value ? "" : next;
        lblNext.Node.Parent!.IsOn = lblNext.Text != "";
    }
}
