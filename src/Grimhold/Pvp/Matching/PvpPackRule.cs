/*
 * Decides what a store purchase of duel goods pays out, with both kinds of pack looked up in the
 * store data by the name of the screen that sells them.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The packs of duel energy and duel points.</summary>
public sealed class PvpPackRule : PackRule
{
    const int EnergyInPack = 10;

    public static int EnergyPack => SoldBy(nameof(PvpPopupEnergyUI))[0].packID;
    public static List<StorePackData.Pack> PointPacks => SoldBy(nameof(PvpPunchPackUI));

    static List<StorePackData.Pack> SoldBy(string screen) =>
        Definitions.Get<StorePackData>().listStorePackID.Find(entry => entry.name == screen)!.listPack;

    public override bool Covers(int packID) => packID == EnergyPack || PointPacks.Exists(pack => pack.packID == packID);

    public override void Fill(Purchase purchase)
    {
        // An id outside the point packs falls through to 10 energy, so Covers has to be true
        // first.
        if (PointPacks.Find(pack => pack.packID == purchase.PackID) is { } points) purchase.Set(PVPPoint, points.punchPoint);
        else purchase.Set(PVPEnergy, EnergyInPack);
    }
}
