/*
 * Moves the device's clock forward, back and across restarts, and checks what the game then has to
 * give. The table of sources pairs each benefit with a function that tells how much waits and an
 * action that takes it. TakeAll asks the whole table, then empties it and returns the names of
 * what was there, so tests can compare days as strings. GoTo changes the date, either under the
 * running game or as time away between two runs. Other tests hold PassedTime, Days or the end of a
 * subscription against the clock.
 */
using System.Globalization;

namespace Grimhold.Tests;

/// <summary>Each date pays once, wherever the clock goes meanwhile, and every date that has not been pays.</summary>
public class DateTests : GameTest
{
    const string Fifth = "2026-08-05 12:00";

    /// <summary>
    /// All that a day can bring: how much waits for somebody who has everything, and how he takes it. Each can be asked at any time.
    /// </summary>
    static readonly (string Name, Func<double> Waiting, Action Take)[] sources =
    [
        ("gift of the list", () => GiftList.CanClaim ? 1 : 0, () => GiftList.Claim()),
        ("weekly gift", () => WeeklyGift.CanClaim ? 1 : 0, () => WeeklyGift.Claim(WeeklyGift.Day == WeeklyGift.SetDay ? 0 : null)),
        ("free spins", () => LuckySpin.FreeSpins, () => LuckySpin.TakeFreeSpin()),
        ("gems of a VIP", () => VipMembership.GetInstance().AreGemsWaiting ? 1 : 0, () => VipMembership.GetInstance().ClaimGems()),
        ("gift of a subscription", () => Month is var row && ZombieSubscriptionManager.GetInstance().HasGift(row) ? 1 : 0,
            () => ZombieSubscriptionManager.GetInstance().Claim(Month)),
        ("gems of a subscription", () => Player.diamond, () => Player.diamond = 0),
        ("free chests", () => Player.coinLootBox + Player.gemLootBox, () => (Player.coinLootBox, Player.gemLootBox) = (0, 0)),
        ("quests of the day", () => DailyQuestManager.GetInstance().listDailyQuestModels
            .Count(quest => quest.questStatus != DailyQuestStatus.Claimed), TakeQuests),
        ("gifts of the cities", () => CityTaxManager.GetInstance().GetNumbNotifiDaily(),
            () => { CityTaxManager.GetInstance().Visit(); CityTaxManager.GetInstance().Cities.ForEach(TaxClaims.TakeGift); }),
        ("taxes", () => CityTaxManager.GetInstance().Cities.Sum(city => city.Minutes), () => TaxClaims.TakeAll(1)),
        ("ads that double taxes", () => 3 - Property.GetInt("ADS_CITY_TAX"), () => Property.SetInt("ADS_CITY_TAX", 3)),
        ("ads that double wins", () => Property.GetInt("x2Remain"), () => Property.SetInt("x2Remain", 0)),
        ("ads for battle items", () => SkillManager.MostAdsADay - SkillManager.AdsToday(3),
            () => Property.SetInt("numbAdsSkillDaily_3", SkillManager.MostAdsADay)),
        ("hunts", () => Remote.bossHunterDaily - Player.bossHunterDaily, () => Player.bossHunterDaily = Remote.bossHunterDaily),
        ("boss tickets", () => { BossTickets.Refill(); return BossTicketDBAssetData.GetBossTicket(); }, TakeBossTickets),
        ("energy for duels", () => { PvpEnergy.Refill(); return Player.pvpEnergy / PvpEnergy.ForMatch; }, TakeEnergy),
        ("coins for the night", () => OfflineCoins.Minutes, () => OfflineCoins.Claim(isDoubled: false)),
        ("early tickets of a pass", () => 20 - Math.Min(Seasons.GetInstance().Anniversary.TicketsToday, 20), TakeTickets),
        ("free stuff", () => FreeStuffManager.instance.WaitsUntil(FreeStuffType.Coins) is null ? 1 : 0, TakeFreeStuff),
        ("spins for ads", () => LuckySpin.RestsUntil is null ? 1 : 0, TakeSpins),
        ("prize board of the road", () => LuckyLootBox.IsDue ? 1 : 0, LuckyLootBox.NoteShown),
        ("new offers of the market", () => HasCheapDraw ? 1 : 0, TakeOffers),
        ("cards on sale", () => { HeroCardSale.GetInstance().KeepUp(); return HeroCardSale.Limit - HeroCardSale.GetInstance().Bought; },
            () => HeroCardSaleDBAssetData.SetHeroSaleCard(HeroCardSale.Limit)),
    ];

