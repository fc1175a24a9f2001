namespace Grimhold;

/// <summary>The two rotations of packs: the starter packs, and the bonus packs that follow them.</summary>
public sealed class BonusPackManager : Store<BonusPackManager>
{
    const int Hour = 3600;

    public PackRotation Starter { get; private set; } = null!;
    public PackRotation Bonus { get; private set; } = null!;

    public static bool IsStarterBought => PackMarksRule.HasStarter.Value;

    protected override void Load()
    {
        var rows = Db.Table<BonusPackDBModel>();
        Starter = new(rows.Find(row => row.id == 1) ?? new() { id = 1 }, 72 * Hour, 5 * Hour);
        Bonus = new(rows.FindLast(row => row.id != 1) ?? new() { id = 2 }, Hour / 2, Hour / 2);
    }

    /// <summary>The bonus packs, from the one that is up now on, without those whose hero the player has.</summary>
    public List<int> BonusPacks()
    {
        var packs = ListIAPManager.GetInstance().GetlistBonusPack().Where(pack => !HeroPacks.HoldsOwnedHero(pack))
            .Select(pack => pack.packID).ToList();
        var bought = PackMarksRule.BonusPacks;
        return Bonus.From(packs, pack => !bought.Contains($"{pack}"));
    }

    /// <summary>The packs of coins and scrap, which change with the bonus packs.</summary>
    public List<int> ResourcePacks() => Bonus.From(Between(40, 49), _ => true);

    /// <summary>The starter packs that the player can still have.</summary>
    public static List<int> StarterPacks() => Between(20, 29).FindAll(pack => !IAPStoreManager.GetInstance().CheckIAPPackage(pack));

    static List<int> Between(int first, int last) =>
        ListIAPManager.GetInstance().listInAppIAP.listInAppModel.ConvertAll(pack => pack.packID)
            .FindAll(pack => pack >= first && pack <= last);
}
