namespace Grimhold;

public sealed partial class GamePopupController
{
    const string Boss = "PopupBoss";

    [Opens(Boss)]
    public void ShowPopupBoss() => Open<PopupController>(Boss);
}
