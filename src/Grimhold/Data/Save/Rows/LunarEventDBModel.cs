using SQLite;

namespace Grimhold;

/// <summary>The player's progress in the event of the lunar new year, in a single row whose id is the edition.</summary>
public sealed class LunarEventDBModel : IPassRecord
{
    [PrimaryKey, Unique] public int id { get; set; }
    public int numbKnife { get; set; }
    public int eventPoint { get; set; }
    public int vipLevel { get; set; }
    public int battlePass { get; set; }
    public int giftID { get; set; }
    public int todayKnife { get; set; }
    /// <summary>The ids of the prizes claimed from the golden pass, joined by "_".</summary>
    public string? goldenPassGift { get; set; }
    public string? freeGift { get; set; }
    public string? startTime { get; set; }
    public string? endTime { get; set; }
    public string? timeTicketShow { get; set; }
    public int eventStatus { get; set; }

    int IPassRecord.TicketsOfDay { get => todayKnife; set => todayKnife = value; }
}
