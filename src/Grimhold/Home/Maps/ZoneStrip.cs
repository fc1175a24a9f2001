namespace Grimhold;

/// <summary>
/// The strip on the map of the world that tells of the page's zone: its name, its stars, and whether one of its chests waits.
/// </summary>
public sealed class ZoneStrip : Component
{
    public Label lblZoneName, lblZoneStar;
    public Badge chestWaits;

    public void Show(int zoneID)
    {
        var zone = new Zone(zoneID);
        (lblZoneName.Text, lblZoneStar.Text) = (zone.Name, $"{zone.Stars}/{Zone.MostStars}");
        chestWaits.Ask(() => ZoneChests.CanClaim(zone));
    }
}
