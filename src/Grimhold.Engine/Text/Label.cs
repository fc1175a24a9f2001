namespace Grimhold.Engine;

public enum TextLook
{
    /// White with an ink outline.
    Outlined,
    /// Dark, without outline: on parchment.
    Page,
    /// Storybook letters with a gradient.
    Title,
}

/// Text on a canvas or in the world. Tags: b, color, s, sup, size and <sprite=n>; all others are shown.
public sealed class Label : Renderer, IMeasured
{
    public string Text { get; set; } = "";

    /// Shows the translation of this term instead, and follows the language.
    public string Term { get; set; } = "";

    /// After the term was translated, also when the language changes.
    public event Action? Translated;

    /// Tags are letters like others: for names and texts from outside.
    public bool IsPlain { get; set; }

    public float FontSize { get; set; } = 36;
    public TextLook Look { get; set; }
    public bool Wraps { get; set; }

    /// Shrinks to 80 % at most to fit its box, then breaks into a second line.
    public bool AutoSize { get; set; } = true;

    /// Where the text lies in its box: 0, 0 is the lower left, 0.5, 0.5 the middle.
    public Vector2 Align { get; set; } = new(0.5f);

    /// The icons that <sprite=n> counts.
    public Sprite[]? Icons { get; set; }

    /// As large as the text wants to be, on lines no longer than this.
    public Vector2 Measure(float room = float.PositiveInfinity) => default;

    /// The middle of the line before this letter, in the node's own frame: where a text field shows its caret.
    internal Vector2 CaretAt(int letter) => default;

    public override Rect LocalBounds => Node.Get<Box>()?.Rect ?? default;

    protected internal override void Draw(Painter to) => Translated?.Invoke();
}
