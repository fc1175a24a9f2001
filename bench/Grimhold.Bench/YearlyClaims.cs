namespace Grimhold.Bench;

/// <summary>
/// What the player of the <see cref="Year"/> takes from one feature. A class made from this is found by its type, and one of it
/// lives through all days, so it can count.
/// </summary>
abstract class YearlyClaims
{
    /// <summary>
    /// Takes the day's gifts. The game has started on this day and stands at home with nothing open; so it is to be left.
    /// </summary>
    public abstract void Claim(DateOnly day);

    /// <summary>What did not hold, asked after the last day.</summary>
    public abstract IEnumerable<string> Faults(int days);

    /// <summary>The feature's line in the report.</summary>
    public abstract string Summary { get; }

    /// <summary>Plays lines of a tour; one that does not hold ends the run.</summary>
    protected static void Do(params string[] lines) => Year.Do(lines);

    /// <summary>Lets an opening popup settle, and closes whatever is open afterwards.</summary>
    protected static void CloseAll() => Year.CloseAll();
}
