using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

/// <summary>Tests of what money buys at some points of the campaign, measured by what a battle pays there.</summary>
public class PriceTests : GameTest
{
    public static TheoryData<int> Stages => [5, 15, 35, 60, 100, 150, 200, 250, 300, 330];

    /// <summary>Brings the player before this stage, with all earlier ones won.</summary>
    static StagePlace Reach(int stage)
    {
        ProgressCommand.Make($"{StagePlace.At(stage - 1).zoneID} {StagePlace.At(stage - 1).stageID}");
        Assert.Equal(StagePlace.At(stage), StagePlace.Next);
        return StagePlace.Next;
    }

    static List<long> Contents(BonusItems.BonusItemType money, params int[] packs) =>
        [.. packs.Select(pack => Purchase.Of(pack)!.AmountOf(money))];

    static void AssertRises<T>(IEnumerable<T> amounts) where T : System.Numerics.INumber<T> =>
        Assert.All(amounts.Zip(amounts.Skip(1)),
            pair => Assert.True(pair.Second > pair.First, $"{pair.First} is followed by {pair.Second}"));

    [Theory, MemberData(nameof(Stages))]
    public void ADearerPackGivesMore(int stage)
    {
        Reach(stage);
        foreach (var money in new[] { Coins, Scrap, Gem }) AssertRises(Contents(money, 40, 41, 42, 43));
        foreach (var money in new[] { Coins, Gem }) AssertRises(Contents(money, 46, 47, 48, 49));
        AssertRises(Contents(Coins, 46, 47, 48, 42, 43)); // they lie on one shelf
        AssertRises(Contents(Coins, 40, 41, 49, 43));
        AssertRises(Contents(Coins, 300, 301));
        AssertRises(Contents(Coins, 201, 203, 206, 209));
        Assert.Equal(Contents(Coins, 43, 43), Contents(Coins, 44, 45));
        AssertRises(GemExchange.For(ExchangeType.Coins).Select(offer => offer.Amount));
    }

    /// <summary>
    /// Measured in gems, by the exchange, the market and the chests. Packs whose use lies in what they do have other tests, and so have
    /// research points and taxes.
    /// </summary>
    [Theory, MemberData(nameof(Stages))]
    public void NoPackCostsTwiceWhatItHolds(int stage)
    {
        const int GemsOfADollar = 100, Research = 500, Tax = 600, AllTaxes = 602;
        Reach(stage);
        var poor = ListIAPManager.GetInstance().listInAppIAP.listInAppModel.Select(pack => (Pack: pack, Purchase.Of(pack.packID)!.Rewards))
            .Where(one => one.Rewards.Count > 0 && !one.Rewards.Exists(reward => reward.Kind == PVPPoint))
            .Where(one => one.Pack.packID is not (Research or Tax or AllTaxes or VipMembership.Pack or VipMembership.SalePack))
            .Where(one => one.Rewards.Sum(InGems) < one.Pack.priceUSD * GemsOfADollar / 2)
            .Select(one => $"{one.Pack.packID}: {one.Rewards.Sum(InGems):0} gems for {one.Pack.priceUSD}");
        Assert.Empty(poor);
    }

    /// <summary>In zone 2 a pack of coins brought fewer than the gems for its price, and no ads cost three times as much alone.</summary>
    [Theory, MemberData(nameof(Stages))]
    public void APackOfRichesIsWorthTheGemsOfItsPrice(int stage)
    {
        Reach(stage);
        (int Id, int Gems)[] packs =
        [
            (7, 300), (40, 550), (41, 1200), (42, 2600), (43, 3800), (46, 200), (47, 550), (48, 1200), (49, 2600),
            (300, 200), (301, 550), (302, 200), (303, 550)
        ];
        Assert.All(packs, pack => Assert.InRange(
            Purchase.Of(pack.Id)!.Rewards.Where(reward => Reward.IsMoney(reward.Kind)).Sum(InGems), pack.Gems, double.MaxValue));
    }

