namespace Grimhold.Engine;

public enum Fit { Inside, Cover, HeightByWidth, WidthByHeight }

/// Keeps the proportion of width to height, whatever room there is.
public sealed class KeepShape : LayoutRule
{
    float ratio = 1;
    Fit fit;

    /// Width / height.
    public float Ratio { get => ratio; set { ratio = value; Changed(); } }

    /// As large as fits inside the parent, or as small as covers it whole; or one side follows the other.
    public Fit Fit { get => fit; set { fit = value; Changed(); } }

    protected internal override void Apply()
    {
        if (Node.Box is not { } box || !(ratio > 0)) return;
        var size = box.Size;
        switch (fit)
        {
            case Fit.HeightByWidth: box.Size = new(size.X, size.X / ratio); break;
            case Fit.WidthByHeight: box.Size = new(size.Y * ratio, size.Y); break;
            default:
                var room = box.Room;
                bool wide = room.X > room.Y * ratio;
                box.Size = wide == (fit == Fit.Inside) ? new(room.Y * ratio, room.Y) : new(room.X, room.X / ratio);
                break;
        }
    }
}
