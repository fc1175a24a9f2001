/*
 * Buys each pack of the catalogue on its detail popup and compares the save with a forecast made
 * beforehand. The forecast is what Owned reads before the purchase, plus the rewards in the
 * popup's cells, plus what PromiseOf adds for effects that have no cell. NameOf and Marks supply
 * the names under which both sides are counted, so a name has to be spelt alike in all of them.
 * Two more tests cover a hero who joins during a payment and the fit of the pack texts in the
 * languages.
 */
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

/// <summary>Every pack gives what its screen shows: once, and for good.</summary>
public class CatalogueTests : ShopTest
{
    /// <summary>
    /// The cells of this pack do not tell what the next turn brings, so the forecast adds what
    /// NextOnTheWheel returns.
    /// </summary>
    const int GoldenWheel = 4040;

    /// <summary>
    /// xUnit asks for these rows before a test object exists, so the ids come straight from the
    /// JSON and not from ListIAPManager. A pack added there gets its own test run.
    /// </summary>
    public static TheoryData<int> Packs =>
        [.. Json.Read<ListInAppIAPSave>(File.ReadAllBytes($"{ContentFiles.Source}/data/IAPConfig.json")).listInAppModel
            .Select(pack => pack.packID)];

    /// <summary>What a pack's own screen promises in words, beside its cells: by how much each of <see cref="Marks"/> rises.</summary>
    static (string Mark, long By)[] PromiseOf(int pack) => pack switch
    {
        100 or 5000 or 5001 => [("vip", 1)],
        501 => [("perks", 1)],
        502 => [("perk draws", 5)],
        1000 => [("unlimited speed", 1), ("unlimited tapping", 1)],
        >= 1100 and <= 1102 => [("hands", 1)],
        2000 => [("twentyfold", 1)],
        4001 => [("feast pass", 1)],
        4002 => [("birthday pass", 1)],
        4003 => [("second dagger", 1)],
        4004 => [("birthday pass", 1), ("birthday tier", 1)],
        4005 => [("birthday pass", 1), ("birthday tier", 2), ("birthday points", 9 * 11)],
        4006 => [("birthday pass", 1), ("birthday tier", 3), ("birthday points", 11 * 11)],
        4007 => [("lantern pass", 1)],
        4010 => [("birthday points", 11)],
        4011 => [("birthday points", 3 * 11)],
        4012 => [("birthday points", 7 * 11)],
        4030 => [("boss tickets", 10)],
        4050 => [("booster seconds", 3 * 20 * 60)],
        4051 => [("kilometres", 50 - EndlessManager.Row.numbKm)],
        >= 6000 and <= 6003 => [($"auto upgrade {pack - 6000}", 1)],
        10000 => [("coin percent", 5)],
        10001 => [("coin percent", 10)],
        _ => []
    };

    /// <summary>
    /// The day on which a pack is bought; null for today. What is bought for an event's pass on another day waits for its next edition.
    /// </summary>
    static DateTime? DayOf(int pack) => pack switch
    {
        4007 => new(2027, 2, 3, 12, 0, 0),
        >= 4002 and <= 4012 => new(2026, 6, 16, 12, 0, 0),
        _ => null
    };

