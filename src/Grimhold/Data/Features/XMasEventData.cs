namespace Grimhold;

[DataFile("XMasEventManager")]
public class XMasEventData
{
    public string startDate = "", endDate = "";
    /// Deer that each gift takes.
    public List<int> numbDeerValue = [];
    public List<Gift> listItemEventPrize = [];

    /// Of the rows for one gift the first counts that fits the player's zone and VIP level.
    public class Gift : InAppModel
    {
        /// Which gift: 0 to 6.
        public int id;
        public int minZone, maxZone;
        public int vipLevel;
    }
}
