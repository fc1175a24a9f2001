/*
 * Checks the help that flies in during a battle: the drone, the offers it leaves behind when
 * nobody catches it, and the supply bird. Drones are requested through HelpInGameControl and birds
 * copied from their template or awaited, then caught by a tap or by CollectPrize. When the next
 * one may come depends on times stored in Property, which outlive a battle, so tests write them
 * first to choose the case.
 */
namespace Grimhold.Tests;

public class HelpTests : ItemTest
{
    static HelpInGameControl Help => Scene.Single<HelpInGameControl>()!;
    static int Drones => Scene.All<HelpDroneUI>().Count;

    /// <summary>
    /// Stores a time counted back from the device's clock; a negative number puts it into the
    /// future.
    /// </summary>
    static void LastCame(string key, double secondsAgo) => Property.SetText(key, Clock.Write(Clock.Device.AddSeconds(-secondsAgo)));

    // ---------------------------------------------------------------- the drone

    [Theory]
    [InlineData(399, 0)]
    [InlineData(401, 1)]
    [InlineData(86400 + 60, 1)]
    [InlineData(-60, 1)]
    public void TheNextDroneWaitsAWhile(double secondsAgo, int comes)
    {
        // The wait is 400 s, enclosed by 399 and 401. A day and a minute must count in full and
        // not as 60 s, and a stored time in the future does not hold the drone back.
        LastCame("TimeUsedHelpCoins", secondsAgo);
        Help.CreateHelpCoins(0);
        Assert.Equal(comes, Drones);
    }

    [Fact]
    public void EachReasonSendsOneABattle()
    {
        for (int i = 0; i < 2; i++)
        {
            // Both waits are lifted in each round, even by a text that is no time, so only the
            // limit of one for each reason can stop the second round: four requests, two drones.
            Property.SetText("TimeUsedHelpCoins", "");
            Property.SetText("TimeUsedHelpHP", "not a time");
            Help.CreateHelpCoins(0);
            Help.CreateHelpHP(50);
        }
        Assert.Equal(2, Drones);
    }

    [Fact]
    public void TheWavesAskForIt()
    {
        Waves.CheckHelpItemCoins();
        Assert.Equal(1, Drones);
    }

    /// <summary>Without the ad the player gets nothing; with it all that was shown, and half of the wall.</summary>
    [Fact]
    public void TheDronesParcelIsPaidByAnAd()
    {
        // Makes the ad pay within the call, so the prize can be read right after it.
        MaxMediationHelper.PaysAtOnce = true;
        Help.CreateHelpCoins(0);
        Play(3);
        Castle.curBlood = Castle.blood / 4;
        // The drone moves, so its place is read at the moment of the tap, a little above its node.
        Pointer.Tap(Camera.Main!.ToScreen(Scene.Single<HelpDroneUI>()!.Node.WorldPosition + new Vector2(0, 0.9f)));
        Until(() => Scene.Single<DroneSupplyClaimUI>() is not null, 2);
        Play(0.5);
        int Items() => Owned(Heal) + Owned(Moonfall) + Owned(GasTank) + Owned(101);
        Assert.Equal((100_000.0, 0), (Player.money, Items()));
        Scene.Single<DroneSupplyClaimUI>()!.ClaimExtraAction();
        // The second claim must pay nothing: the coins come once and the items stay at two. A
        // quarter of the wall plus the half makes 0.75.
        Scene.Single<DroneSupplyClaimUI>()!.ClaimExtraAction();
        Assert.Equal((100_000 + Math.Floor(Castle.GetHeroHelpCoinsUpgrade()), 2), (Player.money, Items()));
        Assert.Equal(Castle.blood * 0.75, Castle.curBlood, Castle.blood * 0.01);
    }

