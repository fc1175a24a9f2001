/*
 * Prints a table with one row per stage and one column per price or gain, then the average
 * contents of a round of wooden chests. Run sets the progress to just before a stage and then
 * calls each column's function, so the same functions give other numbers in each row. Most of them
 * divide an amount by what a battle or an hour of taxes yields at that progress. The chests are
 * opened last, with the progress that the final stage of the list has left.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Bench;

/// <summary>
/// Tells what coins, gems and money buy along the campaign, and what luck brings, all measured by what a battle pays there: coins by its
/// coins, scrap by the scrap of a first win, research points by an hour of the cities' taxes.
/// </summary>
static class Prices
{
    static readonly int[] packs = [40, 41, 42, 43, 46, 47, 48, 49, 300, 301];

    static TreaSureModel Wooden => Definitions.Get<ListTreaSureModelSave>().Get(1)!;

    /// <summary>
    /// The amounts are functions because they must be worked out anew after each change of
    /// progress, while the names are made once. The list of packs has to stand above this field, as
    /// static fields are initialised in textual order and it is read here at once. The place of 10,
    /// 100 and 1000 gems in their array is also the index of the exchange offer, so 100 gems are
    /// offer 1 in the scrap and research columns too.
    /// </summary>
    static readonly (string Name, Func<double> Of)[] columns =
    [
        ("a battle's coins", () => BattlePay.Coins),
        ("a wooden chest costs", () => Battles(LootBoxes.PriceOf(Wooden, 1).Amount)),
        ("five cost", () => Battles(LootBoxes.PriceOf(Wooden, CaseOpening.Step).Amount)),
        ("weapon 12 at the market",
            () => Battles(new MarketOffer(BlackMarketManager.GetBlackMarketItemWithID(11)!, CoinsOnly: true).Price.Amount)),
        ("a free spin: scrap, in wins", () => Luck(Scrap) / BattlePay.Scrap),
        ("research, in hours", () => Luck(ResearchPoint) / HourOfTaxes),
        .. new[] { 10, 100, 1000 }.Select((gems, i) =>
            ($"{gems} gems", (Func<double>)(() => Battles(GemExchange.For(ExchangeType.Coins)[i].Amount)))),
        ("100 gems: scrap, in wins", () => GemExchange.For(ExchangeType.Scrap)[1].Amount / BattlePay.Scrap),
        ("100 gems: research, in hours", () => GemExchange.For(ExchangeType.ResearchPoints)[1].Amount / HourOfTaxes),
        ("pack 500, $4.99: research, in hours", () => Purchase.Of(ResearchPointPack.Id)!.AmountOf(ResearchPoint) / HourOfTaxes),
        .. packs.Select(pack => ($"pack {pack}, ${IAPMoneyController.Instance().GetTarrifWithID(pack)!._money}",
            (Func<double>)(() => Battles(Purchase.Of(pack)!.AmountOf(Coins))))),
    ];

    /// <summary>
    /// At least 1, so that a city without taxes does not lead to a division by zero.
    /// </summary>
    static double HourOfTaxes => Math.Max(CityTaxManager.GetInstance().TaxOf(60).Points, 1);

    static double Battles(double coins) => coins / BattlePay.Coins;

    /// <summary>
    /// Takes the first prize that is paid in this money, has no moneyType and no negative
    /// coinsLucky; First throws if there is none.
    /// </summary>
    static double Luck(BonusItems.BonusItemType money) =>
        LuckySpin.AmountOf(LuckySpin.Data.listPrize.First(prize =>
            prize.coinsLucky >= 0 && prize.moneyType is null && prize.bonusItemTypes == money));

    public static void Run(int[] stages) => Campaign.Open(() =>
    {
        Report.Head(["stage", .. columns.Select(column => column.Name)]);
        foreach (int stage in stages)
        {
            // The row for stage 60 is measured with the progress set to the place of stage 59.
            var before = StagePlace.At(stage - 1);
            ProgressCommand.Make($"{before.zoneID} {before.stageID}");
            Report.Row([$"{stage}", .. columns.Select(column => OstrelHelper.FormatGameMoney(Math.Round(column.Of(), 2)))]);
        }
        Console.WriteLine($"\n{CaseOpening.Round} wooden chests bring, with the free cases of their round: {Contents()}");
    });

    /// <summary>What a round of chests holds on average, each kind with its rarity.</summary>
    static string Contents()
    {
        const int Rounds = 400;
        var found = new Dictionary<string, double>();
        // Each pass opens one paid bundle of Step chests and one free case, whose number runs 1,
        // 2, 3, 4 and then starts again.
        for (int bundle = 0; bundle < Rounds * CaseOpening.Round / CaseOpening.Step; bundle++)
            foreach (var prize in CaseOpening.Open(Wooden, CaseOpening.Step, byKey: false)
                .Append(CaseOpening.OpenFree(bundle % 4 + 1)!.Value))
            {
                // Hero cards are summed under one name whatever their rarity; other rewards are
                // kept apart by rarity and kind.
                string kind = prize.Reward.Kind is MainHero ? "cards" : $"{Rarity.Of(prize.Reward)} {prize.Reward.Kind}";
                // Dividing by the rounds while adding gives the average of one round: 800 of a
                // kind over 400 rounds count as 2.
                found[kind] = found.GetValueOrDefault(kind) + prize.Reward.Amount / (double)Rounds;
            }
        return string.Join(", ", found.OrderByDescending(kind => kind.Value).Select(kind => $"{kind.Value:0.0} {kind.Key}"));
    }
}
