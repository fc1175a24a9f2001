namespace Grimhold;

/// <summary>Opens the boss event's popup for whoever comes back from it, and puts him into the campaign again.</summary>
sealed class BackFromBoss : HomePopup
{
    public override int Order => Return;
    public override bool IsDue => Game.gamePlayType == GamePlayType.Boss;

    public override void Show()
    {
        GamePopupController.instance?.ShowPopupBoss();
        Game.gamePlayType = GamePlayType.Campain;
    }
}