    /// <summary>
    /// A pack that gives something its cells do not show needs an entry in PromiseOf and a mark of
    /// the same name in Marks. With only one of the two, the comparison fails.
    /// </summary>
    [Theory]
    [MemberData(nameof(Packs))]
    public void APackGivesWhatItShowsAndKeepsItOverARestartAndARestore(int pack)
    {
        if (DayOf(pack) is { } day)
        {
            Clock.Set(day);
            // Comes after the clock is set, so that it looks at the day of the purchase.
            Days.GetInstance().Watch();
        }
        bool isTax = pack is >= 600 and <= 602; // only a city that is won pays any
        ProgressCommand.Make(isTax ? "4 1" : "1 6");
        if (isTax) CityTaxManager.GetInstance().Cities[0].Visit();
        Main.ShowPopupIAPDetail(ListIAPManager.GetInstance().GetInAppModelWithPackID(pack)!);
        Play(0.3);
        // The rewards are copied out of these cells into the forecast before the purchase, so what
        // the popup does later cannot change it.
        var cells = Scene.All<ItemBonusPackUI>().ToList();
        // An amount of 1 is not looked for in the label. EndsWith leaves room for whatever stands
        // before the number.
        Assert.All(cells.Where(cell => cell.Shown.Amount > 1),
            cell => Assert.EndsWith(OstrelHelper.FormatGameMoney(cell.Shown.Amount), cell.lblNumb.Text));
        var shown = cells.Select(cell => cell.Shown).Concat(pack == GoldenWheel ? NextOnTheWheel() : []);
        List<(string Name, long By)> promised = [.. shown.Select(reward => (NameOf(reward), reward.Amount)), .. PromiseOf(pack)];
        // A pack that promised nothing and gave nothing would otherwise pass.
        Assert.NotEmpty(promised);
        var expected = Owned();
        // Equal names add up, and a name the player has nothing of starts from 0, since Owned
        // leaves out zeros. Pack 4005 thus raises the pass by 1, the tier by 2 and the points by
        // 99.
        foreach (var (name, by) in promised) expected[name] = expected.GetValueOrDefault(name) + by;

        Buy("PopupSystemIAPDetail/btnBuy");

        Holds();
        // The forecast stays as it is from here on: goods that the restart loses, or that the
        // restore grants a second time, show up as a difference.
        Restart();
        Holds();
        Restore();
        Holds();

        void Holds()
        {
            // Both sides are sorted by name, so equal holdings give equal strings, and a failure
            // shows the amounts.
            Assert.Equal(Listed(expected), Listed(Owned()));
            // One row for the pack, also after the restore: a second row, or one of another pack,
            // fails.
            Assert.Equal([pack], IAPStoreManager.GetInstance().listIapStoreDBModel.Select(row => row.packID));
        }

        static string Listed(SortedDictionary<string, long> owned) => string.Join(", ", owned.Select(one => $"{one.Key}: {one.Value}"));
    }

    /// <summary>What the golden wheel gives next. It goes round its prizes in turn; a first turn stops at plain money.</summary>
    static IEnumerable<Reward> NextOnTheWheel()
    {
        // The turn is expected to stop at index 1, so this depends on the order of
        // listPrizeGolden.
        var prize = LuckySpin.Data.listPrizeGolden[1];
        // A zero has to go: for a player without gems it would put "Gem: 0" into the forecast, an
        // entry that Owned does not list.
        return new Reward[] { new(Coins, 0, prize.coins), new(Gem, 0, prize.gem) }.Where(reward => reward.Amount > 0);
    }

    /// <summary>
    /// Pack 37 holds hero 2, whom a squad of hero 1 alone lacks. He is unlocked between the tap
    /// that pays and the handing over, so the goods have to be shown as cards.
    /// </summary>
    [Fact]
    public void AHeroWhoHasJoinedWhileHisPackWasPaidIsShownAsTheCardsThatCome()
    {
        ProgressCommand.Make("1 6 1");
        Main.ShowPopupIAPDetail(ListIAPManager.GetInstance().GetInAppModelWithPackID(37)!);
        Do("wait 0.3", "tap PopupSystemIAPDetail/btnBuy", "wait 0.4");
        GameItemManager.GetInstance().UnlockMainHero(2, 1);
        Do("wait 0.6", "expect not PopupSystemIAPDetail", "tap PopupPurchase/btnBuy");
        Until(() => Scene.All<BonusItemUI>().Any(given => given.heroCardObj.IsOn));
    }

