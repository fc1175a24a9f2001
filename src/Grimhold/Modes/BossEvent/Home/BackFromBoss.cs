namespace Grimhold;

/// <summary>Whoever comes back from the boss event finds its popup open, and is in the campaign again.</summary>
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
