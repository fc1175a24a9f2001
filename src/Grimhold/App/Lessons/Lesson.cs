using System.Globalization;

namespace Grimhold;

/// <summary>
/// Takes the player by the hand: somebody says a line, then a hand shows the one thing to press while the rest of the screen
/// lies in the dark. What comes next is asked anew in every frame and follows from what the player sees, so it makes no
/// difference how he got there, or whether he has done it by himself. Nobody is held for long: a lesson that can't go on
/// ends, and one that takes too long can be skipped.
/// </summary>
public abstract class Lesson : Component
{
    /// <summary>
    /// One thing that the lesson says or shows. A line that is only read may have its target lit, and a tap anywhere goes on.
    /// </summary>
    protected readonly record struct Tip(string Term, Node? Target, bool IsRead)
    {
        /// <summary>The term of a few words beside the light.</summary>
        public string? Hint { get; init; }

        /// <summary>The node to which the hand shows a drag from the target, again and again.</summary>
        public Node? DragTo { get; init; }

        /// <summary>What may be pressed as well, if it is there: it lies above the target, and can't be had later.</summary>
        public Node? Other { get; init; }

        /// <summary>How high the speech stands, where its usual place would cover something.</summary>
        public float? SpeechAt { get; init; }
    }

    /// <summary>The times of the lesson's movements, in real seconds.</summary>
    const float Darkens = 0.2f, Comes = 0.4f, ComesAfter = 0.2f, Points = 0.5f, Goes = 0.4f, MostWait = 4, SkipAfter = 15;
    /// <summary>The heights at which the speech can stand: above or below what the hand points at.</summary>
    protected const float Upper = 500, Lower = -360;
    const float HintAbove = 48, HintAboveHand = 250;
    /// <summary>So far the speech may lie on a page's rim, and the speaker's shoulders may leave the screen.</summary>
    const float Rim = 30, Sinks = 70;
    /// <summary>What stays free below the button to skip: the speech may sink, but the button not.</summary>
    const float BelowSkip = 16;

    public Node chatBox;
    public Label lblChat;
    public Spotlight spotlight;
    public LessonHand hand;
    public Node next;
    public Label lblHint;
    public Button btnSkip;

    /// <summary>Tells whether the lesson has a button to skip it; false where whoever shows the lesson has one.</summary>
    public bool canSkip = true;

    /// <summary>How many letters of a line come at once. So many seconds later the next ones come.</summary>
    public int letters = 5;
    public float letterTime = 0.06f;

    /// <summary>Raised when the lesson was learnt or skipped; it still fades then.</summary>
    public Signal Ended { get; set; } = new();

    /// <summary>Tells whether the lesson has ended before its time, and is still to be learnt.</summary>
    public bool IsPutOff { get; private set; }

    string said = "", text = "";
    int typed;
    float pause; // until the next letters come
    float skipAt; // the button's height beside the speech
    float spoken = -1, waited, shown; // real seconds since the line was complete, without anything to press, and since the tip came
    bool isOver, isCovered;
    Tip now;

    protected static Tip Read(string term, Node? lit) => new(term, lit, true);
    protected static Tip Press(string term, Node? target) => new(term, target, false);

    protected static Node? TabButton(GameTabbar.Tabbar tab) => GameTabbar.instance?._Cursors[(int)tab].Node;

    /// <summary>
    /// Finds a component that is on the screen right now; <see cref="Scene.Single{T}"/> also answers what was there and is off.
    /// </summary>
    protected static T? Seen<T>() where T : class => Scene.All<T>().FirstOrDefault();

    /// <summary>The button that closes the home screen's uppermost popup; none while none is open.</summary>
    protected static Node? CloseButton =>
        GamePopupController.instance?.Top?.Node.GetAllBelow<Button>().Find(button => button.Node.Name == "btnClose")?.Node;

