namespace Grimhold;

/// <summary>The castle's machines stay at home, unless the tuning from outside takes them along.</summary>
public sealed class EndlessCannonUIControl : Component
{
    public List<Node> listCannonObj;

    protected override void OnStarted()
    {
        foreach (var cannon in listCannonObj) cannon.IsOn = !Remote.hideCannonEndless;
    }
}
