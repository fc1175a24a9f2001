/*
 * Checks the lucky wheel in two halves: the draw, its amounts and limits in `LuckySpin`, and the
 * disc that shows the result in `WheelDisc`. A prize is drawn and saved when the spin starts, and
 * the turning only reveals it, so many tests compare the state during the turn with the one after
 * it. The golden wheel is different: each purchase brings the next prize in a fixed order, and its
 * place must outlast a restart.
 */
namespace Grimhold.Tests;

public class WheelTests : GameTest
{
    /// <summary>
    /// Needs the wheel's popup on top, so read it right after `Open` and keep the result: a later
    /// popup would be in the way.
    /// </summary>
    static WheelDisc Wheel => PopupManager.Instance.Top!.Get<LuckySpinWheel>()!.wheel;

    static void Open() => Do("progress 4 8", "tap \"Lucky spin\"", "wait 0.3");

    static void SpinForAnAd()
    {
        MaxMediationHelper.PaysAtOnce = true;
        // The wait covers the whole turn, as going back does nothing while the wheel is moving.
        // After it, the key closes the shown prize.
        Do("tap btnSpin", "wait 5.2", "key back", "wait 0.3");
    }

    /// <summary>The sector that the player sees as the prize: the one whose picture is nearest to the pointer.</summary>
    static int UnderPointer(WheelDisc wheel) =>
        wheel.sectors.IndexOf(wheel.sectors.MinBy(sector =>
            Vector2.Distance(sector.imgPrize.Node.WorldPosition, wheel.pointer.WorldPosition))!);

    [Fact]
    public void TheWheelRestsOnTheSectorThatItIsToldFromWhereverItStood()
    {
        Open();
        var wheel = Wheel;
        // The order tries turns forwards and backwards, and 0 twice in a row, where the wheel
        // already stands on its goal.
        foreach (int sector in new[] { 3, 11, 0, 0, 7 })
        {
            wheel.TurnTo(sector, () => { });
            Until(() => !wheel.IsTurning, rate: 10);
            Assert.Equal(sector, UnderPointer(wheel));
        }
    }

    [Fact]
    public void ThePrizeIsSavedBeforeTheWheelStopsAndNothingClosesItMeanwhile()
    {
        Open();
        var (wheel, won) = (Wheel, new List<Reward>());
        GameItemManager.Granted += won.Add;
        Prefs.SetInt("luckySpinNumb", 7); // a lucky one: no tokens but the big win
        Do("tap btnFreeSpin", "wait 1", "key back", "key back", "wait 0.3", "expect PopupLuckySpin");
        // The prize is granted while the wheel still turns, and just once, despite the two back
        // keys.
        var prize = Assert.Single(won);
        Until(() => !wheel.IsTurning);
        Assert.Equal(GamePrefabsManager.instance.GetRewardSprite(prize), wheel.sectors[UnderPointer(wheel)].imgPrize.Sprite);
        Do("wait 0.3", "key back", "wait 0.3", "expect btnSpin", "expect not btnFreeSpin");
        Assert.Equal((0, 1), AfterRestart(() => (LuckySpin.FreeSpins, Save.GetCurrentLuckySpinQuest(QuestSequenceType.Daily, 0))));
    }

    [Fact]
    public void ThePurseTellsNoPrizeBeforeTheWheelStops()
    {
        const int Gems = 7;
        Open();
        var (wheel, prizes) = (Wheel, LuckySpin.Data.listPrize);
        var rates = prizes.ConvertAll(prize => prize.rate);
        // Leaves only the prize at index 7 a chance, so the draw is certain.
        for (int i = 0; i < prizes.Count; i++) prizes[i].rate = i == Gems ? 1 : -1;
        string Purse() => Widget("cashObj/lblAmount").Get<Label>()!.Text;
        string before = Purse();
        int gems = Player.diamond;
        Do("tap btnFreeSpin", "wait 0.5");
        // The prize list is shared, so the old rates go back as soon as the draw is over.
        for (int i = 0; i < prizes.Count; i++) prizes[i].rate = rates[i]; // the prize is drawn
        // The 20 gems are already the player's, but the label must still show the old sum, or it
        // would give the prize away.
        Assert.Equal((before, gems + 20), (Purse(), Player.diamond));
        Until(() => !wheel.IsTurning);
        Frame();
        Assert.NotEqual(before, Purse());
    }

