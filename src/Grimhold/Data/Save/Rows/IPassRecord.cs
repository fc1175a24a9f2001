namespace Grimhold;

/// <summary>What the rows of the two events with a pass have in common.</summary>
public interface IPassRecord
{
    /// <summary>The edition of the event to which the row belongs.</summary>
    int id { get; set; }
    int eventPoint { get; set; }
    /// <summary>How many tickets the player has.</summary>
    int numbKnife { get; set; }
    int vipLevel { get; set; }
    /// <summary>1 once the golden track of the pass is open, else 0.</summary>
    int battlePass { get; set; }
    /// <summary>The index of the step up to which the player claimed last.</summary>
    int giftID { get; set; }
    string? goldenPassGift { get; set; }
    string? freeGift { get; set; }
    int eventStatus { get; set; }
    /// <summary>The time at which the last ticket was collected, and how many were on that day.</summary>
    string? timeTicketShow { get; set; }
    int TicketsOfDay { get; set; }
}
