namespace Grimhold;

/// <summary>Makes the things in a row smaller when there are too many for it.</summary>
public sealed class ShrinkToFit : Component
{
    public Row row;

    /// <summary>The room for a row that is as wide as its texts want; 0 for its own width.</summary>
    public float room;

    protected override void OnLateFrame()
    {
        float room = this.room > 0 ? this.room : Node.Box!.Size.X, needed = row.Measure(float.PositiveInfinity).X;
        float scale = needed > room ? room / needed : 1;
        if (Node.Scale.X != scale) Node.Scale = new(scale);
    }
}
