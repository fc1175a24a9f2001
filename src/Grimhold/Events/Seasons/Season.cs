namespace Grimhold;

/// <summary>One year's run of an event.</summary>
public readonly record struct Season(DateTime Start, DateTime End)
{
    /// <summary>Reads the dates of an event; none if one can't be read.</summary>
    public static Season? Read(string startDate, string endDate) =>
        Clock.TryRead(startDate, out var start) && Clock.TryRead(endDate, out var end) && start < end ? new(start, end) : null;

    /// <summary>The same days in the last year in which they had begun by then.</summary>
    public Season Latest(DateTime now)
    {
        int years = now.Year - Start.Year;
        if (Start.AddYears(years) > now) years--;
        return new(Start.AddYears(years), End.AddYears(years));
    }
}