    /// <summary>
    /// Looked up at each use instead of being kept, so that it comes from the manager in use at
    /// that moment, also after a restart.
    /// </summary>
    static SubscriptionDBModel Month => ZombieSubscriptionManager.GetInstance().listSubDBModel[1];

    static void TakeQuests()
    {
        foreach (var quest in DailyQuestManager.GetInstance().listDailyQuestModels)
        {
            // A quest has to be fulfilled before it can be claimed, so the whole requested value
            // is reported first.
            DailyQuestManager.GetInstance().CheckQuest(quest.questType, quest.requestValue);
            DailyQuestManager.GetInstance().Claim(quest);
        }
    }

    /// <summary>
    /// Adds tickets up to the same 20 from which the source counts what is left; the two numbers
    /// have to change together. With 20 or more already there it does nothing.
    /// </summary>
    static void TakeTickets()
    {
        while (Seasons.GetInstance().Anniversary.TicketsToday < 20) Seasons.GetInstance().Anniversary.AddTicket();
    }

    static void TakeSpins()
    {
        Property.SetInt("totalSpinToday", 99);
        // The source asks only whether a rest is running, so it is this call that makes it count
        // as taken.
        LuckySpin.BeginRest();
    }

    static void TakeFreeStuff()
    {
        // TakeAll leaves the player without diamonds at its end, so whatever a step might cost has
        // to be put there first.
        Player.diamond += 5;
        FreeStuffManager.instance.ClaimPrize(FreeStuffType.Coins,
            FreeStuffManager.PanelOf(FreeStuffType.Coins).listItemFreeStuff[FreeStuffManager.instance.StepOf(FreeStuffType.Coins)]);
    }

    /// <summary>Each draw for gems makes the next one dearer, until new offers come by themselves.</summary>
    static bool HasCheapDraw
    {
        get
        {
            // Asking has an effect: offers that are due come now, before the price is read.
            // Without this the price of the last period would still stand.
            BlackMarketManager.GetInstance().CheckPeriod();
            return BlackMarketManager.GetInstance().ResetPrice == Price.Gems(20);
        }
    }

    static void TakeOffers()
    {
        // TakeAll calls each action whether or not something waits. Without this check a dearer
        // draw would be tried on days that have no new offers.
        if (!HasCheapDraw) return;
        // Exactly the price of the cheap draw, so paying for it leaves the balance as it was.
        Player.diamond += 20;
        BlackMarketManager.GetInstance().Reset();
    }

    /// <summary>
    /// Pays for fights until the tickets no longer suffice. A rest smaller than the price of one
    /// fight may remain.
    /// </summary>
    static void TakeBossTickets()
    {
        while (Wallet.CanPay(BossTickets.OfFight)) Wallet.TryPay(BossTickets.OfFight, CurrencySpendSource.BossTicket);
    }

    /// <summary>
    /// Once the energy is too low, a match is priced in another currency, and that ends the loop
    /// before anything else is spent.
    /// </summary>
    static void TakeEnergy()
    {
        while (PvpEnergy.MatchPrice.Currency == Currency.PvpEnergy) PvpEnergy.TryPayMatch();
    }

