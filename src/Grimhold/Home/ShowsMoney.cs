namespace Grimhold;

/// <summary>On a page of a tab: when it comes on, the top bar shows what the page's prices are in.</summary>
public sealed class ShowsMoney : Component
{
    public static Signal<List<BarMoney>> Wanted { get; } = new();

    public List<BarMoney> money = [];

    protected override void OnEnabled() => Wanted.Raise(money);
}
