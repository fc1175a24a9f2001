namespace Grimhold;

/// <summary>
/// The packs that the event offer shows from each stage on. The first entry that the player has passed counts, so the latest stage stands
/// first.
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