    static void GoTo(string date, bool restarts)
    {
        var now = DateTime.Parse(date, CultureInfo.InvariantCulture);
        // The time away is negative when the date lies before the present one: from 5 September to
        // 6 August it is minus 30 days.
        if (restarts) Restart(away: now - Clock.Now);
        else Clock.Set(now);
        // The home scene and a little more than a second give the game the chance to notice the
        // new time before anybody asks what waits.
        Do("scene HomeScene2", "wait 1.2");
    }

    /// <summary>Takes all that there is, and names each with its amount.</summary>
    static string TakeAll()
    {
        // The list has to be complete before anything is taken. Left as a lazy query it would be
        // evaluated in the last line, when the sources are already empty.
        var there = sources.Where(source => source.Waiting() > 0).Select(source => source.Name).ToList();
        foreach (var source in sources) source.Take();
        // Some of the gifts taken above may pay in diamonds after the source for the
        // subscription's gems was emptied. Left there, they would pass for waiting gems the next
        // time.
        Player.diamond = 0;
        // The next step may be a restart, which goes on from what was saved.
        Save.SavePlayerData();
        return string.Join(", ", there);
    }

    /// <summary>The clock goes on by a year and back to the next day, three times: the same year is no three years of walking.</summary>
    [Fact]
    public void AYearPassesOnce()
    {
        Do($"clock {Fifth}", "progress 9 10");
        var began = PassedTime.Now;
        for (int day = 0; day < 3; day++)
        {
            Clock.Set(Clock.Now.AddDays(365));
            Play(1.2);
            Clock.Set(Clock.Now.AddDays(-364));
            Play(1.2);
        }
        // The clock ends three days after the start and was at most 367 days ahead. Adding up the
        // leaps would give 3 times 365, that is 1095 days.
        Assert.InRange((PassedTime.Now - began).TotalDays, 365, 371);
    }

    /// <summary>
    /// After midnight the clock goes back into the evening: in another time zone, at the end of summer time, or because it was wrong.
    /// </summary>
    [Fact]
    public void WhoseClockGoesBackOverMidnightStillHasTheNewDay()
    {
        Do("clock 2026-08-05 22:00", "progress 9 10", "wait 1.2");
        var began = PassedTime.Now;
        // Steps forward add up to 40 hours, but the clock ends only 34 hours later, on 7 August at
        // 8:00. The passed time may lag while the clock is behind, but must agree in the end.
        foreach (int hours in (int[])[3, -6, 3, 10, 4, 8, 12])
        {
            Restart(away: TimeSpan.FromHours(hours));
            Play(1.2);
        }
        // The tolerance is a tenth of an hour, six minutes, which leaves room for the seconds
        // played between the restarts.
        Assert.Equal((Clock.Now - began).TotalHours, (PassedTime.Now - began).TotalHours, 0.1);
    }

    /// <summary>Somebody buys while his clock stands in a wrong year, or sets it back to days long ago.</summary>
    [Fact]
    public void WhatIsBoughtForAMonthLastsAMonthWhateverTheClockShows()
    {
        Do($"clock {Fifth}", "progress 9 10");
        GoTo("2020-01-01 12:00", restarts: false);
        Buy(VipMembership.MonthPack);
        Buy(Tariff.MonthSubscription);
        // The month runs from 5 August, the day the player had reached, and not from the date in
        // 2020 that the clock showed. So it still holds after 25 days, on 30 August, and is over
        // after 34, on 8 September.
        foreach (var (date, runs) in new[] { ("2026-08-06 12:00", true), ("2026-08-30 12:00", true), ("2026-09-08 12:00", false) })
        {
            GoTo(date, restarts: true);
            // The date stands on both sides only to appear in the message when the comparison
            // fails.
            Assert.Equal((date, runs, runs), (date, VipMembership.IsVip, ZombieSubscriptionManager.GetInstance().IsActive(Month)));
        }

        Buy(VipMembership.MonthPack);
        // Seventy days pass one by one in 2019, long before the date of the purchase. They have to
        // count all the same, or the membership would never end.
        for (int day = 1; day <= 70; day++)
        {
            Clock.Set(new DateTime(2019, 1, 1, 12, 0, 0).AddDays(day));
            Play(1.2);
        }
        Assert.False(VipMembership.IsVip);
    }

