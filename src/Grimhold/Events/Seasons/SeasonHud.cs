namespace Grimhold;

/// <summary>Puts the widget of the event of these days on a battle's screen. Opening and trial battles have none.</summary>
public sealed class SeasonHud : Component
{
    SeasonEvent? shown;

    protected override void OnStarted()
    {
        if (Battle is { isTutorial: false, isTrial: false }) shown = Seasons.GetInstance().Current;
        shown?.BattleWidget.Copy(Node);
    }

    protected override void OnFrame()
    {
        if (shown is not { IsShown: true }) Node.IsOn = false;
    }
}
