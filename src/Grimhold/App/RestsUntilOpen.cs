namespace Grimhold;

/// <summary>Lets a button that leads to a feature rest while that is shut, and tell when it opens.</summary>
public sealed class RestsUntilOpen : Component
{
    [Names("feature")] public string feature = "";

    protected override void OnStarted()
    {
        var door = FeatureLockData.Of(feature);
        if (!door.IsLocked) return;
        Get<Button>()!.IsInteractable = false;
        Node.GetBelow<Label>()!.Text = door.ShortCondition;
    }
}
