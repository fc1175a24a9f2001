namespace Grimhold;

/// <summary>The popup that tells the player of a new version.</summary>
public sealed class PopupNewVersionNotes : Component
{
    public Label lblVersion;

    protected override void OnCreated() => lblVersion.Text = Texts.Format("new_version_number", GameVersion.Number);
}
