namespace Grimhold;

/// <summary>The map of a zone with its ten stages.</summary>
public sealed class MapZoneUI : Component
{
    public Image imgMap;
    public List<MapLevel> levelMapsTranform;
    /// <summary>The stepping stones to the first stage, and then those from each stage to the next.</summary>
    public List<MapLineUI> linesObj;

    public Zone Zone { get; private set; }

    public void UpgradeMapDataWithZone(Zone zone)
    {
        Zone = zone;
        imgMap.Sprite = zone.Map;
        linesObj[0].SetLineState(zone.IsReached);
        for (int i = 0; i < levelMapsTranform.Count; i++)
        {
            levelMapsTranform[i].UpdateData(zone.Stage(i + 1));
            linesObj[i + 1].SetLineState(levelMapsTranform[i].IsWon);
        }
    }
}
