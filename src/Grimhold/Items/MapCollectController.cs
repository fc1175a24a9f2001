/*
 * Searches the zones in rising order for a material and writes one line for each hit, hiding its
 * node when there is none.
 */
namespace Grimhold;

/// <summary>The list of places where a material is found.</summary>
public sealed class MapCollectController : Component
{
    const int MostZones = 4;

    public Label lblPlaces;

    public void SetItemId(int material)
    {
        var places = new List<string>();
        for (int zone = 1; zone <= StagePlace.Last.zoneID && places.Count < MostZones; zone++)
        {
            StagePlace first = new(zone, 1), last = new(zone, StagePlace.ZoneStages);
            // The level at a zone's first stage answers for the whole range in the line; a zone
            // without one is skipped.
            if (MapManager.GetInstance().GetLevel(first.Entry) is { } level && level.GetListMaterialID().Contains(material))
                places.Add(Texts.Format("stage_in_city", first.CityName, $"{first.Index}–{last.Index}"));
        }
        Node.IsOn = places.Count > 0;
        lblPlaces.Text = string.Join('\n', places);
    }
}
