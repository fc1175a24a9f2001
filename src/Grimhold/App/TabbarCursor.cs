namespace Grimhold;

/// <summary>A button of the tab bar, with the light on it while its tab is open.</summary>
public sealed class TabbarCursor : Component
{
    public Node cursor, closed;

    public void Show(bool show, float width, float seconds)
    {
        (cursor.IsOn, closed.IsOn) = (show, !show);
        var box = Node.Box!;
        if (seconds > 0) box.SizeTo(new(width, box.Size.Y), seconds);
        else box.Size = new(width, box.Size.Y);
    }
}
