using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>
/// A pack of things that nobody in the squad would put on any more brings at least the gems that its price buys elsewhere.
/// </summary>
sealed class OutgrownPackRule : PackRule
{
    /// <summary>The packs that hold nothing but gems, and are always on sale.</summary>
    const int LastGemPack = 6;

    static ListIAPManager Catalogue => ListIAPManager.GetInstance();

    public override bool Covers(int packID) => Catalogue.GetInAppModelWithPackID(packID) is { iapType: IAPType.Item };

    public override void Fill(Purchase purchase)
    {
        var things = purchase.Rewards.FindAll(reward => reward.Kind <= ItemArtifact);
        if (things.Count > 0 && !things.Exists(IsOfUse))
            purchase.Set(Gem, Math.Max(purchase.AmountOf(Gem), GemsFor(purchase.Pack!.priceUSD)));
    }

    /// <summary>Tells whether a thing, at its highest level, would beat what somebody in the squad wears.</summary>
    static bool IsOfUse(Reward thing)
    {
        var item = ItemStats.Preview(Definitions.Item(thing.Id)!, 1, thing.Rank);
        item.level = ItemStats.MaxLevel(item);
        return CastleManager.GetInstance().Squad.Any(hero => Equipment.Fits(item, hero) && IsBetterFor(hero));

        bool IsBetterFor(CharacterModel hero)
        {
            var scale = new ItemPower(hero);
            return Equipment.WornBy(hero, item.itemType) is not { } worn || scale.Of(item) > scale.Of(worn);
        }
    }

    static int GemsFor(float dollars)
    {
        var gems = Catalogue.listInAppIAP.listInAppModel.Where(pack => pack.packID <= LastGemPack && pack.priceUSD <= dollars)
            .MaxBy(pack => pack.priceUSD);
        return gems is null ? 0 : gems.gem + gems.gemBonusPack + GemsFor(dollars - gems.priceUSD);
    }
}
