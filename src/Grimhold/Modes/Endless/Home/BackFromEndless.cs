namespace Grimhold;

/// <summary>Whoever comes back from the endless road finds its screen open, and is in the campaign again.</summary>
sealed class BackFromEndless : HomePopup
{
    public override int Order => Return;
    public override bool IsDue => Game.gamePlayType == GamePlayType.EndLess;

    public override void Show()
    {
        if (HomeController.instance is not { curHomeTab: HomeTab.Endless }) GamePopupController.instance?.ShowPopupNewEndless();
        Game.gamePlayType = GamePlayType.Campain;
    }
}
