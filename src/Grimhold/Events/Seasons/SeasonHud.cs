namespace Grimhold;

/// <summary>On a battle's screen: the widget of the event of these days. Opening and trial battles have none.</summary>
public sealed class SeasonHud : Component
{
    protected override void OnStarted()
    {
        if (GamePlayController.instance is { isTutorial: false, isTrial: false } && Seasons.GetInstance().Current is { } current) current.BattleWidget.Copy(Node);
    }
}
