using System.Globalization;
using static Grimhold.UserDetailManager.UserCatalogDetail;
using Need = Grimhold.UserDetailManager.UserCatalogDetail;

namespace Grimhold;

/// <summary>One pack on sale each day, chosen by what the player lacks. While he lacks the same, the kinds of packs take turns.</summary>
public sealed class SaleOffManager : Store<SaleOffManager>
{
    const int LastAllyPack = 307;

    public List<PackSaleOffDBModel> listSaleOffDBModel = [];

    static SaleOffData Packs => Definitions.Get<SaleOffData>();
    static string Today => Clock.Now.ToString(Clock.DayFormat, CultureInfo.InvariantCulture);

    protected override void Load() => listSaleOffDBModel = Db.Table<PackSaleOffDBModel>();

    /// <summary>Tells whether there are sales. Who has bought something has a switch of his own.</summary>
    static bool IsOn => Remote.saleOff && (Remote.spendUserSaleOff || Prefs.GetInt("PurchasePlayer") == 0);

    /// <summary>The sale of today, made when it is first asked for; none while sales are switched off.</summary>
    public PackSaleOffDBModel? curSaleOffDBModel =>
        !IsOn ? null : listSaleOffDBModel.FindLast(row => row.dateCreate == Today) ?? CreateSaleOffPack();

    /// <summary>The pack of a sale. A day on which nothing was lacking offers coins.</summary>
    public static int PackOf(PackSaleOffDBModel row) => row.packID == 0 ? Packs.packCoins[0] : row.packID;

    /// <summary>Notes that a pack was bought: if it is today's, the sale is over.</summary>
    public void Close(int packID)
    {
        if (curSaleOffDBModel is not { } row || PackOf(row) != packID) return;
        row.buy = row.finish = 1;
        Db.Save(row);
    }

    PackSaleOffDBModel CreateSaleOffPack()
    {
        var row = new PackSaleOffDBModel
        {
            id = listSaleOffDBModel.Select(known => known.id).DefaultIfEmpty().Max() + 1,
            dateCreate = Today
        };
        if (ChooseNeed() is { } need)
        {
            row.packID = PackFor(KindAfter(listSaleOffDBModel.LastOrDefault(), need), need);
            row.userType = (int)need;
        }
        Db.Save(row);
        listSaleOffDBModel.Add(row);
        return row;
    }

    /// <summary>
    /// The needs in the order in which sales look at them: what matters most at this point of the campaign comes first. The kinds of packs
    /// follow each other in this order, too.
    /// </summary>
    static Need[] Cycle => Player.zoneID switch
    {
        <= 2 => [NoCoins, NoGem, LessItems, LessAllies],
        <= 4 => [NoGem, LessItems, NoCoins, LessAllies],
        <= 6 => [LessAllies, LessItems, NoGem, NoCoins],
        _ => [LessItems, LessAllies, NoGem, NoCoins]
    };

    static bool Lacks(Need need) => need switch
    {
        NoCoins => Player.money < Player.zoneID * 20000,
        NoGem => Player.diamond < 100 || Habits.IsOften(Habits.GemRefusals),
        LessItems => Profile.GetNumbEpicItem() < Player.zoneID,
        _ => Player.zoneID >= 3 && Save.GetNumbAlliesEpic() < 2
    };

    static Need? ChooseNeed()
    {
        var lacking = Cycle.Where(Lacks).Cast<Need?>().FirstOrDefault();
        if (Player.zoneID is 5 or 6) return lacking == NoCoins ? Rand.Of(Cycle) : lacking;
        return lacking ?? Rand.Of(Cycle);
    }

    static Need KindAfter(PackSaleOffDBModel? last, Need need) =>
        last?.userType == (int)need && KindOf(last.packID) is { } kind ? Cycle[(Array.IndexOf(Cycle, kind) + 1) % Cycle.Length] : need;

    /// <summary>The need that a pack serves. After the last of the allies' packs the round begins anew.</summary>
    static Need? KindOf(int pack)
    {
        if (Packs.packCoins.Contains(pack)) return NoCoins;
        if (Packs.packGem.Contains(pack)) return NoGem;
        if (Packs.packEpicItem.Contains(pack) || Packs.packLegendaryItem.Contains(pack)) return LessItems;
        if (Packs.packAllies.Contains(pack) && pack != LastAllyPack) return LessAllies;
        return null;
    }

    /// <summary>The pack for a need. Beginners get the small packs of money, and everybody the items that suit his hero.</summary>
    static int PackFor(Need kind, Need need) => kind switch
    {
        NoCoins => Player.zoneID <= 2 ? Packs.packCoins[0] : Rand.Of(Packs.packCoins),
        NoGem => Player.zoneID <= 2 && need != NoCoins ? Packs.packGem[0] : Rand.Of(Packs.packGem),
        LessItems =>
            (Player.zoneID > 5 ? Packs.packLegendaryItem : Packs.packEpicItem)[Player.mainHero is 2 or 3 ? Player.mainHero - 1 : 0],
        _ => Rand.Of(Packs.packAllies)
    };
}
