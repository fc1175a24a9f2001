namespace Grimhold;

/// <summary>Begins and ends the events of the year, which change with the day.</summary>
sealed class EditionsChange : DateChange
{
    public override void Run()
    {
        foreach (var known in Seasons.GetInstance().All) known.BeginDay();
    }
}
