namespace Grimhold;

/// <summary>
/// Lets what comes by itself at home come one after the other: first whoever has joined is greeted, then comes a
/// <see cref="DueLesson"/>, then each <see cref="HomePopup"/> when the screen is free. It knows none of them.
/// </summary>
public sealed class TutorialManagerControl : Component
{
    const float LooksEvery = 0.25f;

    /// <summary>The component of this kind at home; none outside of the home screen.</summary>
    public static TutorialManagerControl? instance => Scene.Single<TutorialManagerControl>();

    /// <summary>The lessons that may still begin on this visit.</summary>
    List<DueLesson> lessons = [];
    Queue<HomePopup> popups = [];
    Lesson? running;
    /// <summary>
    /// Tells whether the player does what a tip has told him: on another tab, or in what opens for it. No lesson leads him away before he
    /// turns to the next fight.
    /// </summary>
    bool isFollowingTip;

    protected override void OnCreated() => Listen(Days.GetInstance().Begun, LineUpPopups);

    /// <summary>Looks what may come now that the player has come home.</summary>
    public void CheckTutorial()
    {
        Hook.ForEach<DueLesson>(lesson => lesson.CatchUp());
        lessons = Hook.All<DueLesson>();
        isFollowingTip = DefeatLessons.GetInstance().IsFollowed;
        DefeatLessons.GetInstance().IsFollowed = false;
        LineUpPopups();
        CancelCall(ShowNext);
        CallEvery(LooksEvery, ShowNext, first: LooksEvery);
        ShowNext();
    }

    void LineUpPopups() => popups = new(Hook.All<HomePopup>());

    void ShowNext()
    {
        if (running != null || PopupManager.Instance.Top is not null || Greetings.GetInstance().AreDue) return;
        isFollowingTip &= HomeController.instance is { curHomeTab: not HomeTab.Fight } || !IsScreenFree
            || DefeatLessons.GetInstance().AtHome.Tip != DefeatTip.None;
        var due = lessons.Find(isFollowingTip ? static lesson => lesson.IsOfScreen && CanBegin(lesson) : CanBegin);
        if (!isFollowingTip) lessons.RemoveAll(static lesson => !lesson.IsOfScreen);
        if (due is null) ShowPopup();
        else
        {
            lessons.Remove(due);
            TryToBegin(due);
        }
    }

    static bool CanBegin(DueLesson lesson) =>
        (IsScreenFree || !lesson.IsOfScreen) && Hook.Ask(lesson, static lesson => lesson.IsDue);

    /// <summary>Begins a lesson that is due. It stands apart, for a lambda costs memory even if it is not reached.</summary>
    void TryToBegin(DueLesson due) => due.Try(() => Begin(due));

    void Begin(DueLesson due)
    {
        if (!due.IsOfScreen) GamePopupController.instance?.CloseAll();
        due.Prepare();
        var lesson = running = Templates.Get<Lesson>(due.Template).Copy(Node);
        lesson.Ended += () =>
        {
            if (lesson.IsPutOff) lessons = [.. lessons.Prepend(due).OrderBy(waiting => waiting.Order)];
            else due.IsLearnt = true;
        };
    }

    void ShowPopup()
    {
        while (IsScreenFree && popups.TryDequeue(out var popup))
            if (Hook.Ask(popup, static popup => popup.IsDue))
                popup.Try(popup.Show);
    }

    public static bool IsScreenFree =>
        PopupManager.Instance.Top is null && GamePopupController.instance is { Top: null, isOpen: false } && !Main.IsChangingScene;
}
