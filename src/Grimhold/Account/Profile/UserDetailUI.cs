namespace Grimhold;

/// <summary>Whether the game is linked, and the ways to change that.</summary>
public sealed class UserDetailUI : Component
{
    public Label lblNotes, lastTimeSync;
    public Node lblWarning, linkAccountObj, unLinkAccount, btnLinkFb, btnLinkGoogle;

    protected override void OnCreated() => Watch(SaveGameVelmoraManager.Changed, ReloadUserData);

    public void ReloadUserData()
    {
        bool isLinked = SaveGameVelmoraManager.IsLinked;
        bool isElsewhere = ServiceSettings.GetInstance().Address is not null; // the game's own server would break with this machine
        lblNotes.Term = !isLinked ? "link_account" : isElsewhere ? "account_linked" : "account_linked_here";
        lblWarning.IsOn = !isLinked && isElsewhere;
        (linkAccountObj.IsOn, unLinkAccount.IsOn, lastTimeSync.Node.IsOn) = (!isLinked, isLinked, isLinked);
        btnLinkFb.IsOn = btnLinkGoogle.IsOn = !isLinked && Platform.Now.Social is not null;
        lastTimeSync.Text = Texts.Format("last_sync", Clock.TryRead(Save.playerSaveLoginDBModel?.lastimeSync, out var time) ? $"{time:yyyy-MM-dd HH\\:mm}" : "-");
    }

    public void UnLinkAccount() => Main.ShowPopupUnlink(SaveGameVelmoraManager.Instance.UnlinkAccount);

    public void ShowPopupConfirm() => PopupManager.Open("PopupConfirmAccount");
}
