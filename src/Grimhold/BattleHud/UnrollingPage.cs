namespace Grimhold;

/// <summary>The page below a panel's widgets. When they need more room it unrolls, where the panel itself would jump.</summary>
public sealed class UnrollingPage : Component
{
    const float Pace = 14;

    /// <summary>The page, as high as what lies on it.</summary>
    public Node panel;

    float height;

    protected override void OnEnabled() => height = 0;

    protected override void OnLateFrame()
    {
        float needed = panel.Box!.Size.Y;
        height = height == 0 || Math.Abs(needed - height) < 1 ? needed
            : height + (needed - height) * Math.Min(1, GameTime.RealDelta * Pace);
        Node.Box!.Size = new(panel.Box.Size.X, height);
    }
}