    [Fact]
    public void AParcelCaughtWithTheLastBlowDoesNotCoverTheResult()
    {
        Help.CreateHelpCoins(0);
        Play(1);
        Battle.WinSlowly();
        // The parcel is caught after the win is settled but before its window is up, which is when
        // the two could overlap.
        Scene.Single<HelpDroneUI>()!.CollectPrize();
        Do("wait until PopupWin", "wait 2", "expect not PopupDroneClaim");
    }

    [Fact]
    public void DronesThatNobodyCatchesLeaveOffersWhichPayOnce()
    {
        // The label shortens 1234 to 1.23K, but the full 1234 is paid, as the 101,234 after the
        // restart shows.
        Help.CreateHelpCoins(1234);
        Help.CreateHelpHP(50);
        Do("wait 5", "expect not offerCoins", "wait until offerCoins", "wait until offerHealth", "expect offerCoins/lblValue +1.23K");
        MaxMediationHelper.PaysAtOnce = true;
        Castle.curBlood = Castle.blood / 4;
        // Puts the last help 1000 s back, so another would be due. Taking the offer must store a
        // new time, or the check below would find it still due.
        LastCame("TimeUsedHelpCoins", 1000);
        Do("wait 1", "tap offerCoins", "expect not offerCoins", "wait 0.4", "tap offerHealth", "expect not offerHealth");
        Assert.Equal(75, Castle.GetBloodPecent(), 1f);
        Assert.False(HelpInGameControl.IsCoinsHelpDue);
        Assert.Equal(101_234, AfterRestart(() => Player.money));
    }

    /// <summary>Whoever looks at an offer shall see the fight, too, in every shape of window.</summary>
    [Theory, InlineData(608), InlineData(810), InlineData(1440), InlineData(1728), InlineData(1920), InlineData(2520)]
    public void OffersCoverNeitherEnemiesNorControls(int width)
    {
        const float tall = 1.6f, arm = 0.5f;
        Screen.Size = new(width, 1080);
        foreach (var offer in Hud!.arrHelpInGameItem) offer.SetData(50, () => { });
        Play(1);
        foreach (var offer in Hud.arrHelpInGameItem.ConvertAll(offer => offer.Node))
        {
            var place = offer.Box!.WorldRect;
            // An offer's own button lies within it and is left out by its parent.
            Assert.DoesNotContain(Scene.All<Pressable>(), other =>
                other.Node.IsActive && other.Node.Parent != offer && other.Node.Box!.WorldRect.Meets(place));
            // An enemy whose head reaches the offer's lower edge has his feet 1.6 lower. The
            // street's outermost point there plus an arm's width is the line that the offer must
            // stay beyond.
            float head = place.Bottom, kerb = Street.OutermostAt(head - tall) + arm;
            Assert.True(place.Right < -kerb, $"{place} is not beyond {kerb}");
        }
    }

    /// <summary>Under the counters above or the controls at the edge it would be hidden, and they would take the tap.</summary>
    [Fact]
    public void TheDroneIsSeenAllTheWay()
    {
        const float band = 172, edge = 112; // design pixels that the controls take
        var size = new Vector2(0.6f, 1.4f);
        Help.CreateHelpCoins(0);
        var drone = Scene.Single<HelpDroneUI>()!;
        int looks = 0;
        for (; drone.Node.IsActive; Play(0.25), looks++)
        {
            // The upper right corner comes closest to the counters and the edge. It grows with the
            // drone's scale, and dividing by the screen's scale gives design pixels.
            var corner = drone.Node.WorldPosition + size * drone.birdObj.Scale.X;
            var seen = Camera.Main!.ToScreen(corner) / Screen.Scale;
            Assert.True(seen.Y > band && seen.X < Canvas.Size.X - edge, $"it is hidden at {seen}");
        }
        // At four looks a second this means a flight of 15 to 25 s.
        Assert.InRange(looks, 60, 100);
    }

    // ---------------------------------------------------------------- the bird

