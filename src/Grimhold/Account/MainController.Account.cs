namespace Grimhold;

public sealed partial class MainController
{
    const string Ranking = "PopupTopUser";

    [Opens(Ranking)]
    public void ShowPopupTopUser() => PopupManager.OpenKept(Ranking);

    /// <summary>Sends the power of the player's line-up to the ranking if it is his best. The castle's screen reports it.</summary>
    public void RankPower(long power) => TopUserManager.GetInstance().CheckTopCP(power);

    public void ShowPopupNotificationMoneyPush() => PopupManager.Open("PopupNotificationMoney");

    public void ShowPopupUnlink(Action unlink) =>
        ShowPopupConfirm("", Texts.Get("unlink_account_msg"), Texts.Get("unlink"), unlink, loses: true);

    /// <summary>Opens the player's profile. With autologin, signing in begins at once.</summary>
    public void ShowPopupProfile(bool autologin = false)
    {
        var profile = Open<ProfileController>("PopupSystemProfile");
        if (autologin) profile.LinkAction();
    }
}
