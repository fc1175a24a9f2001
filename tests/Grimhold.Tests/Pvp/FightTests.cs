/*
 * Plays duels in the game's own scene and checks how the fighters hurt, move, use skills and fall.
 * A test puts the player's squad on the board with AtBoard, builds the other side with Opponent
 * and hands it to Meet, which plays until the fight has begun. It then lets game time pass with
 * Until and Play, or strikes directly through the Attach methods, and compares the state of the
 * fighters. Mine and Foe look into the current Duel, so they are of use only once the teams are in
 * place.
 */
namespace Grimhold.Tests.Pvp;

public class FightTests : DuelTest
{
    const int Wren = 10, Crossbow = 1;

    /// <summary>
    /// Looks the fighter up anew on each use, so it follows the duel that is current. With several
    /// heroes the tests take it for the one listed first, as the cast to PvpHeroJoker for the squad
    /// "9:80:1 10:80:5" needs.
    /// </summary>
    static HeroPvpInGameControl Mine => Duel.dictHeroTeam.Values.First();
    static HeroPvpInGameControl Foe => Duel.dictOpponentTeam.Values.First();

    static double Lost(HeroPvpInGameControl hero) => hero.startBlood - hero.curBlood;

    /// <summary>
    /// No frame runs between the two readings unless the blow plays one, so shots of the other side
    /// cannot mix into the difference.
    /// </summary>
    static double LostBy(HeroPvpInGameControl hero, Action blow)
    {
        double before = hero.curBlood;
        blow();
        return before - hero.curBlood;
    }

    [Fact]
    public void ArmourTheTeamsFactorAndTheClockDecideWhatAHitTakes()
    {
        AtBoard("10:80:5");
        Meet(Opponent((0, Wren, Crossbow)));
        // Fills the gap up to an armour of 25, whatever his level gives him, so that the factors
        // below can be fixed numbers.
        Foe._heroData.armorBuff = 25 - Foe._heroData.GetHeroArmor();
        // The base hit is 1000 * 0.625 * 0.625 = 390.625, divided by a factor that grows with the
        // hero's damage and shrinks with his blood. With damage 200 and blood 30000 the factor is
        // 2, and the hit takes about 195.3.
        double factor = Mine._heroDataModel.damage * 300 / Mine.startBlood, plain = 1000 * 0.625 * 0.625 / factor;
        var hit = new HeroDataModel { damage = 1000, CritRate = -1 };
        Assert.Equal(plain, LostBy(Foe, () => Foe.AttachByHero(hit, false, false)), 0.001);
        Assert.Equal(plain / 5, LostBy(Foe, () => Foe.AttachByHero(hit, false, isRocket: true)), 0.001);
        Assert.Equal(plain * 1.5,
            LostBy(Foe, () => Foe.AttachByHero(new() { damage = 1000, CritRate = 100, crit = 50 }, false, false)), 0.001);
        Rand.Seed(1);
        // The percentage is of the full blood and is cut by 0.625 once, without the factor: 5
        // percent of 10000 takes 312.5.
        Assert.Equal(Foe.startBlood * 0.05 * 0.625, LostBy(Foe, () => Foe.AttachByBloodPercent(5)), 0.01);

        // From 60 seconds on, hits take three times as much and the game runs at double speed,
        // which the label and GameTime.Scale have to show below.
        Until(() => Duel._timePlay == 60, most: 70, rate: 10);
        Assert.Equal(plain * 3, LostBy(Foe, () => Foe.AttachByHero(hit, false, false)), 0.001);
        Assert.Equal(Foe.curBlood, Duel.opponentUI.curBlood, 0.01);
        Do("expect lblDmgFactor x3", "expect fasterObj");
        var faster = Duel.fasterObj.Get<Label>()!;
        foreach (var language in TextFiles.Folders.DistinctBy(folder => folder.Value).Select(folder => folder.Key))
        {
            Texts.Language = language;
            faster.Term = "x2_speed";
            World.Now.EndFrame();
            Assert.Empty(TextFit.Find(faster.Node).Select(fault => $"{language}: {fault.What}"));
        }
        Do("tap btnPause", "wait 0.5");
        Assert.Equal(0, GameTime.Scale);
        Do("tap btnContinue");
        // Continuing has to restore the speed from before the pause, here 2, and not the usual 1.
        Assert.Equal(2, GameTime.Scale);
        Mine.isInTeam = Foe.isInTeam = false;
        Until(() => Scene.Find("DuelBomb") is not null, most: 40, rate: 20);
        Assert.Equal(120, Duel._timePlay);
        Do("tap btnPause", "wait 0.5", "tap PopupPvpPause/btnHome", "wait until scene HomeScene2");
        Assert.Equal(1, GameTime.Scale);
    }

