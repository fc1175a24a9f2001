namespace Grimhold;

/// <summary>The player's card: picture, name, how far he has come, and whether he is a VIP. It shows those that its template has.</summary>
public sealed class UserInfoUI : Component
{
    public Image imgHero;
    public Label? lblHeroName, lblLevel;
    public Node? imgVip;

    protected override void OnCreated()
    {
        Watch(SaveGameVelmoraManager.Changed, ReloadData);
        Listen(Profile.MainHeroChanged, ReloadData);
        Listen(Wallet.Changed, ShowVip); // it comes with a purchase
    }

    public void ReloadData()
    {
        imgHero.Sprite = Avatars.Own;
        lblHeroName?.Text = (SaveGameVelmoraManager.IsLinked ? Save.playerSaveLoginDBModel!.userName : GuestName) ?? "";
        lblLevel?.Text = $"{Texts.Get("Level")} {StagePlace.Cleared.Index}";
        ShowVip();
    }

    /// <summary>The name that the save gives to who has no account, in the player's language.</summary>
    static string? GuestName => Player.name?.Replace("Guest", Texts.Get("guest"));

    void ShowVip() => imgVip?.IsOn = Player.vipLevel > 1;

    public void ProfileAction() => Main.ShowPopupProfile();
}
