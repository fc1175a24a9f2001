namespace Grimhold;

/// <summary>Hides the castle's machines: they stay at home, unless the tuning from outside takes them along.</summary>
public sealed class EndlessCannonUIControl : Component
{
    public List<Node> listCannonObj;

    protected override void OnStarted()
    {
        foreach (var cannon in listCannonObj) cannon.IsOn = !Remote.hideCannonEndless;
    }
}
