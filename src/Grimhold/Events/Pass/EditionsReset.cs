namespace Grimhold;

/// <summary>The events with a pass begin and end with a day.</summary>
sealed class EditionsReset : DayReset
{
    public override void Run(bool isFirst)
    {
        foreach (var pass in Seasons.GetInstance().All.OfType<EventPass>()) pass.BeginDay();
    }
}
