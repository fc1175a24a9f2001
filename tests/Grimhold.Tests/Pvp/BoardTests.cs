/*
 * Plays the duel screen from the board to the gate that leads there: placing heroes, pets that
 * strengthen them, energy, and the change of seasons. A team is kept as text of the form
 * slot_hero, parted by '#', and the tests compare this text, the figures on the board and the
 * shown total of health. Server answers are bent with Spoil until Mend, and time is moved with
 * Clock, so order matters: a fault is set up before the step that asks the server.
 */
namespace Grimhold.Tests.Pvp;

public class BoardTests : DuelTest
{
    /// <summary>
    /// The entries are sorted, so the order in which heroes were placed makes no difference.
    /// </summary>
    static string Saved => string.Join('#', PvpTeamManager.GetInstance().GetPvpTeam().heroSlot!.Split('#').Order());

    /// <summary>
    /// Turns a slot into a place on the screen, four slots to a row and 96 apart. Slot 14 is column
    /// 2 of row 3, so x is 154 + 192 and y is 639 + 288.
    /// </summary>
    static void Drag(int hero, int slot) => Do($"drag Duelist{hero} {154 + slot % 4 * 96} {639 + slot / 4 * 96}", "wait 0.3");

    static void AssertAllStandRight()
    {
        // What is seen has to match the team: its heroes stand on their slots, the others wait
        // below the board, and the shown health is the sum of the team's.
        Assert.All(Duel.dictHeroTeam,
            place => Assert.True(Vector2.Distance(Duel.myPlayerPos.PlaceOf(place.Key), place.Value.Node.WorldPosition) < 0.01));
        Assert.All(Duel.dictAllHero.Values.Except(Duel.dictHeroTeam.Values),
            hero => Assert.True(hero is { isInTeam: false, Node.WorldPosition.Y: < 0 }));
        Assert.Equal(Duel.dictHeroTeam.Values.Sum(hero => hero.startBlood), Duel.myplayerUI.totalBlood, 0.01);
    }

    [Fact]
    public void DropsMoveSwapReplaceAndBench()
    {
        AtBoard("1:80:3 2:70:3 3:60:3 4:50:3 5:40:3");
        Assert.Equal("14_4#1_1#6_2#9_3", Saved); // a zigzag
        // Each step starts from the team that the one before left. Hero 2 dropped on slot 14
        // changes places with hero 4, who goes to slot 6. Hero 5 comes from the bench, so on slot
        // 9 he replaces hero 3, but on the empty slot 0 he would be one too many.
        foreach (var (hero, slot, team) in new[]
        {
            (5, 0, "14_4#1_1#6_2#9_3"), // the team is full
            (1, 3, "14_4#3_1#6_2#9_3"),
            (1, 3, "14_4#3_1#6_2#9_3"), // on himself
            (2, 14, "14_2#3_1#6_4#9_3"),
            (5, 9, "14_2#3_1#6_4#9_5"),
        })
        {
            Drag(hero, slot);
            Assert.Equal(team, Saved);
            AssertAllStandRight();
        }
        // Beside the board hero 1 goes back to slot 3; below it hero 4 leaves the team.
        Do("drag Duelist1 800 700", "wait 0.3", "drag Duelist4 800 1300", "wait 0.3"); // beside the board, and below it
        AssertAllStandRight();
        Assert.Equal("14_2#3_1#9_5", AfterRestart(() => Saved));
    }

    /// <summary>
    /// The only hero is taken off the board. The fight button must then not look for an opponent
    /// but colour the number of heroes.
    /// </summary>
    [Fact]
    public void WhoSendsNobodySeesWhatIsMissing()
    {
        AtBoard();
        Do("drag Duelist1 540 1300", "wait 0.5", "tap btnFight", "wait 0.3", "expect not findOpponentUI");
        Assert.Equal(Duel.wrongCount, Duel.lblNumbHero.Tint);
    }

