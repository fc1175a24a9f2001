namespace Grimhold;

/// <summary>
/// When the drawer with the heroes' next levels is open. Over the dock it slides up when the player asks for it. Beside the street,
/// where it covers nothing, it stands open by itself; who shuts it there finds it shut in the next battle.
/// </summary>
public sealed class BattleDrawer : Component
{
    const string Shut = "drawerShut";

    public static BattleDrawer? instance => Scene.Single<BattleDrawer>();

    public PopupController drawer;
    public Outward outward;
    public Node btnDrawer, btnClose, btnWeapons;

    /// <summary>The player has opened it where it covers the dock.</summary>
    bool isAsked;
    bool isBeside;

    /// <summary>It lies beside the street, or would if it were open.</summary>
    public bool IsBeside => outward.IsOut;

    public bool IsOpen => drawer.IsOpen;

    /// <summary>Who has won fewer has next to nothing in it.</summary>
    const int FirstStages = 3;
    static bool IsWorthIt => Battle is { isTutorial: false, gameStatus: GameStatus.Play } && StagePlace.Cleared.Index >= FirstStages;

    protected override void OnStarted() => drawer.Closed += OnClosed;

    /// <summary>What a lesson has to point at: a control that lies in the shut drawer is behind its arrow.</summary>
    public static Node WayTo(Node control) => !control.IsActive && instance is { IsOpen: false } drawer ? drawer.btnDrawer : control;

    /// <summary>For the arrow on the tower.</summary>
    public void Open()
    {
        isAsked = !IsBeside;
        if (IsBeside) Keep(isShut: false);
        drawer.ShowPopup();
    }

    /// <summary>For the result of the battle.</summary>
    public void Hide() => drawer.HidePopup();

    /// <summary>For the back key: shuts it where it covers the dock. False if it does not.</summary>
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
