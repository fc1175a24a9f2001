using System.Globalization;

namespace Grimhold.Engine;

public enum InputKind { Text, Digits }

/// <summary>A line that the player writes: a code, a name, an amount. What is typed is composed by the system.</summary>
public sealed class TextInput : Control
{
    const float Blinks = 0.5f;

    string text = "";
    int caret; // letters before it
    int composed; // letters right before the caret that the system may still change
    bool isAllChosen;
    double since; // the caret last moved

    public Signal<string> Changed { get; set; } = new();

    /// <summary>Raised when Enter was pressed.</summary>
    public Signal<string> Submitted { get; set; } = new();

    public Label Label;

    /// <summary>A thin picture that stands where the next letter comes.</summary>
    public Box? Caret;

    /// <summary>A hint that is shown while nothing is written.</summary>
    public Node? Hint;

    /// <summary>The greatest length of the text in letters; what does not fit is left out.</summary>
    public int MaxLength { get; set; } = 64;
    public InputKind Kind { get; set; }

    public string Text
    {
        get => text;
        set
        {
            value = Fitting(value ?? "", MaxLength);
            caret = value.Length;
            Write(value);
        }
    }

    /// <summary>Whether the player writes in a field: letters go there, so they are no commands.</summary>
    public static bool IsTyping => World.Now.Input.Focus.OrNull() is not null;

    public bool IsFocused => World.Now.Input.Focus == this;

    /// <summary>Makes the keys write in this field from now on.</summary>
    public void Focus()
    {
        if (CanUse) World.Now.Input.SetFocus(this);
    }

    public void Unfocus()
    {
        if (IsFocused) World.Now.Input.SetFocus(null);
    }

    void Write(string now)
    {
        composed = 0;
        isAllChosen = false;
        since = GameTime.Real;
        bool differs = text != now;
        text = now;
        LookChanged();
        if (differs && Node is { IsDetached: false }) Changed.Raise(now);
    }

    protected override void LookChanged()
    {
        if (Label.OrNull() is not { } label) return;
        label.IsPlain = true; // tags are letters like others
        label.Text = text;
        label.Overlay = isAllChosen ? new Color(60, 130, 255, 150) : default;
        if (Hint.OrNull() is { } hint) hint.IsOn = text.Length == 0 && !IsFocused;
    }

    // ---------------------------------------------------------------- keys

    internal void FocusChanged()
    {
        // What is composed stays as it is. The system forgets it, or it would write it once more elsewhere.
        if (composed > 0) Sdl.EndComposing();
        composed = 0;
        isAllChosen = false;
        caret = text.Length;
        since = GameTime.Real;
        LookChanged();
    }

    internal void Take(in RawInput e)
    {
        if (!CanUse) return;
        if (e.Kind is RawKind.Text or RawKind.Composed) TakeLetter(e.Letter, e.Kind == RawKind.Composed);
        else if (composed > 0) return; // the system's own keys
        else if (e.Control) Command(e.Key);
        else
            switch (e.Key)
            {
                case Key.Backspace: Remove(Before(caret), caret); break;
                case Key.Delete: Remove(caret, After(caret)); break;
                case Key.Left: MoveTo(Before(caret)); break;
                case Key.Right: MoveTo(After(caret)); break;
                case Key.Home or Key.Up: MoveTo(0); break;
                case Key.End or Key.Down: MoveTo(text.Length); break;
                case Key.Enter:
                    Unfocus();
                    Submitted.Raise(text);
                    break;
            }
    }

    /// <summary>
    /// Takes a letter as it is, or one that the system still puts together, as it does in Korean and Japanese: those stand in the text,
    /// too, until their next form comes, which begins with no letter, or what has become of them.
    /// </summary>
    void TakeLetter(char letter, bool isComposed)
    {
        if (composed > 0 && (letter == default || !isComposed)) Remove(caret - composed, caret);
        if (letter == default) return;
        int before = composed, taken = Insert(letter.ToString());
        composed = isComposed ? before + taken : 0;
    }

    /// <summary>Chooses the whole text: what is typed next takes the place of all that is there.</summary>
    public void ChooseAll()
    {
        isAllChosen = text.Length > 0;
        LookChanged();
    }

    void Command(Key key)
    {
        switch (key)
        {
            case Key.A:
                ChooseAll();
                break;
            case Key.C or Key.X:
                Device.Clipboard = text;
                if (key == Key.X) Remove(0, text.Length);
                break;
            case Key.V: Insert(Device.Clipboard); break;
        }
    }

    /// <summary>Answers how many letters there was room for.</summary>
    int Insert(string more)
    {
        var (before, after) = isAllChosen ? ("", "") : (text[..caret], text[caret..]);
        more = Fitting(more, MaxLength - before.Length - after.Length);
        if (more.Length == 0) return 0;
        if (char.IsLowSurrogate(more[0]) && !char.IsHighSurrogate(before.LastOrDefault())) return 0; // its first half had no room
        caret = before.Length + more.Length;
        Write(before + more + after);
        return more.Length;
    }

    void Remove(int from, int to)
    {
        if (isAllChosen) (from, to) = (0, text.Length);
        caret = from;
        Write(text.Remove(from, to - from));
    }

    void MoveTo(int letter)
    {
        caret = letter;
        isAllChosen = false;
        since = GameTime.Real;
        LookChanged();
    }

    /// <summary>The place behind the next letter. Accents and their letters go together.</summary>
    int After(int at) => at >= text.Length ? text.Length : at + StringInfo.GetNextTextElementLength(text, at);

    int Before(int at)
    {
        int from = 0;
        for (int next = 0; next < at; next = After(next)) from = next;
        return from;
    }

    /// <summary>
    /// What the field takes of a text from outside: one line, without control characters, no longer than
    /// there is room, no half letters.
    /// </summary>
    string Fitting(string from, int room)
    {
        var fits = new System.Text.StringBuilder();
        for (int i = 0; i < from.Length && fits.Length < room; i++)
            if (Kind == InputKind.Digits ? char.IsAsciiDigit(from[i]) : !char.IsControl(from[i])) fits.Append(from[i]);
        if (fits.Length > 0 && char.IsHighSurrogate(fits[^1]) && fits.Length == room) fits.Length--;
        return fits.ToString();
    }

    // ---------------------------------------------------------------- caret and pointer

    protected internal override void OnPointerClick(PointerEvent e)
    {
        Focus();
        if (Label.OrNull() is not { } label) return;
        float x = label.Node.ToOwn(e.Position).X;
        int nearest = 0;
        for (int i = 0; ; i = After(i))
        {
            if (MathF.Abs(label.CaretAt(i).X - x) < MathF.Abs(label.CaretAt(nearest).X - x)) nearest = i;
            if (i >= text.Length) break;
        }
        if (composed == 0) MoveTo(nearest);
    }

    protected internal override void OnEnabled() => LookChanged();
    protected internal override void OnDisabled() => Unfocus();

    protected internal override void OnLateFrame()
    {
        if (Caret.OrNull() is not { } bar) return;
        bar.Node.IsOn = IsFocused && !isAllChosen && (GameTime.Real - since) % (2 * Blinks) < Blinks;
        if (bar.Node.IsOn && Label.OrNull() is { } label) bar.Node.WorldPosition = label.Node.ToWorld(label.CaretAt(caret));
    }
}
