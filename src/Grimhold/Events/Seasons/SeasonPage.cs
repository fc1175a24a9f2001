namespace Grimhold;

/// <summary>On every popup of a yearly event: it closes with a word when the event goes, and a battle waits behind it.</summary>
public sealed class SeasonPage : Component
{
    SeasonEvent? of;

    public static PopupController? Open([Names("template")] string template, SeasonEvent of)
    {
        if (PopupManager.Open(template) is not { } popup) return null;
        popup.Node.Add<SeasonPage>().of = of;
        popup.Node.Add<BattleHold>();
        return popup;
    }

    protected override void OnFrame()
    {
        if (of is not { IsShown: false }) return;
        of = null;
        var popup = Get<PopupController>()!;
        if (PopupManager.Instance.Top == popup) MainController.GetInstance().ShowAlertAutoHide(Texts.Get("event_over"));
        popup.ClosePopup();
    }
}
