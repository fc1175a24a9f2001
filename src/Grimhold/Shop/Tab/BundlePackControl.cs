namespace Grimhold;

/// <summary>The padlock on a button for the battle's idle aids, until the player may use them.</summary>
public sealed class BundlePackControl : Component
{
    public Node lockObj;
    public Label lblCondition;

    protected override void OnEnabled()
    {
        lockObj.IsOn = StagePlace.Cleared.Index < Remote.bundlePackLevelUnlock;
        lblCondition.Text = Texts.Format("stage_number", Remote.bundlePackLevelUnlock);
    }

    public void TellWhen() => Main.ShowAlert("", Texts.Format("level_unlock", Remote.bundlePackLevelUnlock));
}