    [Fact]
    public void BeyondTheCapItRestsAMinuteAlsoInLateZonesButNeverForAClockSetBack()
    {
        // Three spins are already counted for the day. The fourth is followed by no rest, the
        // fifth by one that is over two minutes later.
        Do("clock 2026-03-05 12:00", "progress 12 3", "store FreeSpin 0", "store totalSpinToday 3", "tap \"Lucky spin\"", "wait 0.3");
        SpinForAnAd();
        Do("expect not timeSpin");
        SpinForAnAd();
        Do("expect timeSpin", "expect not btnSpin", "clock 2026-03-05 12:02", "wait 0.1", "expect btnSpin");
        // The clock goes back four hours. A rest that ran to a fixed time would now last for
        // hours, so the button must be there at once.
        Do("key back", "wait 0.3", "clock 2026-03-05 08:00", "tap \"Lucky spin\"", "wait 0.3", "expect btnSpin");
        Do("clock 2026-03-06 00:00", "wait 1.2", "expect btnFreeSpin");
    }

    /// <summary>
    /// An ordinary spin takes the first sector up to and including 0.3 and the next just above it.
    /// Spins 3 and 14 are lucky and land on 6 to 10, or on 11 for a chance as high as 0.991. Spin 6
    /// is ordinary, so not every third one is lucky.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 1, 0, 0)]
    [InlineData(0.301f, 2, 1, 1)]
    [InlineData(0.991f, 3, 11, 11)]
    [InlineData(0.1f, 3, 6, 10)]
    [InlineData(0.1f, 6, 0, 0)]
    [InlineData(0.55f, 14, 6, 10)]
    public void TheThirdAndEverySeventhSpinAreLucky(float chance, int number, int least, int most)
    {
        // A lucky spin may end on any of several sectors for the same chance, so the draw is
        // repeated to test the range.
        for (int i = 0; i < 50; i++) Assert.InRange(LuckySpin.Draw(chance, number), least, most);
    }

    /// <summary>
    /// The amount is 1000 for each kilometre, with 0 treated like 1, and it doubles at 30: 29 gives
    /// 29,000 and 30 gives 60,000.
    /// </summary>
    [Theory]
    [InlineData(0, 1000)]
    [InlineData(29, 1000 * 29)]
    [InlineData(30, 2 * 1000 * 30)]
    public void TokensGrowWithTheRoad(int km, double tokens)
    {
        EndlessManager.Row.numbKm = km;
        Assert.Equal(tokens, LuckySpin.AmountOf(LuckySpin.Data.listPrize[0]));
    }

    /// <summary>There they brought the billionth part of what a fallen enemy does.</summary>
    [Theory]
    [InlineData(100)]
    [InlineData(900)]
    public void FarDownTheRoadTokensAreWorthKilometres(int km)
    {
        Do("progress 33 9", $"road {km}", "tap \"Lucky spin\"", "wait 0.5", "see wheel"); // its sectors are narrow
        var prizes = LuckySpin.Data.listPrize.Where(prize => prize.moneyType == MoneyType.Token);
        // The amounts are divided by the level's token value at that distance. The shares must be
        // the same at 100 and at 900 kilometres: 0.5 and 5.
        Assert.Equal([0.5, 5], prizes.Select(prize => Math.Round(LuckySpin.AmountOf(prize) / EndlessManager.Tuning.GetLevelToken2(km), 3)));
    }

    [Fact]
    public void GoldenPrizesComeInOrderWithThePurchaseWhetherOrNotTheWheelIsOpen()
    {
        Do("progress 4 8");
        var won = new List<Reward>();
        GameItemManager.Granted += won.Add;
        var counts = new List<int>();
        for (int i = 0; i < 8; i++)
        {
            won.Clear();
            Do("buy 4040", "wait 0.3", "tap PopupPurchase/btnBuy");
            // The first reward shows that the purchase went through; the short wait after it lets
            // the rest of the same prize arrive before they are counted.
            Until(() => won.Count > 0);
            Do("wait 0.3", "key back", "wait 0.3");
            counts.Add(won.Count);
        }
        // The seventh purchase brings the big prize with ten rewards, and the eighth gives a
        // single one, like the first.
        Assert.Equal([1, 3, 1, 3, 1, 3, 2 + 2 + 6, 1], counts);
        Assert.True(AfterRestart(() => Player.money) >= 12_000_000);
    }

    /// <summary>It began anew with each start, so one turn a day brought the first prize for ever.</summary>
    [Fact]
    public void TheGoldenWheelGoesOnWhereItStoodWhenTheGameWasClosed()
    {
        Do("progress 4 8");
        Buy(LuckySpin.Data.packID);
        int gems = AfterRestart(() => Player.diamond);
        Do("scene HomeScene2", "wait 1");
        Buy(LuckySpin.Data.packID);
        // The second purchase, made after a restart, leaves the gems as they were and moves the
        // wheel to sector 2. Starting over would have left it at 1.
        Assert.Equal((gems, 2), (AfterRestart(() => Player.diamond), GoldenSpin.GetInstance().Sector));
    }
}
