using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold.Tests;

public class AirdropTests : ItemTest
{
    static AirDropManager Crates => AirDropManager.GetInstance();

    /// <summary>Reads the player's row, as the start of the game does.</summary>
    public AirdropTests() => Save.GetPlayerData();

    static AirdropClaimControl Open()
    {
        GamePopupInGameController.instance!.ShowPopupAirdropClaim();
        return GamePopupInGameController.instance.Top!.Get<AirdropClaimControl>()!;
    }

    /// <summary>The whole way from the balloon to the tap.</summary>
    [Fact]
    public void ABalloonBringsACrateAndATapOpensIt()
    {
        Items.UsedSkill(Supply);
        Until(() => Scene.Single<AirdropUI>() is not null, 5);
        var crate = Scene.Single<AirdropUI>()!;
        Assert.InRange(crate.Node.Y, 7.8f, 8.3f);
        Play(6);
        Assert.InRange(crate.Node.Y, -0.5f, 1.5f);
        Pointer.Tap(Camera.Main!.ToScreen(crate.Node.WorldPosition + new Vector2(0, 0.7f)));
        Until(() => Scene.Single<AirdropClaimControl>() is not null, 1);
        Assert.True(Battle.isPopupShown);
        float time = Battle.timePlay;
        Play(1);
        Assert.Equal(time, Battle.timePlay);
        Scene.Single<AirdropClaimControl>()!.ClaimAction();
        Play(3);
        Assert.Equal((false, true), (Battle.isPopupShown, Battle.timePlay > time));
        Assert.Empty(Scene.All<AirdropUI>());
    }

    [Fact]
    public void ACrateThatIsTappedWithTheLastBlowPaysWithoutCoveringTheResult()
    {
        Property.SetInt("Free_Airdrop", 1);
        Items.UsedSkill(Supply);
        Play(8);
        var told = EventRecord.Keep();
        Battle.WinSlowly();
        Pointer.Tap(Camera.Main!.ToScreen(Scene.Single<AirdropUI>()!.Node.WorldPosition + new Vector2(0, 0.7f)));
        Do("wait until PopupWin", "wait 2", "expect not PopupAirDropClaim");
        Assert.Contains(told.Lines, line => line.StartsWith("earn_gold source=Airdrop "));
    }

    [Fact]
    public void ACrateThatNobodyOpensGoes()
    {
        Items.UsedSkill(Supply);
        Play(35, 30);
        Assert.Empty(Scene.All<AirdropUI>());
        Assert.Empty(Scene.All<AirdropClaimControl>());
    }

    /// <summary>The first one comes by itself, before the player knows any item.</summary>
    [Fact]
    public void ACrateComesAlsoWhileTheButtonsAreHidden()
    {
        foreach (var items in BattleHud.instance!.listItemObj) items.IsOn = false;
        Frame();
        SingletonClass<InGameSkillManager>.Instance!.UsedSkill(Supply);
        Until(() => Scene.Single<AirdropUI>() is not null, 5);
    }

    // ---------------------------------------------------------------- contents

    [Fact]
    public void CratesHoldWhatTheirRaritySays()
    {
        for (int i = 0; i < 3; i++) Assert.Equal(GameItemsType.Epic, Crates.GetNewAirDropData().rareType);
        var seen = new HashSet<GameItemsType>();
        for (int i = 0; i < 500; i++)
        {
            var drop = Crates.GetNewAirDropData();
            seen.Add(drop.rareType);
            var (least, most, extra) =
                drop.rareType switch { GameItemsType.Common => (1, 1, 2), GameItemsType.Rare => (2, 2, 3), _ => (2, 3, 4) };
            Assert.InRange(drop.listCurItemModel.Count, least, most);
            Assert.Equal(extra, drop.listExtraItemModel.Count);
            foreach (var list in new[] { drop.listCurItemModel, drop.listExtraItemModel })
            {
                Assert.All(list, reward => Assert.Null(reward.Fault()));
                Assert.Distinct(list.Where(r => r.Kind == InGameSkill).Select(r => r.Id));
            }
        }
        Assert.Equal(4, seen.Count);
    }

