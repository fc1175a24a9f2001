namespace Grimhold;

/// <summary>
/// Lets a button put a link to the game on the clipboard that tells who has invited. Without a page to link to, there is no button.
/// </summary>
public sealed class InviteUserController : Component
{
    /// <summary>The place in the game from which the invitation goes out.</summary>
    public string type = "";

    static string Page => Definitions.Get<Addresses>().storePage;

    protected override void OnStarted() => Node.IsOn = Page.Length > 0;

    public void ShareLink()
    {
        var inviter = $"{AppsFlyerHelper.Referrer}={GameServer.PublicId}";
        var action = $"{AppsFlyerHelper.InviteAction}={Uri.EscapeDataString(type)}";
        Device.Clipboard = $"{Page}{(Page.Contains('?') ? '&' : '?')}{inviter}&af_channel=QuorlInvite&{action}";
        Main.ShowAlertAutoHide(Texts.Get("copied"));
    }
}
