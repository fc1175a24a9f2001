namespace Grimhold;

/// <summary>Begins and ends the events with a pass, which change with the day.</summary>
sealed class EditionsChange : DateChange
{
    public override void Run()
    {
        foreach (var pass in Seasons.GetInstance().All.OfType<EventPass>()) pass.BeginDay();
    }
}
