namespace Grimhold;

/// <summary>
/// What follows the calendar: it runs before the <see cref="DayReset"/>s, and also on dates that have been before. So it must give nothing.
/// </summary>
public abstract class DateChange : Hook
{
    public abstract void Run();
}