    [Fact]
    public void ATapAndADragThatIsTakenAwayChangeNothing()
    {
        AtBoard("1:80:3 2:70:3");
        var hero = Duel.dictHeroTeam[6].Node;
        Pointer.Tap(Pointer.PixelOf(hero, new(0, 1.1f))); // his head is before the slot of the other
        Play(0.5);
        Assert.Equal("1_1#6_2", Saved);

        Pointer.Press(Pointer.PixelOf(hero));
        Frame();
        Pointer.Move(Pointer.PixelOf(Duel.myPlayerPos.heroPos[15].Node));
        Play(0.1);
        Assert.Equal(15, Duel.myPlayerPos.posSelect);
        // Losing the focus ends the drag without a drop. The tap on slot 3 afterwards shows that
        // the hero no longer hangs on the pointer, and -1 means that no slot is marked.
        RawInputs.Add(new(RawKind.FocusLost));
        Play(0.5);
        Pointer.Tap(Pointer.PixelOf(Duel.myPlayerPos.heroPos[3].Node));
        Play(0.5);
        Assert.Equal(("1_1#6_2", -1), (Saved, Duel.myPlayerPos.posSelect));
        AssertAllStandRight();
    }

    [Theory]
    [InlineData("0_1#nonsense#2_2#3_3#4_4#5_5", 5)]
    [InlineData("0_1#1_9#2_2", 1)]
    [InlineData("0_1#16_2#2_3", 1)]
    [InlineData("0_1#x_2#2_3", 1)]
    [InlineData("0_1#0_2#2_3", 1)]
    [InlineData("0_1#1_1#2_3", 1)]
    public void ADamagedTeamIsPlacedAsFarAsItMakesSenseAndCanFight(string saved, int placed)
    {
        // An entry that isn't a pair is passed over, so the five others are placed. A pair that
        // can't be right ends the placing: a hero not owned, slot 16, an x for a slot, a slot
        // taken twice or a hero named twice. Hero 1 then stands alone.
        ProgressCommand.Make("7 5 1 2 3 4 5");
        PvpTeamManager.GetInstance().GetPvpTeam().heroSlot = saved;
        Do("duels");
        Assert.Equal(placed, Duel.dictHeroTeam.Count);
        AssertAllStandRight();
        Do("tap btnFight", "wait until vsOBj");
    }

    [Fact]
    public void DuelPetsStrengthenTheTeamAtOnceAndAreBoughtOnce()
    {
        AtBoard();
        // dictHeroTeam is keyed by slot, not by hero. The values are taken before the pets come
        // and compared on the same hero, so the screen isn't opened anew in between.
        var hero = Duel.dictHeroTeam[1];
        var damage = hero._heroDataModel.damage;
        var blood = hero.startBlood;
        var armor = hero._heroData.GetHeroArmor();
        var range = hero._heroData.GetHeroPvPAtkRange();
        Do("reward PVPBot 1, PVPBot 2, PVPBot 3, PVPBot 4", "reward PVPBot 2", "wait 0.1");
        Assert.Equal(damage * 1.25, hero._heroDataModel.damage, 0.01);
        Assert.Equal(blood * 1.3, Duel.myplayerUI.totalBlood, 0.01);
        Assert.Equal((armor + 6, range * 1.25f), (hero._heroData.GetHeroArmor(), hero._heroData.GetHeroPvPAtkRange()));

        Player.pvpPoint = 100;
        // Pet 2 is already owned from the rewards, so it can't be bought and the points stay. Its
        // level 2 comes from being given twice.
        Assert.False(PvpPetManager.GetInstance().TryUnlock(2));
        Assert.Equal((100, 2), AfterRestart(() => (Player.pvpPoint, PvpPetManager.GetInstance().GetItemWithID(2)!.level)));
    }

    [Theory]
    [InlineData(3, 25, 4)]
    [InlineData(1, 50, 3)]
    [InlineData(4, 600, 5)]
    [InlineData(3, 19, 3)]
    [InlineData(7, 600, 7)]
    [InlineData(3, -600, 3)]
    public void EnergyComesBackWithTime(int energy, int minutesAway, int after)
    {
        // One point comes back per 20 minutes, so 25 minutes give one, 50 give two and 19 none.
        // Time fills up to 5 at most but takes nothing from a player who has 7. A start in the
        // future gives nothing.
        ProgressCommand.Make("7 5");
        Player.pvpEnergy = energy;
        PVPEnergyTimeDBAssetData.SetEnergyTimeCounter(Clock.Write(Clock.Now.AddMinutes(-minutesAway)));
        Do("duels");
        Assert.Equal(after, Player.pvpEnergy);
        // Even when the saved time lies ten hours ahead, the next point must be at most 20 minutes
        // away.
        if (after < PvpEnergy.Full) Assert.InRange((PvpEnergy.NextRefill - Clock.Now).TotalMinutes, 0, 20);
    }

