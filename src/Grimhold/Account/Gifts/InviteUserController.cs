namespace Grimhold;

/// <summary>
/// On a button: puts a link to the game on the clipboard that tells who has invited. Without a page to link to, there is no button.
/// </summary>
public sealed class InviteUserController : Component
{
    /// <summary>From where in the game the invitation went out.</summary>
    public string type = "";

    static string Page => Definitions.Get<Addresses>().storePage;

    protected override void OnStarted() => Node.IsOn = Page.Length > 0;

    public void ShareLink()
    {
        Device.Clipboard =
            $"{Page}{(Page.Contains('?') ? '&' : '?')}{AppsFlyerHelper.Referrer}={GameServer.PublicId}&af_channel=QuorlInvite&"
                + $"{AppsFlyerHelper.InviteAction}={Uri.EscapeDataString(type)}";
        Main.ShowAlertAutoHide(Lang.getString("copied"));
    }
}
