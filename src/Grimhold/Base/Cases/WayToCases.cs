namespace Grimhold;

/// <summary>
/// The button that leads from an empty place to a case that fills it. While there is none, it rests and tells when one comes.
/// </summary>
public sealed class WayToCases : Component
{
    public bool IsOpen => Get<Button>()!.IsInteractable;

    public void ShowFor(BonusItems.BonusItemType kind)
    {
        var door = CaseOpening.LockOf(kind);
        Get<Button>()!.IsInteractable = !door.IsLocked;
        var label = Node.GetBelow<Label>(inactive: true)!;
        if (door.IsLocked) label.Text = door.ShortCondition;
        else label.Term = "cases_tab";
    }
}
