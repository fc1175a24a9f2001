namespace Grimhold.Bench;

/// <summary>How a stage went for somebody, and what that says about it.</summary>
readonly record struct Trial(PlayStyle Style, StageRecord Stage)
{
    const double Step = 0.1;
    /// <summary>From which part of what he may suffer on a stage was nearly unfair, and up to which it has room to get tougher.</summary>
    const double Nearly = 0.8, Room = 0.5;

    /// <summary>The part of the defeats in a row, or of the minutes, that the stage may have cost him. Above 1 it was unfair.</summary>
    double Suffered => Math.Max((double)Stage.InARow / Style.MostInARow, Stage.Minutes / Style.MostMinutes);

    /// <summary>How much less blood the stage needs, in logarithms.</summary>
    public double Easier => Suffered > 1 || !Stage.IsWon ? Step * Math.Max(1, Suffered) : 0;
    public bool IsNearlyUnfair => Suffered > Nearly;
    public bool HasRoom => Suffered <= Room;
}