    /// <summary>Tells what the lesson says or shows next; none if the lesson is over.</summary>
    protected abstract Tip? Next();

    /// <summary>
    /// An answer for <see cref="Next"/>: the player was already leaving the lesson's screen when it began. It waits for his return.
    /// </summary>
    protected Tip? PutOff()
    {
        IsPutOff = true;
        return null;
    }

    /// <summary>Called when a line was read that asked for nothing.</summary>
    protected virtual void OnRead() { }

    /// <summary>Called when the finger is on what the hand points at.</summary>
    protected virtual void OnPressed() { }

    /// <summary>Called when the player has learnt the lesson, wants to hear no more, or can't do it: it must not come again.</summary>
    protected virtual void OnOver() { }

    // ---------------------------------------------------------------- one after the other

    protected override void OnEnabled() => Hold(true);
    protected override void OnDisabled()
    {
        if (!isOver) Hold(false); // else the game is held by the next one, if it is
    }

    /// <summary>Holds the game for the lesson: the back key closes nothing, and a battle waits.</summary>
    static void Hold(bool isOn)
    {
        Game.onTutorial = isOn;
        if (isOn && Battle is not null) BattleSpeed.Ask(nameof(Lesson), 0);
        else BattleSpeed.Drop(nameof(Lesson));
    }

    protected override void OnCreated()
    {
        lblChat.Text = "";
        hand.Node.IsOn = false;
        btnSkip.Node.IsOn = false;
        next.IsOn = false;
        btnSkip.Clicked += Skip;
        skipAt = btnSkip.Node.Y;
        Node.Get<CanvasGroup>()!.Alpha = 0; // nothing has found its place yet
    }

    protected override void OnStarted()
    {
        Node.Get<CanvasGroup>()!.FadeTo(1, Darkens).Real();
        var place = chatBox.Position;
        chatBox.Position = place - new Vector2(Node.Box!.Size.X, 0);
        chatBox.MoveToX(place.X, Comes).Delay(ComesAfter).Ease(Ease.OutBack).Real();
    }

    protected override void OnFrame()
    {
        if (isOver || IsCovered()) return;
        // Asked first, for what acts under the finger may already be gone.
        bool isPressed = Pointer.Pressed && spotlight.Holds(Pointer.Position);
        if (Next() is not { } tip)
        {
            End();
            return;
        }
        now = tip;
        if (tip.Term != said) Say(tip.Term);
        Type();
        shown += GameTime.RealDelta;
        if (spoken >= 0) spoken += GameTime.RealDelta;
        var target = spoken >= Points && IsThere(tip.Target) ? tip.Target : null;
        waited = spoken >= Points && !tip.IsRead && target is null ? waited + GameTime.RealDelta : 0;
        spotlight.Target = target;
        spotlight.Other = tip.Other;
        spotlight.IsShut = tip.IsRead;
        next.IsOn = tip.IsRead && spoken >= 0;
        btnSkip.Node.IsOn = canSkip && !tip.IsRead && shown > SkipAfter;
        if (waited > MostWait) Skip();
        else if (Pointer.Pressed) Hurry(tip, isPressed);
    }

    /// <summary>Tells whether something lies above the lesson. That comes first, and the lesson does not shine through it.</summary>
    bool IsCovered()
    {
        bool isNow = PopupManager.Instance.Top is not null;
        if (isNow != isCovered) Node.Get<CanvasGroup>()!.FadeTo(isNow ? 0 : 1, Darkens).Real();
        return isCovered = isNow;
    }

    /// <summary>Tells whether a target can be pressed: it is neither off nor greyed.</summary>
    static bool IsThere(Node? target) => target.OrNull() is { IsActive: true } there && there.Get<Control>() is not { CanUse: false };

    /// <summary>Answers a tap on the lesson: it shows the whole line at once, and the next one goes on.</summary>
    void Hurry(Tip tip, bool isPressed)
    {
        if (spoken < 0) Finish();
        else if (tip.IsRead) OnRead();
        else if (isPressed) OnPressed();
    }

