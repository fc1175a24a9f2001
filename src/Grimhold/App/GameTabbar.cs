namespace Grimhold;

/// <summary>The buttons along the lower edge of the home screen; the open one is wider.</summary>
public sealed class GameTabbar : Component
{
    public enum Tabbar { Shop, Craft, Fight, Heroes, Upgrade, Endless }

    /// <summary>The tab bar of the home screen. There is none while the player is elsewhere.</summary>
    public static GameTabbar? instance => SingletonClass<GameTabbar>.Announced;

    const float Wider = 1.25f;

    /// <summary>The row is laid out for at least so many buttons: fewer are no wider, and stand in the middle.</summary>
    const int LeastButtons = 5;

    /// <summary>The buttons, one for each Tabbar.</summary>
    public List<TabbarCursor> _Cursors;
    public float _timeToChangeTabSize = 0.3f;

    /// <summary>Set it to false to keep the player in a tab. Lessons need not: their dark takes all presses but one.</summary>
    public bool canChangeTab = true;

    /// <summary>Raised when the player shall see a tab. The home screen listens, shows it and moves the bar.</summary>
    public Signal<Tabbar> Asked { get; set; } = new();

    /// <summary>The tab whose button is the wide one.</summary>
    public Tabbar Shown => (Tabbar)_currentIndex;

    int _currentIndex = -1;

    /// <summary>Says whether the game has this tab: the endless mode can be switched off from outside.</summary>
    public static bool Has(Tabbar tab) => tab != Tabbar.Endless || Remote.endlessMode;

    /// <summary>Leads the player to a tab of the home screen. Elsewhere it does nothing.</summary>
    public static void GoTo(Tabbar tab) => instance?.Asked.Raise(tab);

    protected override void OnCreated() => SingletonClass<GameTabbar>.Announced = this;

    protected override void OnStarted()
    {
        for (int i = 0; i < _Cursors.Count; i++) _Cursors[i].Node.IsOn = Has((Tabbar)i);
        var last = Game.lastTabSelect;
        GoTo(Has(last) ? last : Tabbar.Fight);
    }

    public void OnTabButtonClicked(int index)
    {
        if (canChangeTab) GoTo((Tabbar)index);
    }

    /// <summary>Moves the bar to a tab, and no more; HomeController.ShowTab changes the tab, too.</summary>
    public void ChangeTab(Tabbar tab)
    {
        Game.lastTabSelect = tab;
        if (_currentIndex == (int)tab) return;
        float seconds = _currentIndex < 0 ? 0 : _timeToChangeTabSize;
        _currentIndex = (int)tab;
        int shown = Math.Max(LeastButtons, _Cursors.Count(button => button.Node.IsOn));
        float all = _Cursors[0].Node.Box!.Room.X, wide = all / shown * Wider, narrow = (all - wide) / (shown - 1);
        for (int i = 0; i < _Cursors.Count; i++) _Cursors[i].Show(i == _currentIndex, i == _currentIndex ? wide : narrow, seconds);
    }
}
