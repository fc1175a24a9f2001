namespace Grimhold.Engine;

public enum Fit { Inside, Cover, HeightByWidth, WidthByHeight }

/// <summary>Keeps the proportion of width to height, whatever room there is.</summary>
public sealed class KeepShape : LayoutRule
{
    /// <summary>Width / height.</summary>
    public float Ratio { get; set => Set(ref field, value); } = 1;

    /// <summary>As large as fits inside the parent, or as small as covers it whole; or one side follows the other.</summary>
    public Fit Fit { get; set => Set(ref field, value); }

    protected internal override void Apply()
    {
        if (Node.Box is not { } box || !(Ratio > 0)) return;
        var size = box.Size;
        switch (Fit)
        {
            case Fit.HeightByWidth: box.Size = new(size.X, size.X / Ratio); break;
            case Fit.WidthByHeight: box.Size = new(size.Y * Ratio, size.Y); break;
            default:
                var room = box.Room;
                bool wide = room.X > room.Y * Ratio;
                box.Size = wide == (Fit == Fit.Inside) ? new(room.Y * Ratio, room.Y) : new(room.X, room.X / Ratio);
                break;
        }
    }
}
