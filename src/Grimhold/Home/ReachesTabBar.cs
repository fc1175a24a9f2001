namespace Grimhold;

/// <summary>Lets a list end at the tab bar: in a tall window the bar stands lower than the tab's own edge.</summary>
public sealed class ReachesTabBar : Component
{
    const float TabHeight = 1920;

    float reach;

    protected override void OnFrame()
    {
        float more = (Screen.Area.Height - TabHeight) / 2 - reach;
        if (more == 0) return;
        reach += more;
        if (Get<FitsList>() is { } list)
        {
            list.Most += more;
            return;
        }
        var box = Node.Box!;
        box.Size += new Vector2(0, more);
        box.Anchored -= new Vector2(0, more * (1 - box.Pivot.Y));
    }
}