    /// <summary>A duel has music of its own.</summary>
    [Fact]
    public void MusicFollowsTheSwitchInThePause()
    {
        AtBoard();
        Meet(Opponent((0, Wren, Crossbow)));
        Switch();
        Assert.False(Duel.pvpSound.IsPlaying);
        Switch();
        Assert.Equal((true, false), (Duel.pvpSound.IsPlaying, BgSoundManager.instance!.bgHomeMusic.IsPlaying));
        Do("key back", "wait 0.5", "tap PopupPvpPause/btnHome", "wait until scene HomeScene2");
        Assert.True(BgSoundManager.instance!.bgHomeMusic.IsPlaying);

        // Opens the pause and its settings, flips the toggle and closes both again; a second call
        // therefore restores the music.
        void Switch() => Do("key back", "wait 0.5", "tap btnSettings", "wait 0.5", "tap tgMusic/toggle", "key back", "wait 0.5", "key back",
            "wait 0.5");
    }

    /// <summary>The same hero can fight on both sides.</summary>
    [Fact]
    public void TheRingUnderHisFeetTellsWhoseHeIs()
    {
        AtBoard("10:80:5");
        Assert.DoesNotContain(Scene.All<HeroPvpInGameControl>(), hero => hero.sideSign!.Node.IsActive);
        Meet(Opponent((0, Wren, Crossbow)));
        Assert.True(Mine.sideSign!.Node.IsActive && Foe.sideSign!.Node.IsActive);
        Assert.NotEqual(Mine.sideSign.Tint, Foe.sideSign.Tint);
        // More than enough to kill: even cut to 0.625, 1000 percent takes 6.25 times the full
        // blood.
        Foe.AttachByBloodPercent(1000);
        Assert.False(Foe.sideSign.Node.IsActive);
    }

    /// <summary>Others, their bars and damage numbers would hide it.</summary>
    [Fact]
    public void EveryFaceStaysFree()
    {
        AtBoard("1:80:3 2:80:3 3:80:3 4:80:3");
        Meet(Opponent((4, 5, 1), (5, 6, 1), (9, 7, 1), (10, 8, 1))); // in neighbouring slots
        List<HeroPvpInGameControl> all = [.. Duel.dictHeroTeam.Values, .. Duel.dictOpponentTeam.Values];
        float Nearest() =>
            all.Min(one => all.Where(other => other != one)
                .Min(other => Vector2.Distance(one.Node.WorldPosition, other.Node.WorldPosition)));
        Assert.InRange(Nearest(), Arena.Room - 0.1f, Arena.Room + 2);
        int numbers = 0;
        for (int look = 0; look < 50; look++)
        {
            Play(0.4, 30);
            foreach (var number in Scene.All<TextDamage>())
            {
                var at = number.Node.WorldPosition;
                // The space 1.5 to either side of a fighter and up to 3.5 above his position has
                // to stay free of numbers; the fallen are exempt.
                Assert.DoesNotContain(all,
                    one => one.curBlood > 0 && Math.Abs(one.Node.X - at.X) < 1.5f && at.Y - one.Node.Y is > 0 and < 3.5f);
                numbers++;
            }
        }
        // A number seen in several looks counts each time. The lower bound proves that the loop
        // had numbers to check, the upper one allows 10 per look on average.
        Assert.InRange(numbers, 20, 500);
        Assert.InRange(Nearest(), Arena.Room * 0.75f, Arena.Room + 2);
        Assert.DoesNotContain(all, fighter => fighter.heroBarUI!.Node.IsActive);
        Assert.Equal(8, Scene.All<PvpTallyRow>().Count);
    }