    static BirdSupplyUI Bird()
    {
        // Copies the bird straight from its template, which avoids the wait for one, and gives it
        // 2 s to fly in.
        var bird = Templates.Get<BirdSupplyUI>("SupplyBird").Copy();
        Play(2);
        return bird;
    }

    [Fact]
    public void ABirdComesOnceAndGoesIfNobodyWantsIt()
    {
        Until(() => Scene.Single<BirdSupplyUI>() is not null, 90, 20);
        Play(30, 20);
        Assert.Empty(Scene.All<BirdSupplyUI>());
        Assert.Equal(1000, Player.diamond);
        Fight("1 1"); // too soon for another one
        // Looks after every frame for 95 s, because a bird that came and left again would be
        // missed at the end.
        for (int i = 0; i < 95 * 20; i++)
        {
            Frame(1 / 20.0);
            Assert.Null(Scene.Single<BirdSupplyUI>());
        }
    }

    [Fact]
    public void NoBirdIsWastedOnABattleThatIsOver()
    {
        Battle.gameStatus = GameStatus.GameOver;
        // Longer than the 90 s within which a running battle gets its bird. No time may be stored,
        // or the next battle would have to wait for nothing.
        Play(95, 20);
        Assert.Equal("", Property.GetText("TimeBirdSupply"));
    }

    [Fact]
    public void ABirdPaysOnceAndAtOnce()
    {
        Player.scrap = 0;
        var bird = Bird();
        bird.CollectPrize();
        bird.CollectPrize();
        // The coins start at an eighth of the help, but at least 200, and end at twice that, but
        // at least 800. Help of 8000 gives 1000 to 2000; help of 1000 gives 200 to 800.
        double low = Math.Max(200, Castle.GetHeroHelpCoinsUpgrade() * 0.125);
        Assert.InRange(Player.money - 100_000, low, Math.Max(800, low * 2));
        // One bird brings 5 to 9 gems, so two payments would make at least 10 and fall out of the
        // range.
        Assert.InRange(Player.diamond, 1005, 1009);
        Assert.InRange(Player.scrap, 50, 199);
        Assert.Equal(Player.diamond, Saved(Heal).Gems);
        Play(5);
        Assert.Empty(Scene.All<BirdSupplyUI>());
    }

    /// <summary>The first six birds are generous; then one in three lacks gems, and one in three scrap.</summary>
    [Theory]
    [InlineData(5, 0, 0)]
    [InlineData(6, 8, 22)]
    public void LaterBirdsMayLackSomething(int caught, int least, int most)
    {
        int without = 0;
        for (int i = 0; i < 45; i++)
        {
            // Written anew each round, so that the birds caught here do not move the count on.
            Property.SetInt("NumbBirdSupply", caught);
            int gems = Player.diamond;
            var bird = Templates.Get<BirdSupplyUI>("SupplyBird").Copy();
            Frame();
            bird.CollectPrize();
            if (Player.diamond == gems) without++;
        }
        // One in three of 45 is 15, and the range leaves room for chance around it. With five
        // caught before, none may lack gems.
        Assert.InRange(without, least, most);
    }

    [Theory]
    [InlineData(false, 1, 1, 3, 5)]
    [InlineData(true, 2, 4, 6, 10)]
    public void BirdsOfEventsBringWhatTheEventCollects(bool isBig, int least, int most, int fewest, int gems)
    {
        var bird = Bird();
        bird.isEvent = true;
        bird.isBigEvent = isBig;
        bird.CollectPrize();
        Assert.InRange(HalloweenDBDataAsset.GetHalloweenCandy(), least, most);
        // Both events are paid the same number. Such a bird brings gems, too, but no coins.
        Assert.Equal(HalloweenDBDataAsset.GetHalloweenCandy(), XmasEventDBAssetData.GetXMasDeer());
        Assert.InRange(Player.diamond - 1000, fewest, gems);
        Assert.Equal(100_000, Player.money);
    }
}
