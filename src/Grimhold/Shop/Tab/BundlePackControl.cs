namespace Grimhold;

/// <summary>The padlock on a link of the shop, until the player can use what is sold there.</summary>
public sealed class BundlePackControl : Component
{
    /// <summary>The feature that needs it; empty for the battle's idle aids.</summary>
    [Names("feature")] public string feature = "";

    public Node lockObj;
    public Label lblCondition;

    int Opening => feature.Length > 0 ? FeatureLockData.Of(feature).Opening.Index : Remote.bundlePackLevelUnlock;

    protected override void OnEnabled()
    {
        lockObj.IsOn = StagePlace.Cleared.Index < Opening;
        lblCondition.Text = Texts.Format("stage_number", Opening);
    }

    public void TellWhen() => Main.ShowAlert("", Texts.Format("level_unlock", Opening));
}