    /// <summary>Duel pets bring more heroes than four.</summary>
    [Fact]
    public void TheTableOfALargeTeamCanBeReadToo()
    {
        AtBoard();
        Meet(Opponent([.. Enumerable.Range(0, 7).Select(place => (place, place + 2, Crossbow))]));
        Play(0.1);
        var table = Duel.opponentTally.Node;
        Assert.Equal(Duel.myTally.Node.WorldScale, table.WorldScale);
        var rows = table.GetAllBelow<PvpTallyRow>();
        Assert.Equal(7, rows.Count);
        Assert.All(rows, row => Assert.True(row.Node.Box!.WorldRect.Bottom >= table.Box!.WorldRect.Bottom));
        // Equal scale and equal row size show that seven rows fit without being shrunk against the
        // table with a single row.
        Assert.Equal(rows[0].Node.Box!.Size, Duel.myTally.Node.GetAllBelow<PvpTallyRow>().Single().Node.Box!.Size);
    }

    [Fact]
    public void ANumberAtTheWindowsEdgeIsWhole()
    {
        AtBoard("10:80:5");
        Meet(Opponent((0, Wren, Crossbow)));
        Foe.Node.X = Duel.playCamera.View.Right - 1;
        Foe.AttachByHero(new() { damage = 1.23456e8, CritRate = 100, crit = 50 }, false, false);
        Play(0.2);
        var (number, view) = (Scene.All<TextDamage>().Single()._txtNumber.Bounds, Duel.playCamera.View);
        // Checks both ends at once: in a view from 0 to 10, a number 3 wide must have its right
        // end between 3 and 10, so its left end is at 0 or more.
        Assert.InRange(number.Right, view.Left + number.Width, view.Right);
    }

    /// <summary>The weapons stand for the kinds of shot.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(4)]
    [InlineData(8)]
    [InlineData(9)]
    public void BothSidesWalkIntoRangeAndHitWith(int weapon)
    {
        AtBoard($"10:1:1:{weapon}");
        Meet(Opponent((12, Wren, weapon)));
        Foe._heroDataModel.damage = Mine._heroDataModel.damage;
        Until(() => Mine.pvpStatus == PvpHeroStatus.Attack, rate: 20);
        // He must stop as soon as the target is in range: with a range of 6, between 5.7 and 6
        // away.
        Assert.InRange(Mine._heroData.GetHeroPvPAtkRange() - Vector2.Distance(Mine.Node.WorldPosition, Foe.Node.WorldPosition), 0, 0.3);
        Assert.Equal((0, 0), (Lost(Mine), Lost(Foe)));
        Until(() => Mine.magazine.IsEmpty, most: 60, rate: 20);
        // Once the magazine is empty, curNumbBullet has to be 0 within the reload time; the 0.2
        // seconds are slack.
        Until(() => Mine.magazine.curNumbBullet == 0, most: Mine.magazine.timeReload + 0.2, rate: 20);
        Assert.True(Lost(Mine) > 0 && Lost(Foe) > 0);
        Assert.Equal(Lost(Foe), Mine.damageDealt, 0.001);
        Assert.True(Mine.skeletonAnimation.Node.Scale.X > 0 && Foe.skeletonAnimation.Node.Scale.X < 0);
    }

    [Fact]
    public void TeamMatesWhoGoForOneTargetStandApartAndAllReachIt()
    {
        AtBoard("10:80:5");
        Meet(Opponent((4, Wren, Crossbow), (5, 11, Crossbow), (6, Wren, Crossbow), (7, 11, Crossbow))); // one behind the other
        Play(15, rate: 20);
        var team = Duel.dictOpponentTeam.Values;
        Assert.All(team, one => Assert.Equal(PvpHeroStatus.Attack, one.pvpStatus));
        Assert.All(team,
            one => Assert.All(team.Except([one]),
                other => Assert.InRange(Vector2.Distance(one.Node.WorldPosition, other.Node.WorldPosition), 2.5, 20)));
    }

