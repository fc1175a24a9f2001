namespace Grimhold;

/// <summary>Lets the top bar show what a page's prices are in, as long as the page is on.</summary>
public sealed class ShowsMoney : Component
{
    public static Signal<List<Currency>> Wanted { get; } = new();

    /// <summary>Raised when the top bar is to show other currencies for a while; with none it shows again what it showed before.</summary>
    public static Signal<List<Currency>?> Lent { get; } = new();

    public List<Currency> money = [];

    /// <summary>Set it on a popup that covers a page: when it closes, the page gets its own money back.</summary>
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
