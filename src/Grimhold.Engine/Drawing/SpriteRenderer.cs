namespace Grimhold.Engine;

/// <summary>Draws a picture in the world.</summary>
public sealed class SpriteRenderer : Renderer, IShowsSprite, IUsesSprites
{
    public Sprite? Sprite { get; set; }
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    /// <summary>Whether the picture adds its light to what lies behind.</summary>
    public bool Glows { get; set; }

    /// <summary>Whether the picture is drawn without colours.</summary>
    public bool IsGrey { get; set; }

    /// <summary>The size at which the picture is drawn, in the node's own units; the pivot stays where it is.</summary>
    [NotCopied]
    public Vector2 Size
    {
        get => FixedSize != default ? FixedSize : (Sprite?.Size ?? Vector2.Zero) * Unit;
        set => FixedSize = value;
    }

    /// <summary>The size that the picture is stretched to, in the node's own units; 0 leaves it as large as it is.</summary>
    public Vector2 FixedSize { get; set; }

    void IUsesSprites.AddSprites(ICollection<Sprite> to)
    {
        if (Sprite != null) Backdrop.AddTo(to, Sprite);
    }

    public override Rect LocalBounds
    {
        get
        {
            if (Sprite is null) return default;
            var (s, p) = (Size, Sprite.Pivot);
            return new((FlipX ? p.X - 1 : -p.X) * s.X, (FlipY ? p.Y - 1 : -p.Y) * s.Y, s.X, s.Y);
        }
    }

    protected internal override void Draw(Painter to)
    {
        if (Sprite is null) return;
        if (FixedSize == default && Backdrop.Is(Sprite))
        {
            Backdrop.Draw(to, Sprite, Node.Matrix * Affine.Of(default, 0, new(Unit)), Tint, Overlay);
            return;
        }
        var scale = Size / Sprite.Size;
        to.Draw(IsGrey ? Sprite.Grey : Sprite, Node.Matrix, new(FlipX ? -scale.X : scale.X, FlipY ? -scale.Y : scale.Y), Tint,
            Overlay, Glows);
    }
}