    [Fact]
    public void TheFirstLessonHasACrateOfItsOwn()
    {
        Property.SetInt("Free_Airdrop", 1);
        var drop = Crates.GetNewAirDropData();
        Assert.Equal([Coins, Gem], drop.listCurItemModel.Select(r => r.Kind));
        Assert.Equal([0, 0, 3, 4, 5], drop.listExtraItemModel.Select(r => r.Id));
        Assert.Equal(0, Property.GetInt("Free_Airdrop"));
    }

    /// <summary>
    /// Crates cost a dozen gems or an ad, and brought two levels of the dearest hero at any price: so he rose to his last one at any stage.
    /// </summary>
    [Theory]
    [InlineData("1 1 1:2:1")]
    [InlineData("3 1 1:71:2")]
    [InlineData("6 1 4:80:4")]
    [InlineData("6 1 4:200:4")]
    [InlineData("26 1 8:274:7")]
    public void HelpBringsNoMoreThanABattleAndForAnAdNoLessThanForNothing(string stage)
    {
        Do($"stage {stage}", "wait 5");
        double[] coins = [Crates.GetNewAirDropData().coins, Crates.GetDroneAirDrop().listExtraItemModel[0].Amount];
        double least = Math.Clamp(Math.Floor(Castle.GetHeroHelpCoinsUpgrade()), 800, BattlePay.Coins / 2);
        Assert.All(coins, coins => Assert.InRange(coins, least, BattlePay.Coins));
        for (int goose = 0; goose < 20; goose++)
        {
            double before = Player.money;
            Templates.Get<BirdSupplyUI>("SupplyBird").Copy().CollectPrize();
            Assert.InRange(Player.money - before, 200, coins.Min());
        }
    }

    /// <summary>A hero before a full ten pays tenfold for the next level, which bought all up to the next full ten.</summary>
    [Fact]
    public void OnTheRoadTheyBringNoMoreThanAKilometre()
    {
        Do("progress 22 9 1:200:5", "road 100 149", "scene Endless2", "wait 4");
        Assert.Equal(EndlessManager.Tuning.GetLevelToken2(100), Crates.GetNewAirDropData().coins);
        Assert.True(Castle.GetHeroHelpCoinsUpgrade() > 8 * Crates.GetDroneAirDrop().coins);
        double before = Player.token;
        Templates.Get<BirdSupplyUI>("SupplyBird").Copy().CollectPrize();
        Assert.InRange(Player.token - before, 1, EndlessManager.Tuning.GetLevelToken2(100));
    }

    // ---------------------------------------------------------------- claiming

    /// <summary>What is free is there when the popup shows, however it is closed; the rest comes once.</summary>
    [Fact]
    public void GemsBuyTheRestWhenThereWereManyAds()
    {
        Property.SetInt("Free_Airdrop", 1);
        Save._gameStatsDBModel!.todayAdsReward = 8;
        (Player.money, Player.diamond) = (0, 100);
        double coins = Castle.GetHeroHelpCoinsUpgrade();
        var popup = Open();
        Assert.Equal(Math.Floor(coins), Player.money);
        Assert.InRange(Player.diamond, 105, 109);
        Assert.Equal((false, true), (popup.btnAds.IsOn, popup.btnClaimCash.IsOn));
        int gems = Player.diamond;
        popup.ClaimExtraCashAction();
        popup.ClaimExtraCashAction();
        Assert.InRange(Player.diamond, gems - 45, gems - 41);
        Assert.Equal((1, 1, 1), (Owned(Moonfall), Owned(GasTank), Owned(Horn)));
        Assert.Equal((Player.diamond, 1), Saved(Horn));
    }

    [Fact]
    public void AnAdBringsTheRestToo()
    {
        Property.SetInt("Free_Airdrop", 1);
        MaxMediationHelper.PaysAtOnce = true;
        var popup = Open();
        Assert.Equal((true, false), (popup.btnAds.IsOn, popup.btnClaimCash.IsOn));
        popup.ClaimExtraAction();
        Assert.Equal((1, 1), (Owned(Moonfall), Save._gameStatsDBModel!.todayAdsReward));
    }

    [Fact]
    public void OnTheEndlessRoadCoinsAreTokens()
    {
        Property.SetInt("Free_Airdrop", 1);
        Game.gamePlayType = GamePlayType.EndLess;
        (Player.money, Player.token) = (0, 0);
        Open();
        Assert.Equal((0, true), (Player.money, Player.token > 0));
    }
}