    /// <summary>The content check knows only the sample pack of each template.</summary>
    [Theory]
    [InlineData("PackCard", false)]
    [InlineData("PackRow", false)]
    [InlineData("PopupBonusPack", true)]
    public void NameAndDescriptionOfEveryPackOnOfferFitInEveryLanguage(string template, bool showsSales)
    {
        var shown = Templates.Get(template).Copy(Scene.Add(Canvas.Make("canvas")));
        shown.IsOn = true;
        var faults = new List<string>();
        // Languages that share a folder have the same texts, so one of them is enough.
        foreach (var language in TextFiles.Folders.DistinctBy(folder => folder.Value).Select(folder => folder.Key))
        {
            Texts.Language = language;
            // A salePecent of 0 counts as not on offer. Integer division picks out packs 300 to
            // 399 (308 / 100 is 3), which are left out for the templates that pass false.
            foreach (var pack in ListIAPManager.GetInstance().listInAppIAP.listInAppModel
                .Where(pack => pack.salePecent > 0 && (showsSales || pack.packID / 100 != 3)))
            {
                shown.Get<PackView>()!.Show(pack.packID);
                // Ends a frame with the new texts in place before TextFit measures them.
                World.Now.EndFrame();
                faults.AddRange(TextFit.Find(shown).Select(fault => $"{language}: \"{fault.Label.Text}\" {fault.What}"));
            }
        }
        // Faults are gathered over the languages and packs, so that one run names them all;
        // Distinct drops the lines that several packs share.
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    /// <summary>
    /// Cards of any hero share the one name that Marks uses for the pool, and their arm comes
    /// first, as the last one would name them by hero. Items leave out their kind, because Owned
    /// reads them all as ItemWeapon.
    /// </summary>
    static string NameOf(Reward reward) => reward.Kind switch
    {
        MainHero when reward.IsCards => "hero cards",
        <= ItemArtifact => $"item {reward.Id} rank {reward.Rank} level {reward.Level}",
        _ when Reward.IsMoney(reward.Kind) => $"{reward.Kind}",
        _ => $"{reward.Kind} {reward.Id}"
    };

    /// <summary>What the player owns, read from the rows of the save and not from what granted it.</summary>
    static SortedDictionary<string, long> Owned()
    {
        IEnumerable<Reward> all =
        [
            new(Coins, 0, (long)Player.money), new(Gem, 0, Player.diamond), new(Scrap, 0, (long)Player.scrap),
            new(ResearchPoint, 0, (long)Player.reSearchPoint),
            new(HolyBalm, 0, Player.goldenStar), new(PVPEnergy, 0, Player.pvpEnergy), new(PVPPoint, 0, Player.pvpPoint),
            .. Profile.listAllItemsDB.Values.Select(item => new Reward(ItemWeapon, item.id, 1, item.evolutionLevel, item.level)),
            .. Profile.listMainHeroesDB.Keys.Select(hero => new Reward(MainHero, hero, 1)),
            .. Profile.listAllyHeroesDB.Values.Select(ally => new Reward(AllyHero, ally.charID, 1)),
            .. Enumerable.Range(1, 14).Select(box => new Reward(Treasure, box, KeysOf(box))),
            .. Enumerable.Range(1, 8)
                .Select(skill => new Reward(InGameSkill, skill, SkillManager.GetInstance().GetSkillItemDBModel(skill).numb))
        ];
        var amounts = all.Select(reward => (Name: NameOf(reward), reward.Amount)).Concat(Marks());
        // Zeros are dropped and equal names summed: two like items of the same rank and level
        // become one entry of 2.
        return new(amounts.Where(one => one.Amount > 0).GroupBy(one => one.Name)
            .ToDictionary(same => same.Key, same => same.Sum(one => one.Amount)));
    }

    /// <summary>All that a pack can change and that is no reward; a yes counts 1.</summary>
    static IEnumerable<(string Name, long Amount)> Marks()
    {
        var birthday = EventDataManager.GetInstance();
        // Counted as one sum: the 3,600 seconds that pack 4050 promises are the total over these
        // three keys.
        string[] boosters = [x2CritEndlessDBAccess.Key, X2DMGEndlessDBAccess.Key, X2TokenEndlessDBAssets.Key];
        // Time counts as unlimited at exactly 999999; any other value is a no.
        return
        [
            ("hero cards", CardExchange.Pool), ("vip", Player.vipLevel),
            ("coin percent", (long)ZombieSubscriptionManager.GetInstance().GetPercentBonusCoins()),
            ("perks", Perks.Owned.Count), ("perk draws", PerkRoll.DrawsLeft), ("boss tickets", BossTicketDBAssetData.GetBossTicket()),
            ("unlimited speed", Yes(TimeBank.Read("x2Speed.timeRemain") == 999999)),
            ("unlimited tapping", Yes(TimeBank.Read("auto.tab") == 999999)),
            ("hands", AutotapNumbSaveData.GetNumbAutotap()),
            .. Enumerable.Range(0, 4).Select(slot => ($"auto upgrade {slot}", (long)AutoUpdateDBAssetData.GetAutoUpgradeStatus(slot))),
            ("twentyfold", Yes(OfflineOffer.GetInstance().IsTwentyfold)), ("booster seconds", boosters.Sum(key => Property.GetInt(key))),
            ("kilometres", EndlessManager.Row.numbKm),
            ("feast pass", XmasEventDBAssetData.GetXmasEventData()), ("lantern pass", Yes(LunarNewYearEventManager.GetInstance().IsGolden)),
            ("second dagger", Yes(birthday.HasTwoDaggers)),
            ("birthday pass", Yes(birthday.IsGolden)), ("birthday tier", birthday.Tier.Level), ("birthday points", birthday.Points)
        ];

        static long Yes(bool holds) => holds ? 1 : 0;
    }
}