    /// <summary>
    /// The first date is visited after 5 August, the second is one that has not been yet. It may
    /// lie before the first: after a visit to 2031, 6 August 2026 still has to pay in full.
    /// </summary>
    [Theory]
    [InlineData("2026-08-06 13:00", "2026-08-07 13:00", false)]
    [InlineData("2026-08-06 13:00", "2026-08-07 13:00", true)]
    [InlineData("2026-09-05 13:00", "2026-08-06 13:00", true)]
    [InlineData("2031-08-05 13:00", "2026-08-06 13:00", false)]
    [InlineData("2031-08-05 13:00", "2026-08-06 13:00", true)]
    public void ADatePaysOnce(string other, string next, bool restarts)
    {
        Do($"clock {Fifth}", "progress 9 10");
        Buy(VipMembership.Pack);
        Month.unlock = 1;
        Month.dailyBonus = 1; // without an end
        Db.Save(Month);
        CityTaxManager.GetInstance().Cities.ForEach(city => city.Visit());
        // Empties 5 August, so that what is found on the other date belongs to that date alone.
        TakeAll();
        GoTo(other, restarts);
        var whole = TakeAll();
        // Counts names by their separator, so no name in the table may contain a comma followed by
        // a space.
        Assert.Equal(sources.Length - (restarts ? 0 : 1), whole.Split(", ").Length); // the coins for the night need one

        // Goes back and forth between the two dates that have paid, once also to an earlier hour
        // of the first.
        foreach (var been in new[] { Fifth, other, Fifth.Replace("12:00", "11:00"), other })
        {
            GoTo(been, restarts);
            Assert.Equal("", TakeAll());
        }
        GoTo(next, restarts);
        Assert.Equal(whole, TakeAll());
    }

    /// <summary>A save may come from a cloud copy, and that from anybody who has the device id.</summary>
    [Theory]
    [InlineData("01/01/0001")]
    [InlineData("12/31/2999")]
    [InlineData("12/31/9999")]
    public void ASaveWithImpossibleTimesStillHasItsDays(string date)
    {
        Do($"clock {Fifth}", "progress 9 10", "wait 1.2");
        // The pattern picks values with two slashes and a later colon, which is how a date with
        // its time is written, whatever the key.
        Db.Execute($"update GamePropertyDB set pValue = '{date} 23:59:59' where pValue like '%/%/%:%'");
        Db.Execute($"update PlayerDataModel set lastTimePlay = '{date} 23:59:59'");
        int day = AfterRestart(() => Days.Number);
        GoTo("2026-08-06 12:00", restarts: false);
        TakeAll();
        // One day on the calendar has to raise the number by exactly one, even though the noted
        // times lie at an end of the range.
        Assert.Equal(day + 1, Days.Number);
    }

    /// <summary>Early builds noted no dates: whoever played one today counts as having had all of today's gifts.</summary>
    [Fact]
    public void ASaveOfAnEarlierBuildHasHadItsDay()
    {
        Do($"clock {Fifth}", "progress 9 10");
        Buy(VipMembership.Pack);
        Buy(Tariff.MonthSubscription);
        TakeAll();
        // Removes the notes of days, passed time and claimed subscription gifts, while the
        // purchases themselves stay in the save.
        Db.Execute("delete from GamePropertyDB where pKey like 'days.%' or pKey like 'time.%' or pKey like 'subscription.claimed.%'");
        GoTo("2026-08-05 12:00:50", restarts: true);
        Assert.Equal("", TakeAll());
        GoTo("2026-08-06 12:00", restarts: true);
        // Names are joined in the order of the table, so these two sources have to stay neighbours
        // there.
        Assert.Contains("gems of a VIP, gift of a subscription", TakeAll());
    }
}
