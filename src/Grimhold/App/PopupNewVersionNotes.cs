namespace Grimhold;

/// <summary>Says that the player has a new version.</summary>
public sealed class PopupNewVersionNotes : Component
{
    public Label lblVersion;

    protected override void OnCreated() => lblVersion.Text = Texts.Format("new_version_number", GameHost.Version);
}
