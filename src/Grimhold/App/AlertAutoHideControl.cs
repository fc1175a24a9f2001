namespace Grimhold;

/// <summary>A short notice that swells, rises and goes by itself.</summary>
public sealed class AlertAutoHideControl : Component
{
    const float Rise = 80;
    static readonly Vector2 Margin = new(96, 44);

    public Node plate;
    public Label lblContent;

    public void ShowAlert(string content)
    {
        // All stand in one place: an older one makes room.
        foreach (var older in Scene.All<AlertAutoHideControl>().Where(one => one != this)) older.Node.Destroy();
        lblContent.Text = content;
        var room = lblContent.Node.Box!.Size;
        plate.Box!.Size = Vector2.Min(lblContent.Measure(room.X), room) + Margin;
        plate.ScaleTo(1.5f, 0.2f).Ease(Ease.OutQuart).Real().Then(() =>
        {
            plate.MoveToY(Rise, 0.3f).Real();
            plate.ScaleTo(0.7f, 0.3f).Ease(Ease.InCubic).Delay(0.5f)
                .Real().Then(() => plate.Get<CanvasGroup>()!.FadeTo(0, 0.3f).Real().Then(() => Node.Destroy()));
        });
    }
}