    static double InGems(Reward reward)
    {
        return reward.Kind switch
        {
            Gem => reward.Amount,
            Coins => reward.Amount / Exchanged(ExchangeType.Coins),
            Scrap => reward.Amount / Exchanged(ExchangeType.Scrap),
            ResearchPoint => reward.Amount / Exchanged(ExchangeType.ResearchPoints),
            HolyBalm => reward.Amount * 180,
            Treasure or LootBox => reward.Amount * Math.Max(Definitions.Get<ListTreaSureModelSave>().Get(reward.Id)!.x1Gem, 70),
            ItemWeapon or ItemArmor or ItemArtifact => reward.Rank * Definitions.Item(reward.Id)!.gameItemType switch
            {
                GameItemsType.Legendary => 300,
                GameItemsType.Epic => 150,
                _ => 60
            },
            MainHero => 800,
            AllyHero => reward.Amount * 250,
            PVPEnergy => reward.Amount * 25,
            _ => 0
        };

        static double Exchanged(ExchangeType money) => GemExchange.For(money).Max(offer => offer.Amount / offer.Price.Amount);
    }

    [Fact]
    public void TheStoreGivesMoreForMoreMoney()
    {
        Do("progress 7 5");
        List<long> coins = [];
        foreach (int pack in new[] { 40, 41, 42, 43 })
        {
            double before = Player.money;
            Buy(pack);
            coins.Add((long)(Player.money - before));
            Do("wait 1.5", "key back", "wait 0.5", "key back", "wait 0.5");
        }
        AssertRises(coins);
    }

    [Theory, MemberData(nameof(Stages))]
    public void CoinsThatAreBoughtAreWorthSomeBattles(int stage)
    {
        double pay = Reach(stage).Coins;
        Assert.All(Contents(Coins, 40, 41, 42, 43).Zip(GameConstant.resourceFactor),
            pack => Assert.InRange(pack.First, pack.Second * pay, double.MaxValue));
        Assert.All(Contents(Coins, 46, 47, 48, 49, 300, 301), coins => Assert.InRange(coins, 5 * pay, double.MaxValue));
        Assert.InRange(GemExchange.For(ExchangeType.Coins)[1].Amount, pay, double.MaxValue);
        Assert.All(LuckySpin.Data.listPrizeGolden.Where(prize => prize.coins > 0),
            prize => Assert.InRange(GoldenSpin.CoinsOf(prize), 10 * pay, double.MaxValue));
    }

    /// <summary>At 28-6 they were worth a minute of taxes.</summary>
    [Theory]
    [InlineData(40)]
    [InlineData(60)]
    [InlineData(276)]
    [InlineData(330)]
    public void ResearchPointsThatAreSoldKeepUpWithTheTaxes(int stage)
    {
        Reach(stage);
        double hour = CityTaxManager.GetInstance().TaxOf(60).Points;
        Do("scene HomeScene2", "wait 0.5", "tap tabUpgrade", "wait 0.6", "tap tgPerk", "wait 0.2");
        long shown = Contents(ResearchPoint, ResearchPointPack.Id)[0];
        Do($"expect lblPackPoints {OstrelHelper.FormatGameMoney(shown)}");
        double before = Player.reSearchPoint;
        Buy("btnPack");
        Assert.Equal(shown, Player.reSearchPoint - before);
        double forGems = GemExchange.For(ExchangeType.ResearchPoints)[1].Amount * 5.5;
        Assert.InRange(Contents(ResearchPoint, ResearchPointPack.Id)[0], Math.Max(15 * hour, forGems), shown / 2);
    }

    /// <summary>They brought 10,000 coins where a battle pays billions.</summary>
    [Theory, MemberData(nameof(Stages))]
    public void GiftsAndCardsKeepUpWithTheCampaign(int stage)
    {
        var place = Reach(stage);
        var cards = Definitions.Get<SecretEventDataAssets>().GetEventWithID(1)!;
        var gifts = Definitions.Get<SubscriptionData>().listMysteryGift;
        var money = cards.listItemsNormal.listbonusItem.Concat(cards.listItemsMedium.listbonusItem).Concat(gifts)
            .Where(entry => entry.bonusItemTypes is Coins or Scrap or ResearchPoint).ToList();
        Assert.Equal(13, money.Count);
        Assert.All(money, entry => Assert.InRange(BattlePay.Of(entry).Amount,
            Math.Max(entry.bonusValue, BattlePay.PrizeOf(entry.bonusItemTypes) / 4), double.MaxValue));
    }