    /// <summary>The weapons are silenced, so that only the skill can hurt.</summary>
    [Theory]
    [InlineData(1, "DuelPowderBomb")]
    [InlineData(2, "DuelParcel")]
    [InlineData(3, "DuelIcicle")]
    [InlineData(4, "DuelKeg")]
    [InlineData(5, "DuelLongCut")]
    [InlineData(6, "skill1Obj")]
    [InlineData(7, "DuelStroke")]
    [InlineData(9, "DuelDollOpponent")]
    public void TheSkillOfEitherSideReachesTheOther(int hero, string shown)
    {
        Rand.Seed(2);
        AtBoard($"{hero}:80:5 10:80:5 11:80:5");
        Meet(Opponent((1, hero, Crossbow), (5, 10, Crossbow), (9, 11, Crossbow)));
        // Weapons take their damage from this value, while skills are reckoned from
        // _heroData.GetHeroDamage(), so they still hurt.
        foreach (var fighter in Duel.dictHeroTeam.Values.Concat(Duel.dictOpponentTeam.Values)) fighter._heroDataModel.damage = 0;
        Until(() => Scene.Find(shown) is not null, most: 40, rate: 20);
        Until(() => Mine.damageDealt > 0 && Foe.damageDealt > 0, most: 70, rate: 20);
    }

    [Fact]
    public void SnowSlowsAndTheFirstStunToEndFrees()
    {
        AtBoard("10:80:5");
        Meet(Opponent((0, 8, Crossbow)));
        Mine.Node.WorldPosition = new(-5, 9);
        Foe.Node.WorldPosition = new(0, 9);
        Until(() => Mine.slowPercent == 55, rate: 20);
        // Slowed by 55 percent, he is animated at 1 - 0.55 = 0.45 of the normal speed.
        Assert.Equal(0.45, Mine.skeletonAnimation.Speed, 0.001);
        Assert.Equal(0, Foe.slowPercent);

        var stun = new HeroDataModel { stun = 3, percentEffect = 100 };
        Foe.AttachByHero(stun, false, false);
        Play(2);
        // This stun alone would last until second 5, but the first ends at second 3, and at 3.1 he
        // is already free: stuns do not add up.
        Foe.AttachByHero(stun, false, false);
        Assert.Equal((MainHeroStatus.TiedUp, PvpHeroStatus.Idle), (Foe.CurHeroStatus, Foe.pvpStatus));
        Play(1.1);
        Assert.Equal(MainHeroStatus.Normal, Foe.CurHeroStatus);
    }

    [Fact]
    public void AHerosGiftRaisesAFighterForItsTimeAndAGestureHoldsHimUp()
    {
        AtBoard("10:80:5");
        Meet(Opponent((0, Wren, Crossbow)));
        var strength = Mine._heroDataModel;
        var (damage, interval) = (strength.damage, Mine.shootInterval);
        SkillModel gift = new()
        {
            level = 1,
            targetType = SkillTarget.Hero,
            skillTypes = SkillType.BulfOne,
            inreaseDamage = 50,
            atkRate = 100,
            duaration = 2
        };
        Mine.UsedPassiveSkill(gift, Foe.CurHero); // not his
        Assert.Equal(damage, strength.damage);
        Mine.UsedPassiveSkill(gift, Mine.CurHero);
        // An increase of 50 makes the damage 1.5 times as large, and 100 more attack rate doubles
        // the pace, which halves the interval.
        Assert.Equal((1.5, 0.5), (strength.damage / damage, Mine.shootInterval / interval));
        Play(2.1);
        Assert.Equal(damage, strength.damage, 0.001);
        Assert.Equal(interval, Mine.shootInterval, 0.001);

        Mine.UsedSkill1(default);
        Assert.True(Mine.isUsedSkill);
        Play(Mine.skeletonAnimation.LengthOf("skill_duel") + 0.1);
        Assert.False(Mine.isUsedSkill);
    }

