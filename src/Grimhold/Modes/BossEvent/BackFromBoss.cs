namespace Grimhold;

/// <summary>Whoever comes back from a boss finds the bosses' popup open.</summary>
sealed class BackFromBoss : HomePopup
{
    public override int Order => Return;
    public override bool IsDue => Game.gamePlayType == GamePlayType.Boss;

    public override void Show() => GamePopupController.instance?.ShowPopupBoss();
}