    [Fact]
    public void EnergyIsSoldForGemsAndInTheStore()
    {
        AtBoard();
        Player.pvpEnergy = 1;
        Player.diamond = 120;
        Do("tap headerObj/lblEnergy", "wait 0.5", "tap btnGems", "wait 0.4", "tap btnYes", "wait 0.5", "expect not PopupPvpEnergy");
        // The 100 gems fill the energy up to 5, whereas the pack from the store adds 10 on top and
        // so goes past the full mark.
        Assert.Equal((5, 20), (Player.pvpEnergy, Player.diamond));
        Save._gameStatsDBModel!.todayAdsReward = 10;
        Do("tap headerObj/lblEnergy", "wait 0.5", "expect not btnWatch", "tap pack/btnBuy", "wait until PopupPurchase", "wait 0.5",
            "tap PopupPurchase/btnBuy", "wait until not PopupPvpEnergy");
        Assert.Equal(15, AfterRestart(() => Player.pvpEnergy));
    }

    [Fact]
    public void TheNextSeasonBeginsWhileThePlayerStandsAtTheBoard()
    {
        AtBoard();
        int first = Standing.Season.id;
        // With no answer from the server the next season can't be had, so the board has to show
        // the old one as over and hide the fight button.
        Spoil("PvpGetSeason", _ => null);
        Clock.Set(Standing.Season.End.AddSeconds(-1));
        Do("wait 1.5", "expect not btnFight", "expect seasonInfoObj/lblTime Over");
        Mend();
        // Nothing is tapped here: the screen must ask for the season again by itself once the
        // server answers.
        Until(() => Standing.Season.id == first + 1, most: 40, rate: 10);
        Do("wait 0.1", "expect btnFight");
    }

    [Fact]
    public void WhoComesBackFromAFightOverTheSeasonsEndFindsTheNextOne()
    {
        AtBoard();
        Do("tap btnFight", "wait until btnPause", "wait 1");
        // The season ends in the middle of the fight, so the return to the board is the first
        // moment at which the new one can be shown.
        Clock.Set(Standing.Season.End.AddHours(1));
        Do("duel win", "scene PvpScene", "wait 1", "expect btnFight");
    }

    [Fact]
    public void TheGateWantsAnAccountANetworkAndASeason()
    {
        Do("progress 7 5");
        Knock("lblContent Link an account to fight duels.");
        // An answer without maxHeroPVP must count like no answer at all. The fault is set up
        // before signing in, so that no whole season is received first.
        Spoil("PvpGetSeason", answer => answer["season"]!.AsObject().Remove("maxHeroPVP") ? answer : null);
        Until(DuelsCommand.SignIn());
        Play(1);
        // From here on the account is linked, or its message would come before those about network
        // and server.
        Network.Pretend = false;
        Knock("lblContent No internet connection.");
        Network.Pretend = true;
        Knock("lblContent Can't reach the server. Please try again later.");
        Spoil("PvpGetSeason", answer =>
        {
            answer["season"]!["endDate"] = "20260101"; // as who lives in the past
            return answer;
        });
        Knock("lblContent Your clock says the season is over. Please set date and time right.");
        Spoil("PvpGetSeason", _ => null);
        Knock("lblContent Can't reach the server. Please try again later.");
        Mend();
        Knock("scene PvpScene");

        static void Knock(string answer)
        {
            // Earlier messages are closed first, as the wait would otherwise be met by an old
            // popup with the same text.
            PopupManager.Instance.CloseAll();
            Do("wait 0.5", "tap \"Duels\"", $"wait until {answer}");
        }
    }
}