    [Fact]
    public void TheOpponentOwesNothingToThePlayersThings()
    {
        AtBoard("4:80:5:23:2");
        // Raised only for the player, whose hero has the same id as the opponent's; below, the
        // opponent's skill must still be at level 1.
        Profile.GetMainHeroWithId(4)!.skillList[0].level = 15;
        Do("reward PVPBot 1, PVPBot 2", "key back", "wait 0.5");
        var record = Opponent((0, 4, Crossbow));
        var perk = Perks.All.Find(one => one.skillType == ReSearchSkillType.BaseDamage)!;
        record.listResearchModel = [new() { itemID = perk.skillID, level = 3 }];
        Assert.True(record.PasterPvpData());
        Meet(record);

        var (row, weapon) = (Game.GetMainHeroWithId(4)!.evolutionList[4], Game.GetItemWithId(Crossbow)!.evolutionList[0]);
        // Level 80 is 79 steps above the base, and the lists start at 0, so evolution 5 is row 4.
        // Perk and weapon multiply: 10 and 20 percent would give 1.1 * 1.2 = 1.32, not 1.3.
        double damage = (row.damage + row._levelUpModel.damage * 79) * (1 + record.GetListReSearchSkillModel()[0].Value / 100)
            * (1 + weapon.damage / 100);
        Assert.Equal(1, Foe._heroDataModel.damage / damage, 0.001);
        Assert.Equal(1, Foe._heroData.GetHeroDamage() / damage, 0.001); // what his skills are reckoned from
        Assert.Equal(row.blood + row._levelUpModel.blood * 79, Foe.startBlood, 0.1);
        Assert.Equal((1, 15), (Foe.CurHero!.skillList[0].level, Mine.CurHero!.skillList[0].level));
        Assert.False(Foe.petInGamePVP!.Node.IsOn);

        // The player's pet bites by itself, and falls with its hero.
        Mine._heroDataModel.damage = 0;
        Until(() => Lost(Foe) > 0, rate: 20);
        Assert.Equal(PvpHeroStatus.Attack, Mine.petInGamePVP!.pvpStatus);
        Until(() => Scene.Find("DuelKeg") is not null, rate: 20);
        // The keg has appeared by now; the range in the shared table must be untouched, or later
        // fights would start from a changed one.
        Assert.Equal(2.8f, Game.GetMainHeroWithId(4)!.skillList[0].atkRange);
        Do("duel lose");
        Play(0.5);
        Assert.Equal(GameAssetDataManager.instance.petAssetData.GetPetDeadAnim(2), Mine.petInGamePVP.skeletonAnimation.Playing());
    }

    [Fact]
    public void DollsComeBackWholeAndGoWithTheirMaster()
    {
        AtBoard("9:80:1 10:80:5");
        Meet(Opponent((3, Wren, Crossbow), (12, 11, Crossbow)));
        var pip = (PvpHeroJoker)Mine;
        Until(() => pip.listClownClone.Count == 1, rate: 20);
        var doll = pip.listClownClone[0];
        doll.AttachByBloodPercent(1000);
        Until(() => !doll.Node.IsOn, most: 1.2);

        var victim = pip.targetOpponent!;
        victim.AttachByBloodPercent(1000);
        Assert.Equal((false, 1), (victim.Node.IsOn, pip.listClownBox.Count));
        Until(() => doll.Node.IsOn, rate: 20);
        Assert.Equal((MainHeroStatus.Normal, doll.startBlood, true), (doll.CurHeroStatus, doll.curBlood, doll.Get<Collider>()!.IsOn));

        // The second hero still stands, so the duel goes on although the master has fallen and
        // taken his doll along.
        pip.AttachByBloodPercent(1000);
        Assert.Equal((false, false, GameStatus.Play), (doll.Node.IsOn, doll.IsGone, Duel.gameStatus));
    }

    [Fact]
    public void OfTwoLastFightersWhoFallTogetherTheFirstLoses()
    {
        AtBoard();
        Meet(Opponent((0, Wren, Crossbow)));
        // While paused, both can fall without any game time in between, so only the order of the
        // two calls decides.
        Duel.PauseGame();
        Foe.AttachByBloodPercent(1000);
        Mine.AttachByBloodPercent(1000);
        Do("wait 0.5", "tap btnContinue", "wait until PopupWinPVP");
        Assert.Equal(10, Player.pvpPoint);
    }
}
