/*
 * Suggests the last user name, or the device's if there is none, and signs in with what
 * ServerReply.Plain leaves of the typed text.
 */
namespace Grimhold;

/// <summary>The popup that asks for the name under which the account appears on boards.</summary>
public sealed class PopupQuickLogin : Component
{
    public TextInput txtUserName;
    public Button btnLogin;

    string Typed => ServerReply.Plain(txtUserName.Text);

    protected override void OnStarted()
    {
        txtUserName.Text = Save.playerSaveLoginDBModel?.userName is { Length: > 0 } last ? last : Device.Name;
        txtUserName.Focus();
        txtUserName.ChooseAll();
        Check();
    }

    public void Check() => btnLogin.IsInteractable = Typed.Length > 0;

    public void QuickLogin()
    {
        // Without a name, or once the popup is no longer open, this stops before a channel is
        // noted or a login begins.
        if (Typed.Length == 0 || !Get<PopupController>()!.IsOpen) return;
        ProfileController.NoteChannel(ProfileController.Channel.Name);
        this.CloseOwnPopup();
        SaveGameVelmoraManager.Instance.LoginWithUserName(Device.Id, Typed);
    }
}
