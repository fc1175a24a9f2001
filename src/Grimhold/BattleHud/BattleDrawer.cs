namespace Grimhold;

/// <summary>
/// The drawer with the heroes' next levels, and when it is open. Over the dock it slides up when the player asks for it. Beside the street,
/// where it covers nothing, it stands open by itself; who shuts it there finds it shut in the next battle.
/// </summary>
public sealed class BattleDrawer : Component
{
    const string Shut = "drawerShut";

    public static BattleDrawer? instance => Scene.Single<BattleDrawer>();

    public PopupController drawer;
    public Outward outward;
    public Node btnDrawer, btnClose, btnWeapons;

    /// <summary>Tells whether the player has opened the drawer where it covers the dock.</summary>
    bool isAsked;
    bool isBeside;

    /// <summary>Tells whether the drawer lies beside the street, or would if it were open.</summary>
    public bool IsBeside => outward.IsOut;

    public bool IsOpen => drawer.IsOpen;

    /// <summary>The drawer stays shut for who has won fewer stages: he has next to nothing in it.</summary>
    const int FirstStages = 3;
    static bool IsWorthIt => Battle is { isTutorial: false, gameStatus: GameStatus.Play } && StagePlace.Cleared.Index >= FirstStages;

    protected override void OnStarted() => drawer.Closed += OnClosed;

    /// <summary>The control that a lesson has to point at: one that lies in the shut drawer is behind its arrow.</summary>
    public static Node WayTo(Node control) => !control.IsActive && instance is { IsOpen: false } drawer ? drawer.btnDrawer : control;

    /// <summary>Shuts the drawer when a lesson ends that has led into it: over the dock it would hide the fight that goes on.</summary>
    public static void ShutAfter(Lesson lesson)
    {
        if (instance is { IsOpen: false }) lesson.Ended += () => instance?.Uncover();
    }

    /// <summary>Opens the drawer, for the arrow on the tower.</summary>
    public void Open()
    {
        isAsked = !IsBeside;
        if (IsBeside) Keep(isShut: false);
        drawer.ShowPopup();
    }

    /// <summary>Hides the drawer, for the result of the battle.</summary>
    public void Hide() => drawer.HidePopup();

    /// <summary>Shuts the drawer where it covers the dock, for the back key. False if it does not.</summary>
    public bool Uncover()
    {
        if (!IsOpen || IsBeside) return false;
        drawer.ClosePopup();
        return true;
    }

    void OnClosed()
    {
        isAsked = false;
        if (IsBeside) Keep(isShut: true);
    }

    static void Keep(bool isShut)
    {
        Prefs.SetInt(Shut, isShut ? 1 : 0);
        Prefs.Save();
    }

    protected override void OnFrame()
    {
        if (isBeside != IsBeside)
        {
            isBeside = IsBeside;
            if (!isBeside && !isAsked) drawer.HidePopup();
            else if (isBeside && !IsOpen && IsWorthIt && Prefs.GetInt(Shut) == 0) drawer.ShowQuietly();
        }
        btnDrawer.IsOn = !drawer.Node.IsOn;
    }
}
