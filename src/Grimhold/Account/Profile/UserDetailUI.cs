/*
 * Redraws the account part through its watch on SaveGameVelmoraManager.Changed, from three facts:
 * whether the game is linked, whether a server address is set, and whether a last sync is
 * recorded.
 */
namespace Grimhold;

/// <summary>Shows whether the game is linked, and the ways to change that.</summary>
public sealed class UserDetailUI : Component
{
    public Label lblNotes, lastTimeSync;
    public Node lblWarning, linkAccountObj, unLinkAccount, btnLinkFb, btnLinkGoogle;

    protected override void OnCreated() => Watch(SaveGameVelmoraManager.Changed, ReloadUserData);

    public void ReloadUserData()
    {
        bool isLinked = SaveGameVelmoraManager.IsLinked;
        bool isElsewhere = ServiceSettings.GetInstance().Address is not null; // the game's own server would break with this machine
        bool isCopied = Save.playerSaveLoginDBModel?.lastimeSync is { Length: > 0 };
        // The first case that fits wins: a linked game without a server address gets
        // account_linked_here even if a sync is recorded, and account_not_copied is left for one
        // with an address but no sync.
        if (!isLinked) lblNotes.Term = "link_account";
        else if (!isElsewhere) lblNotes.Term = "account_linked_here";
        else if (isCopied) lblNotes.Term = "account_linked";
        else lblNotes.Term = "account_not_copied";
        lblWarning.IsOn = !isLinked && isElsewhere;
        linkAccountObj.IsOn = !isLinked;
        unLinkAccount.IsOn = isLinked;
        lastTimeSync.Node.IsOn = isLinked;
        btnLinkFb.IsOn = btnLinkGoogle.IsOn = !isLinked && Platform.Now.Social is not null;
        // A missing or unreadable time becomes a dash; the escaped colon stays a colon in every
        // culture.
        lastTimeSync.Text = Texts.Format("last_sync",
            Clock.TryRead(Save.playerSaveLoginDBModel?.lastimeSync, out var time) ? $"{time:yyyy-MM-dd HH\\:mm}" : "-");
    }

    public void UnLinkAccount() => Main.ShowPopupUnlink(SaveGameVelmoraManager.Instance.UnlinkAccount);

    public void ShowPopupConfirm() => PopupManager.Open("PopupConfirmAccount");
}
