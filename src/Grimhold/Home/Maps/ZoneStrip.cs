namespace Grimhold;

/// <summary>On the map of the world: the zone of the page, its stars, and whether one of its chests waits.</summary>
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
