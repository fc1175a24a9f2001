/*
 * Shows the account's id while the game is linked, and begins the ways to link it. Where the
 * platform has a social service, LinkAction goes through that; elsewhere it opens the popup that
 * asks for a name. A game that is already linked is left alone by both.
 */
namespace Grimhold;

/// <summary>The profile popup: the player's card, his statistics, and his account.</summary>
public sealed class ProfileController : Component
{
    /// <summary>
    /// The number goes into the preferences as lastChannelLogin, so changing one would alter what a
    /// stored value means.
    /// </summary>
    public enum Channel { Social = 1, Phone = 2, Name = 4 }

    public Label lblID;

    public static void NoteChannel(Channel channel)
    {
        Prefs.SetInt("lastChannelLogin", (int)channel);
        Prefs.Save();
    }

    protected override void OnCreated()
    {
        Analytics.Log("show_popup_profile");
        Watch(SaveGameVelmoraManager.Changed, LoadUserData);
    }

    public void LoadUserData()
    {
        lblID.Node.IsOn = SaveGameVelmoraManager.IsLinked;
        // The id is read only while linked; without a link the login row may be missing.
        if (lblID.Node.IsOn) lblID.Text = Texts.Format("id_label", ServerReply.Plain(Save.playerSaveLoginDBModel!.userId));
    }

    /// <summary>Links the game to an account, by the way that this system has.</summary>
    public void LinkAction()
    {
        if (Platform.Now.Social is null) ShowQuickLogin();
        else loginWithFBAction();
    }

    public void ShowQuickLogin()
    {
        if (!SaveGameVelmoraManager.IsLinked) PopupManager.Open("PopupQuickLogin");
    }

    public void loginWithFBAction() => Link(Channel.Social, "login_facebook", SaveGameVelmoraManager.Instance.LoginWithFb);
    public void loginWithGGAction() => Link(Channel.Phone, "login_google", SaveGameVelmoraManager.Instance.LoginWithGG);

    static void Link(Channel channel, string report, Action begin)
    {
        if (SaveGameVelmoraManager.IsLinked) return;
        NoteChannel(channel);
        begin();
        Analytics.Log(report);
    }
}
