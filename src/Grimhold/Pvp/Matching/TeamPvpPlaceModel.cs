namespace Grimhold;

/// <summary>The place on the board of one of the opponent's fighters.</summary>
public sealed class TeamPvpPlaceModel
{
    /// <summary>The slot where he stands; off the board unless the record names one.</summary>
    public int place = -1;
    public int heroId;
}
