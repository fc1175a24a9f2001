namespace Grimhold;

/// <summary>Where a fighter of the opponent stands.</summary>
public sealed class TeamPvpPlaceModel
{
    /// <summary>Off the board unless the record names one.</summary>
    public int place = -1;
    public int heroId;
}
