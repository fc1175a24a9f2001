namespace Grimhold;

[DataFile("XMasEventManager")]
public class XMasEventData
{
    public string startDate = "", endDate = "";
    /// <summary>How many deer each gift costs.</summary>
    public List<int> numbDeerValue = [];
    public List<Gift> listItemEventPrize = [];

    /// <summary>One row of a gift. Of the rows for the same gift the first counts that fits the player's zone and VIP level.</summary>
    public class Gift : InAppModel
    {
        /// <summary>The number of the gift that this row belongs to, 0 to 6.</summary>
        public int id;
        public int minZone, maxZone;
        public int vipLevel;
    }
}