    protected override void OnLateFrame()
    {
        if (isOver) return;
        if (IsThere(now.Target))
        {
            float side = now.SpeechAt ?? BelowPage(now.Target!) ?? (spotlight.PlaceOf(now.Target!).Centre.Y > 0 ? Lower : Upper);
            chatBox.Y += (side - chatBox.Y) * Math.Min(1, GameTime.RealDelta * 12);
        }
        float lowest = Node.Box!.Rect.Bottom + BelowSkip - chatBox.Y - btnSkip.Node.Box!.Rect.Bottom;
        btnSkip.Node.Y = Math.Max(skipAt, lowest);
        var light = spotlight.Light;
        bool isLit = light.Width > 0;
        hand.Node.IsOn = isLit && !now.IsRead;
        lblHint.Node.IsOn = isLit && now.Hint is not null;
        if (!isLit) return;
        var room = Node.Box!.Rect;
        bool isLow = light.Centre.Y < room.Bottom + 260; // the hand comes from above, and the hint goes above the hand
        hand.PointAt(light.Centre, now.DragTo, fromAbove: isLow);
        float half = lblHint.Node.Box!.Size.X / 2,
            hintAt = Math.Max(light.Top + HintAbove, isLow ? light.Centre.Y + HintAboveHand : light.Top);
        lblHint.Term = now.Hint ?? "";
        lblHint.Node.Position = new(Math.Clamp(light.Centre.X, Screen.Area.Left + half, Screen.Area.Right - half), hintAt);
    }

    /// <summary>
    /// The height of the speech below the page that the target lies on, where it covers nothing of what it speaks about; none if
    /// the page leaves too little room there.
    /// </summary>
    float? BelowPage(Node target)
    {
        if (target.GetAbove<PopupController>()?.Node.Find("panel") is not { } page) return null;
        float top = spotlight.PlaceOf(page).Bottom + Rim, height = chatBox.Box!.Size.Y;
        return top - height + Sinks >= Node.Box!.Rect.Bottom ? top - height / 2 : null;
    }

    /// <summary>Skips the lesson, for the button that comes when somebody takes long.</summary>
    public void Skip()
    {
        if (isOver) return;
        OnOver();
        End();
    }

    protected void End()
    {
        if (isOver) return;
        isOver = true;
        spotlight.Target = null;
        Hold(false);
        foreach (var part in new[] { hand.Node, lblHint.Node, btnSkip.Node, next, spotlight.Node }) part.IsOn = false;
        Node.Get<CanvasGroup>()!.FadeTo(0, Goes).Real().Then(() => Node.Destroy());
        Ended.Raise();
    }

    // ---------------------------------------------------------------- speech

    void Say(string term)
    {
        pause = said == "" ? Comes + ComesAfter : 0;
        said = term;
        text = Texts.Get(term);
        typed = 0;
        spoken = -1;
        shown = 0;
    }

    void Type()
    {
        if (spoken >= 0 || (pause -= GameTime.RealDelta) > 0) return;
        if (typed >= text.Length)
        {
            Finish();
            return;
        }
        // What is still to come has its place already, so that no word jumps to the next line.
        lblChat.Text = $"{text[..typed]}<color=#00000000>{text[typed..]}";
        SoundManager.GetInstance().PlaySound("text_sound", 1);
        typed = After(text, typed + letters);
        pause += letterTime;
    }

    /// <summary>The place after a letter, with the signs over and under it, which come together with it.</summary>
    static int After(string text, int at)
    {
        while (at < text.Length && (char.IsLowSurrogate(text[at]) || char.GetUnicodeCategory(text[at]) == UnicodeCategory.NonSpacingMark))
            at++;
        return Math.Min(at, text.Length);
    }

    void Finish()
    {
        lblChat.Text = text;
        spoken = 0;
    }
}
