namespace Grimhold.Engine;

public enum ImageKind { Plain, Sliced, Filled }

/// From which side, or round which way, a filled image grows.
public enum FillFrom { Left, Right, Bottom, Top, Clockwise, CounterClockwise }

/// A picture that fills its box on a canvas.
public sealed class Image : Renderer, IFilled
{
    float fill = 1;

    public Sprite? Sprite { get; set; }

    /// Drawn in its place for the moment: a button's pressed or disabled picture.
    [NotCopied] internal Sprite? StandIn { get; set; }

    /// Pictures with slices stretch between them unless another kind is set.
    public ImageKind Kind { get; set; }
    public FillFrom FillFrom { get; set; }

    /// 0 to 1; anything that is not a number shows 0.
    public float Fill
    {
        get => fill;
        set => fill = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    }

    public bool KeepsAspect { get; set; }

    /// Drawn without colours, as what is disabled looks.
    public bool IsGrey { get; set; }

    public override Rect LocalBounds => Node.Get<Box>()?.Rect ?? default;

    protected internal override void Draw(Painter to) { }
}
