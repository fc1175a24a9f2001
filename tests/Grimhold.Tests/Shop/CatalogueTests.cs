using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

/// <summary>Every pack gives what its screen shows: once, and for good.</summary>
public class CatalogueTests : ShopTest
{
    public static TheoryData<int> Packs => [.. Json.Read<ListInAppIAPSave>(File.ReadAllBytes($"{ContentFiles.Source}/data/IAPConfig.json")).listInAppModel.Select(pack => pack.packID)];

    /// <summary>For the shop's packs that do more than fill cells: whether it has happened.</summary>
    static bool? EffectOf(int pack) => pack switch
    {
        100 or 5000 or 5001 => Player.vipLevel == 2,
        1000 => TimeBank.Read("x2Speed.timeRemain") == 999999 && TimeBank.Read("auto.tab") == 999999,
        >= 1100 and <= 1102 => AutotapManager.numbAutoTab == 2,
        >= 6000 and <= 6003 => AutoUpdateDBAssetData.GetAutoUpgradeStatus(pack - 6000) == 1,
        10000 or 10001 => ZombieSubscriptionManager.GetInstance().GetPercentBonusCoins() == (pack == 10000 ? 5 : 10),
        _ => null
    };

    [Theory]
    [MemberData(nameof(Packs))]
    public void A_pack_gives_what_it_shows_and_keeps_it_over_a_restart_and_a_restore(int pack)
    {
        ProgressCommand.Make("1 6");
        Main.ShowPopupIAPDetail(ListIAPManager.GetInstance().GetInAppModelWithPackID(pack)!);
        Play(0.3);
        var cells = Scene.All<ItemBonusPackUI>().ToList();
        var shown = cells.ConvertAll(cell => cell.Shown);
        Assert.All(cells.Where(cell => cell.Shown.Amount > 1), cell => Assert.EndsWith(OstrelHelper.FormatGameMoney(cell.Shown.Amount), cell.lblNumb.Text));
        Assert.NotEqual(true, EffectOf(pack));
        var expected = Owned();
        // No hero comes empty-handed: each brings the plainest weapon.
        foreach (var reward in shown.Concat(shown.Where(reward => reward.Kind == MainHero).Select(_ => new Reward(ItemWeapon, 1, 1))))
            expected[NameOf(reward)] = expected.GetValueOrDefault(NameOf(reward)) + reward.Amount;

        Buy("PopupSystemIAPDetail/btnBuy");

        // What a pack without cells does, a turn of the wheel or a pass, is told by its feature's own screen and asked in its tests.
        if (shown.Count == 0 && EffectOf(pack) is null) expected = Owned();
        Holds();
        Restart();
        Holds();
        Restore();
        Holds();

        void Holds()
        {
            Assert.Equal(expected, Owned());
            Assert.NotEqual(false, EffectOf(pack));
            Assert.Equal([pack], IAPStoreManager.GetInstance().listIapStoreDBModel.Select(row => row.packID));
        }
    }

    [Fact]
    public void A_hero_who_is_there_already_is_shown_as_the_cards_that_come()
    {
        ProgressCommand.Make("1 6 1 2");
        Main.ShowPopupIAPDetail(ListIAPManager.GetInstance().GetInAppModelWithPackID(37)!);
        Play(0.3);
        var cell = Scene.All<ItemBonusPackUI>().Single(cell => cell.Shown.Kind == MainHero);
        var (picture, number) = (cell.imgItem.Sprite!.Name, cell.lblNumb.Text);
        Buy("PopupSystemIAPDetail/btnBuy");
        Until(() => Scene.All<BonusItemUI>().Any(given => given.heroCardObj.IsOn));
        Assert.Equal(("items/hero_card", Scene.All<BonusItemUI>().Single(given => given.heroCardObj.IsOn).lblNumbHeroCard.Text), (picture, number));
    }

    /// <summary>The content check knows only the sample pack of each template.</summary>
    [Theory]
    [InlineData("PackCard", false)]
    [InlineData("PackRow", false)]
    [InlineData("PopupBonusPack", true)]
    public void Name_and_description_of_every_pack_on_offer_fit_in_every_language(string template, bool showsSales)
    {
        var shown = Templates.Get(template).Copy(Scene.Add(Canvas.Make("canvas")));
        shown.IsOn = true;
        var faults = new List<string>();
        foreach (var language in TextFiles.Folders.DistinctBy(folder => folder.Value).Select(folder => folder.Key))
        {
            Texts.Language = language;
            foreach (var pack in ListIAPManager.GetInstance().listInAppIAP.listInAppModel.Where(pack => pack.salePecent > 0 && (showsSales || pack.packID / 100 != 3)))
            {
                shown.Get<PackView>()!.Show(pack.packID);
                World.Now.EndFrame();
                faults.AddRange(TextFit.Find(shown).Select(fault => $"{language}: \"{fault.Label.Text}\" {fault.What}"));
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    static string NameOf(Reward reward) => reward.Kind switch
    {
        <= ItemArtifact => $"item {reward.Id} rank {reward.Rank} level {reward.Level}",
        _ when Reward.IsMoney(reward.Kind) => $"{reward.Kind}",
        _ => $"{reward.Kind} {reward.Id}"
    };

    /// <summary>Read from the rows of the save, not from what granted them.</summary>
    static SortedDictionary<string, long> Owned()
    {
        IEnumerable<Reward> all =
        [
            new(Coins, 0, (long)Player.money), new(Gem, 0, Player.diamond), new(Scrap, 0, (long)Player.scrap), new(ResearchPoint, 0, (long)Player.reSearchPoint),
            new(HolyBalm, 0, Player.goldenStar), new(PVPEnergy, 0, Player.pvpEnergy), new(PVPPoint, 0, Player.pvpPoint),
            .. Profile.listAllItemsDB.Values.Select(item => new Reward(ItemWeapon, item.id, 1, item.evolutionLevel, item.level)),
            .. Profile.listMainHeroesDB.Keys.Select(hero => new Reward(MainHero, hero, 1)),
            .. Profile.listAllyHeroesDB.Values.Select(ally => new Reward(AllyHero, ally.charID, 1)),
            .. Enumerable.Range(1, 14).Select(box => new Reward(Treasure, box, Keys(box))),
            .. Enumerable.Range(1, 8).Select(skill => new Reward(InGameSkill, skill, SkillManager.GetInstance().GetSkillItemDBModel(skill).numb))
        ];
        return new(all.Where(reward => reward.Amount > 0).GroupBy(NameOf).ToDictionary(same => same.Key, same => same.Sum(reward => reward.Amount)));
    }
}
