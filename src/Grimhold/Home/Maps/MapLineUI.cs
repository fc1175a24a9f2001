namespace Grimhold;

/// <summary>The stepping stones from one stage to the next: golden where the player has walked.</summary>
public sealed class MapLineUI : Component
{
    public DemoCurve curve;
    public Sprite line, linePass;

    public void SetLineState(bool passed) => curve.DrawLine(passed ? linePass : line);
}
