namespace Grimhold.Engine;

/// <summary>Widths of the edges that keep their shape when a picture is stretched, in design pixels.</summary>
public readonly record struct Slices(float Left, float Bottom, float Right, float Top)
{
    public bool IsNone => Left == 0 && Bottom == 0 && Right == 0 && Top == 0;
}
