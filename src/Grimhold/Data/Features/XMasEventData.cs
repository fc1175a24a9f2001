namespace Grimhold;

[DataFile("XMasEventManager")]
public class XMasEventData
{
    public string startDate = "", endDate = "";
    /// <summary>Deer that each gift takes.</summary>
    public List<int> numbDeerValue = [];
    public List<Gift> listItemEventPrize = [];

    /// <summary>Of the rows for one gift the first counts that fits the player's zone and VIP level.</summary>
    public class Gift : InAppModel
    {
        /// <summary>Which gift: 0 to 6.</summary>
        public int id;
        public int minZone, maxZone;
        public int vipLevel;
    }
}