    /// <summary>The squads of the last stages walk that far, where a level costs more tokens than whole numbers can hold.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(900)]
    public void TokensForGemsAndAdsFollowTheRoad(int km)
    {
        Do("progress 33 9", $"road {km}");
        double kilometre = EndlessManager.Tuning.GetLevelToken2(km);
        var sold = GemExchange.For(ExchangeType.Token).ConvertAll(offer => offer.Amount);
        AssertRises(sold);
        Assert.InRange(sold[^1], kilometre, kilometre * 100);
        Assert.All(FreeStuffManager.PanelOf(FreeStuffType.Token).listItemFreeStuff,
            gift => Assert.InRange(FreeStuffManager.AmountOf(FreeStuffType.Token, gift), kilometre / 10, kilometre));
        Assert.InRange(new LuckyLootBox().Tokens, kilometre / 2, kilometre);
    }

    [Theory, MemberData(nameof(Stages))]
    public void AChestCostsTwoBattlesAndFiveCostNineWhereverTheyAreSold(int stage)
    {
        double pay = Reach(Math.Max(stage, 8)).Coins; // the shop opens after the sixth
        Perks.GetInstance().Learn(Perks.All.Find(perk => perk.skillType == ReSearchSkillType.Gold)!); // 5 % more coins
        Player.money = 1e15;
        Do("scene HomeScene2", "wait 0.5", "tap tabShop", "wait 0.6", "tap btnChests", "wait 0.1");
        AssertPays("tap btnX1#1", 2);
        AssertPays("tap btnX5#1", 9);
        var offer = SpecialOffer.Of(new() { bonusItemTypes = LootBox, itemID = 1, numbItems = 1 });
        Assert.InRange(offer.Price.Amount, 2.1 * pay - 1, double.MaxValue);

        void AssertPays(string button, int battles)
        {
            double before = Player.money;
            Do(button, "wait 0.3", "key back", "wait 0.4");
            Assert.InRange(before - Player.money, 1.05 * battles * pay - 1, double.MaxValue);
        }
    }

    /// <summary>A win pays scrap once; an hour has some 25 of them, and pays research above all by the taxes.</summary>
    [Theory, MemberData(nameof(Stages))]
    public void PrizesOfLuckFollowTheCampaignAndNotTheRoad(int stage)
    {
        var place = Reach(stage);
        CityTaxManager.GetInstance().Cities.ForEach(city => city.Visit());
        double hourOfTaxes = CityTaxManager.GetInstance().TaxOf(60).Points;
        var (near, far) = (Prizes(km: 1), Prizes(km: 1200));
        Assert.Equal(near.Money, far.Money);
        Assert.True(far.Tokens > 1e12 * near.Tokens);
        Assert.All(near.Money, prize => Assert.InRange(prize.Amount, 1, prize.Kind switch
        {
            Scrap => Math.Max(25 * place.Scrap, 500),
            ResearchPoint => Math.Max(hourOfTaxes, 500),
            _ => Math.Max(1.01 * place.Coins, 20_000)
        }));

        static (List<Reward> Money, double Tokens) Prizes(int km)
        {
            EndlessManager.Row.numbKm = km;
            var wheel = LuckySpin.Data.listPrize.Select(prize => LuckySpin.RewardOf(prize, Game.GetItemWithId(1)!)).OfType<Reward>();
            return ([.. wheel.Concat(new LuckyLootBox().Prizes)
                .Where(prize => prize.Amount > 0 && prize.Kind is Coins or Scrap or ResearchPoint)],
                LuckySpin.AmountOf(LuckySpin.Data.listPrize[0]));
        }
    }

    [Theory]
    [InlineData(35, 3_600)]
    [InlineData(330, 1_000_000_000)]
    public void TheLadderOfTheRoadPaysResearchByTheCampaign(int stage, double points)
    {
        Reach(stage);
        CityTaxManager.GetInstance().Cities.ForEach(city => city.Visit());
        Assert.Equal(points, EndlessRounds.PrizesOf(EndlessRounds.GetInstance().Ladder[^1]).Single().bonusValue);
    }
}
