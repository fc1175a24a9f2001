namespace Grimhold;

/// <summary>Opens the endless road's screen for whoever comes back from it, and puts him into the campaign again.</summary>
sealed class BackFromEndless : HomePopup
{
    public override int Order => Return;
    public override bool IsDue => Game.gamePlayType == GamePlayType.EndLess;

    public override void Show()
    {
        if (GameTabbar.instance is not { Shown: GameTabbar.Tabbar.Endless }) GamePopupController.instance?.ShowPopupNewEndless();
        Game.gamePlayType = GamePlayType.Campain;
    }
}
