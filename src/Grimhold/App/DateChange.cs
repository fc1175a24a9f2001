namespace Grimhold;

/// <summary>
/// What a feature does on each change of the date: it runs before the <see cref="DayReset"/>s, and also on dates that have been before. So
/// it must give nothing.
/// </summary>
public abstract class DateChange : Hook
{
    public abstract void Run();
}
