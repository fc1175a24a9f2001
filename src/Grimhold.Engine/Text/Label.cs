namespace Grimhold.Engine;

public enum TextLook
{
    /// <summary>White letters with an ink outline.</summary>
    Outlined,
    /// <summary>Dark letters without outline: on parchment.</summary>
    Page,
    /// <summary>Storybook letters that shine from top to bottom.</summary>
    Title,
    /// <summary>Outlined letters of shining gold: for a blow that counts.</summary>
    Gold,
}

/// <summary>
/// Shows a text on a canvas or in the world. Tags: b, color, s, sup, size and &lt;sprite=n&gt;; all others are shown. Numbers are
/// drawn from ready digits: they may change every frame.
/// </summary>
public sealed partial class Label : Renderer, IMeasured
{
    string text = "", term = "";
    TextLayout? layout;
    TextOrder laidOut;
    int language = Texts.Version;
    bool showsTerm;
    Func<string>? sentence;

    /// <summary>The text that the label shows. It takes the place of a term, in every language, until a term is set again.</summary>
    public string Text
    {
        get => text = numberLength > 0 && !text.AsSpan().SequenceEqual(Number) ? new string(Number) : text;
        set
        {
            value ??= "";
            if (text == value && (numberLength == 0 || Number.SequenceEqual(value))) return;
            text = value;
            showsTerm = false;
            sentence = null;
            TakeNumber(value);
            Node?.Changed();
        }
    }

    /// <summary>The term whose translation the label shows; it follows the language.</summary>
    [Names("term")]
    public string Term
    {
        get => term;
        set
        {
            term = value ?? "";
            if (term != "") Translate();
        }
    }

    /// <summary>Shows a text that is put together: now, and anew in another language.</summary>
    public void Say(Func<string> sentence)
    {
        Text = sentence();
        this.sentence = sentence;
    }

    /// <summary>Raised after the term was translated anew.</summary>
    public Signal Translated { get; set; } = new();

    /// <summary>Whether tags are letters like others: for names and texts from outside.</summary>
    public bool IsPlain { get; set; }

    /// <summary>The size of the letters in design pixels; capitals are 0.7 of it.</summary>
    public float FontSize { get; set; } = 36;
    public TextLook Look { get; set; }

    /// <summary>The letters' own colour, which Tint sets; white: as the look has it.</summary>
    Color? Letters => Tint is { R: 255, G: 255, B: 255 } ? null : new(Tint.R, Tint.G, Tint.B);

    /// <summary>Whether lines break at the edge of the label's box.</summary>
    public bool Wraps { get; set; }

    /// <summary>
    /// Whether letters become smaller to fit the label's box, by a fifth at most; then the text breaks into a second line.
    /// </summary>
    public bool AutoSize { get; set; } = true;

    /// <summary>
    /// Where the text lies in its box: 0, 0 is the lower left, 0.5, 0.5 the middle. Without a box it lies around the node.
    /// </summary>
    public Vector2 Align { get; set; } = new(0.5f);

    /// <summary>
    /// Whether digits stand in cells of equal width, so that a running number does not tremble. Clocks do so by themselves.
    /// </summary>
    public bool IsSteady { get; set; }

    /// <summary>What lies behind the letters, a little wider than they are: for a text that stands before anything.</summary>
    public Sprite? Back { get; set; }

    /// <summary>The icons that &lt;sprite=n&gt; counts; none: the common ones.</summary>
    public Sprite[]? Icons { get; set; }
    public static Sprite[] CommonIcons { get; set; } = [];

    // ---------------------------------------------------------------- translation

    void Translate()
    {
        language = Texts.Version;
        Text = Texts.Get(term);
        sentence = null;
        showsTerm = true;
        if (Node is { IsActive: true }) Translated.Raise();
    }

    /// <summary>Translates the term anew if the language is another one than when this label was last on.</summary>
    internal void Follow()
    {
        if (language == Texts.Version) return;
        language = Texts.Version;
        if (sentence is not null) Say(sentence);
        else if (showsTerm && term != "") Translate();
        Node.Changed(); // other fonts may be asked first
    }

    protected internal override void OnEnabled() => Follow();

    // ---------------------------------------------------------------- measures

    Vector2 Room => Node?.Box?.Size ?? default;

    TextLayout Layout(Vector2 room)
    {
        var order = new TextOrder(Text, FontSize, Look, IsPlain, Wraps, AutoSize, room, Align.X, Texts.Version);
        if (layout is null || order != laidOut)
        {
            layout = TextLayout.For(order);
            laidOut = order;
            picture = null;
        }
        return layout;
    }

    /// <summary>The size that the text wants to have, on lines no longer than this. The same with and without a window.</summary>
    public Vector2 Measure(float width = float.PositiveInfinity)
    {
        if (IsNumber) return new(NumberWidth * FontSize, TextLayout.Pitch * FontSize);
        return TextLayout.For(new(Text, FontSize, Look, IsPlain, Wraps, false, new(float.IsFinite(width) ? width : 0, 0), Align.X,
            Texts.Version)).Size;
    }

    /// <summary>
    /// The middle of the line before this letter, in the node's own frame: where a text field shows its caret. For plain
    /// text in one line.
    /// </summary>
    internal Vector2 CaretAt(int letter)
    {
        float scale = ShrunkTo;
        var whole = Block(Measure() * scale);
        var before = new TextLayout(new(Text[..letter], FontSize, Look, true, false, false, default, 0, Texts.Version));
        return new(whole.X + before.Length * scale * Unit, whole.Centre.Y);
    }

    /// <summary>How much smaller than asked the letters are to fit: 1 is as asked, below 0.8 the text is too long for its place.</summary>
    public float ShrunkTo => IsNumber ? NumberScale : Layout(Room).Scale;
    public int Lines => IsNumber ? 1 : Layout(Room).Lines;

    public override Rect LocalBounds =>
        Node.Box?.Rect ?? Block(IsNumber ? new Vector2(NumberWidth, TextLayout.Pitch) * FontSize : Layout(default).Size);

    /// <summary>Where a text of this size lies, in the node's own frame.</summary>
    Rect Block(Vector2 size)
    {
        size *= Unit;
        var box = Node.Box?.Rect ?? default;
        return new(box.X + (box.Width - size.X) * Align.X, box.Y + (box.Height - size.Y) * Align.Y, size.X, size.Y);
    }
}
