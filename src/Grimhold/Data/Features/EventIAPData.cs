namespace Grimhold;

/// <summary>
/// Which packs the event offer shows from which stage on. The first that the player has passed counts, so the latest stands first.
/// </summary>
[DataFile("EventIAPUICheck")]
public class EventIAPData
{
    public List<IAPLevelRequest> listIAPRequest = [];
}

public class IAPLevelRequest
{
    public int levelRequest;
    public List<int> iapPackID = [];
}
