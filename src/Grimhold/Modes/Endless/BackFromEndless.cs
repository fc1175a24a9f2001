namespace Grimhold;

/// <summary>Whoever comes back from the endless road finds its popup open.</summary>
sealed class BackFromEndless : HomePopup
{
    public override int Order => Return;
    public override bool IsDue => Game.gamePlayType == GamePlayType.EndLess;

    public override void Show() => GamePopupController.instance?.ShowPopupNewEndless();
}
