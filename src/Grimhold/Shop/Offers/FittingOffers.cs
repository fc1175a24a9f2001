/*
 * Picks pack numbers by the player's zone and by what isBought reports. Below zone 10 the list can
 * come out empty, and the caller then has to offer something else.
 */
namespace Grimhold;

/// <summary>Chooses the packs that are offered to a player who asks for an offer.</summary>
public static class FittingOffers
{
    public static List<int> Of(int zone, Predicate<int> isBought)
    {
        if (zone <= 5) return Missing(zone < 4 ? [20, 21] : [20, 21, 4000]);
        if (zone < 10) return Missing([3002, 3003]);
        // The first arm must stay on top: once 3011 and 3007 are bought it wins, whether 3006 is
        // or not.
        return (isBought(3011), isBought(3006)) switch
        {
            (true, _) when isBought(3007) => [3008, 3009, 3010, 3012],
            (true, false) => [3006],
            (true, true) => Rand.Range(0, 10) % 2 == 1 ? [3007, 3012] : [3007, 3008, 3009, 3010, 3012],
            (false, false) => [3011, 3006],
            (false, true) => Rand.Range(1, 100) % 3 != 0 ? [3011] : [3008, 3009, 3010, 3012]
        };

        List<int> Missing(List<int> packs) => packs.FindAll(pack => !isBought(pack));
    }
}
