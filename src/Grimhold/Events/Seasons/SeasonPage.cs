namespace Grimhold;

/// <summary>
/// Closes the popup of a yearly event with a word when the event goes, and lets a battle wait behind it. It lies on each of them.
/// </summary>
public sealed class SeasonPage : Component
{
    SeasonEvent? of;
    Season opened;

    /// <summary>Set it while the player is in the middle of something: then the page stays.</summary>
    [NotCopied] public bool IsBusy { get; set; }

    /// <summary>Tells whether the event has gone, or the clock has leapt into another year's.</summary>
    public bool IsOver => of is not null && (!of.IsShown || of.Season != opened);

    public static PopupController Open([Names("template")] string template, SeasonEvent of)
    {
        var popup = PopupManager.Open(template);
        var page = popup.Node.Add<SeasonPage>();
        page.of = of;
        page.opened = of.Season;
        popup.Node.Add<BattleHold>();
        return popup;
    }

    protected override void OnFrame()
    {
        if (IsBusy || !IsOver) return;
        Get<PopupController>()!.ClosePopup();
        Main.ShowAlert(Texts.Get(of!.Term), Texts.Get("event_over"));
        if (PopupManager.Instance.Top is { } alert && alert.Get<BattleHold>() is null) alert.Node.Add<BattleHold>();
        of = null;
    }
}
