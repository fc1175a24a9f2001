namespace Grimhold;

/// <summary>The buttons along the lower edge of the home screen; the open one is wider.</summary>
public sealed class GameTabbar : Component
{
    public enum Tabbar { Shop, Craft, Fight, Heroes, Upgrade, Endless }

    const float Wider = 1.25f;

    /// <summary>The row is laid out for at least so many buttons: fewer are no wider, and stand in the middle.</summary>
    const int LeastButtons = 5;

    /// <summary>The buttons, one for each Tabbar.</summary>
    public List<TabbarCursor> _Cursors;
    public float _timeToChangeTabSize = 0.3f;

    /// <summary>Tells whether the player can leave the tab: lessons keep him there.</summary>
    public bool canChangeTab = true;

    int _currentIndex = -1;

    protected override void OnStarted()
    {
        var home = HomeController.instance!;
        for (int i = 0; i < _Cursors.Count; i++) _Cursors[i].Node.IsOn = HomeController.HasTab((Tabbar)i);
        var last = Game.lastTabSelect;
        home.ShowTab(HomeController.HasTab(last) ? last : Tabbar.Fight);
    }

    public void OnTabButtonClicked(int index)
    {
        if (canChangeTab) HomeController.instance?.ShowTab((Tabbar)index);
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
