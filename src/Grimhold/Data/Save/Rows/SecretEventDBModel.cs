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
    /// The dealt cards joined by "#", each of six numbers joined by "_".
    public string? listItem { get; set; }
    /// Ids of the opened cards joined by "#".
    public string? listItemHasOpen { get; set; }
    /// Grand prizes won, kept from board to board.
    public string? listGrandPrizeHasOpen { get; set; }
    public int isWinGrandPrize { get; set; }
}
