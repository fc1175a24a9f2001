namespace Grimhold;

/// <summary>The events with a pass begin and end with a day.</summary>
sealed class EditionsChange : DateChange
{
    public override void Run()
    {
        foreach (var pass in Seasons.GetInstance().All.OfType<EventPass>()) pass.BeginDay();
    }
}
