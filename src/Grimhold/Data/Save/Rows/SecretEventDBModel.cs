using SQLite;

namespace Grimhold;

public sealed class SecretEventDBModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int eventID { get; set; }
    public string? name { get; set; }
    public string? startDate { get; set; }
    public string? endDate { get; set; }
    public int status { get; set; }
    /// <summary>The cards on the board, joined by "#", each of six numbers joined by "_".</summary>
    public string? listItem { get; set; }
    /// <summary>The ids of the opened cards, joined by "#".</summary>
    public string? listItemHasOpen { get; set; }
    /// <summary>The grand prizes that were won, kept from board to board.</summary>
    public string? listGrandPrizeHasOpen { get; set; }
    public int isWinGrandPrize { get; set; }
}
