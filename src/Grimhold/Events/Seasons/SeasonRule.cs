namespace Grimhold;

/// <summary>
/// A check of the content: the dates of the yearly events can be read, and none begins while the pages of another still stand.
/// </summary>
sealed class SeasonRule : ContentRule
{
    public override void Check(ContentCheck check)
    {
        var all = new Seasons().All;
        foreach (var one in all)
        {
            if (one.Season == default) check.Fault("data", 0, $"the dates of {one.Term} can't be read");
            else if (all.FirstOrDefault(other => other != one && other.Season != default && Reaches(other, one.Season.Start)) is { } other)
                check.Fault("data", 0, $"{one.Term} begins before {other.Term} is gone");
        }
    }

    static bool Reaches(SeasonEvent other, DateTime moment) =>
        moment < other.Season.Latest(moment).End + (other.Removal - other.Season.End);
}
