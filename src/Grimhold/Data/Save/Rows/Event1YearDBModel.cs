using SQLite;

namespace Grimhold;

/// <summary>The player's progress in the anniversary event, in a single row whose id is the edition.</summary>
public sealed class Event1YearDBModel : IPassRecord
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int eventPoint { get; set; }
    public int numbKnife { get; set; }
    public int vipLevel { get; set; }
    public int battlePass { get; set; }
    public int giftID { get; set; }
    public int todayCandy { get; set; }
    /// <summary>The ids of the prizes claimed from the golden pass, joined by "_".</summary>
    public string? goldenPassGift { get; set; }
    public string? freeGift { get; set; }
    public int eventStatus { get; set; }
    public string? timeTicketShow { get; set; }
    public int x2Knife { get; set; }

    int IPassRecord.TicketsOfDay { get => todayCandy; set => todayCandy = value; }
}
