namespace Grimhold;

/// <summary>On a page of a tab: when it comes on, the top bar shows what the page's prices are in.</summary>
public sealed class ShowsMoney : Component
{
    public static Signal<List<Currency>> Wanted { get; } = new();

    /// <summary>For a while; with none the bar shows again what it showed before.</summary>
    public static Signal<List<Currency>?> Lent { get; } = new();

    public List<Currency> money = [];

    /// <summary>On a popup: the page behind it gets its own money back.</summary>
    public bool givesBack;

    protected override void OnEnabled()
    {
        if (givesBack) Lent.Raise(money);
        else Wanted.Raise(money);
    }

    protected override void OnDisabled()
    {
        if (givesBack) Lent.Raise(null);
    }
}
