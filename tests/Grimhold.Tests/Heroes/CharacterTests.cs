/*
 * Checks the skills that belong to single heroes, each in a staged battle. Quiet or Fight opens a
 * stage with a given line-up, Target puts down an enemy at a chosen place, Press uses a hero's
 * button, and Play or Until lets time pass. Results are mostly read as blood lost through Lost, or
 * as position, drawing order and number of boxes. Several tests overwrite skill values first, so
 * that chance and balancing do not decide the outcome.
 */
namespace Grimhold.Tests.Heroes;

/// <summary>Tests of what only one hero can do.</summary>
public class CharacterTests : SkillBattle
{
    static double Lost(Enemy enemy) => enemy.startBlood - enemy.blood;
    static void Press(int hero, int skill = 1) => Button(hero, skill).UsedSkill();

    [Fact]
    public void SisterSickleCutsAColumnAndLeavesWhoStandsBeside()
    {
        Quiet("1 9 5");
        // The cut runs up the column of the hero's muzzle, not of his feet, so the targets are
        // placed from there.
        float x = Hero(5).bulletStartPos.WorldPosition.X;
        var near = Target(x, -1);
        var far = Target(x, 4);
        var aside = Target(x + 3.2f, 1);
        Press(5);
        Play(2);
        Assert.Equal((true, true, false), (Lost(near) > 0, Lost(far) > 0, Lost(aside) > 0));
    }

    /// <summary>
    /// The strikes are the duration divided by the interval, 5 / 0.5 = 10, but never fewer than
    /// one: 0.2 s at the same interval still gives a strike.
    /// </summary>
    [Theory]
    [InlineData(5, 0.5f, 10)]
    [InlineData(0.2f, 0.5f, 1)]
    public void TimeRunsAtHalfSpeedWhileTheRavensStrike(float seconds, float interval, int strikes)
    {
        Quiet("1 9 5:1:2");
        var skill = Hero(5).CurHero!.skillList[1];
        skill.timeAoeDuration = seconds;
        skill.timeAoeInterval = interval;
        skill.lvUpAtkRange = 5;
        skill.level = 2;
        // Level 2 adds one step of 10 to the 40 per cent, which is the factor 0.5 in the expected
        // damage.
        skill.damagePercentIncrease = 40;
        skill.lvUpDamage = 10;
        var (near, far) = (Target(0, 0), Target(0, 5));
        // Without criticals each strike costs the same, so the loss can be compared exactly.
        Hero(5)._heroDataModel.CritRate = 0;
        BattleSpeed.Ask("test", 2);
        Press(5, 2);
        Frame();
        // The skill's half speed wins over the double speed asked for, and that request is in
        // force again afterwards.
        Assert.Equal(0.5f, GameTime.Scale);
        Until(() => GameTime.Scale == 2, 12);
        Assert.Equal(strikes * near.GetDamage(false, new() { damage = Hero(5)._heroData.GetHeroDamage() * 0.5 }), Lost(near), 1e-2);
        Assert.Equal(0, Lost(far)); // a higher level does not reach farther
    }

    [Fact]
    public void CogwinsLightStrikesAllEachTimeItPasses()
    {
        Quiet("1 9 6");
        var enemies = new[] { Target(-3, 1), Target(0, 3), Target(3, 1) };
        Press(6);
        Play(1.2);
        var once = Array.ConvertAll(enemies, Lost);
        Assert.All(once, lost => Assert.True(lost > 0));
        Play(3);
        var all = Array.ConvertAll(enemies, Lost);
        // The second look comes after the light has passed again; two more seconds then change
        // nothing, which shows that it has ended.
        Assert.All(enemies, e => Assert.True(Lost(e) > once.Min()));
        Play(2);
        Assert.Equal(all, Array.ConvertAll(enemies, Lost));
    }

    [Fact]
    public void AnOverwoundShotStrikesAllInSight()
    {
        Quiet("1 9 6:1:2");
        var cogwin = Hero(6);
        var (target, other) = (Target(0, 0), Target(-3, 4));
        cogwin.targetEnemy = target;
        // With a chance of 0 and a step below zero the passive cannot strike; 101 per cent makes
        // it certain. Calling the clip's end event directly fires the shot without waiting for an
        // attack.
        cogwin.CurHero!.skillList[1].percentPassive = 0;
        cogwin.CurHero.skillList[1].percentPassiveLvUp = -1;
        cogwin.SpinAttackEndEvent();
        Assert.Equal(0, Lost(other));
        cogwin.CurHero.skillList[1].percentPassive = 101;
        cogwin.SpinAttackEndEvent();
        Assert.True(Lost(other) > 0);
    }

    [Fact]
    public void ValoLeavesTheWallToFightAmongThemAndComesBack()
    {
        Quiet("1 9 7");
        var valo = Hero(7);
        var home = valo.Node.WorldPosition;
        var near = Target(-2, 0);
        var beside = Target(-1, 1);
        var far = Target(3.5f, 4);
        Press(7);
        Play(2);
        // He lands one unit below the target he picked, at -2|-1 for an enemy at -2|0.
        Assert.Equal((new Vector2(-2, -1), 475), (valo.Node.WorldPosition, valo.skeletonAnimation.Order)); // as leaders are
        double stroke = near.GetDamage(true, valo._heroDataModel); // always critical
        Assert.InRange(Lost(near), stroke, 4 * stroke);
        // No remainder means that only whole critical strokes were dealt, and equal losses mean
        // that each stroke reached both neighbours.
        Assert.Equal((0, 0), (Lost(near) / stroke % 1, Lost(beside) - Lost(near)));
        Assert.Equal(0, Lost(far));
        Play(10);
        Assert.Equal((home, 300, false), (valo.Node.WorldPosition, valo.skeletonAnimation.Order, valo.isUsedSkill));
    }

    /// <summary>
    /// He strikes from where he landed, but is seen above the machines, with what strengthens him, and whole again at home.
    /// </summary>
    [Fact]
    public void ValoIsNotSeenOnTheMachines()
    {
        Quiet("1 9 7");
        var valo = Hero(7);
        var figure = valo.skeletonAnimation.Node;
        var home = figure.WorldPosition;
        Target(3.5f, -3);
        Press(7);
        Play(2);
        // The hero's node is where he fights, at -4, while the figure is drawn higher, at -1.9.
        // Blows are reckoned from the first and effects are attached to the second.
        Assert.Equal((new Vector2(3.5f, -4), -1.9f), (valo.Node.WorldPosition, MathF.Round(figure.WorldPosition.Y, 3)));
        Castle.BulfFromSkill(new()
        {
            targetType = SkillTarget.Hero,
            skillTypes = SkillType.BulfAll,
            duaration = 20,
            prefabPath = "Warmed"
        }, null);
        var warmed = Scene.Find("Warmed")!;
        Assert.Equal(figure.WorldPosition, warmed.WorldPosition);
        // The buff lasts 20 s and so outlives his trip: its effect must come home with the figure.
        Play(11);
        Assert.Equal((0, 0), (Vector2.Distance(home, figure.WorldPosition), Vector2.Distance(home, warmed.WorldPosition)));
    }

    [Fact]
    public void ValosOwnKillsMendTheWall()
    {
        Quiet("1 9 7:1:2");
        var (skill, valo) = (Hero(7).CurHero!.skillList[1], Hero(7));
        skill.bonusHpKill = 3;
        skill.bonusHPKillUpgrade = 1;
        skill.level = 2;
        Castle._imortalMode = false;
        Castle.curBlood = 100;
        // Two kills follow, and each takes an enemy out of the list, so at least two have to be
        // there.
        Until(() => Waves.listEnemy.Count > 1, 60);
        Waves.listEnemy[0].EnemyDie(1);
        Assert.Equal(100, Castle.curBlood);
        Waves.listEnemy[0].EnemyDie(7);
        // The share is 3 + 2 × 1 = 5 per cent of the hero's own starting blood, not of the wall's.
        // The kill credited to hero 1 before it mended nothing.
        Assert.Equal(100 + valo.startBlood * 0.05, Castle.curBlood, 1e-3);
    }

    [Fact]
    public void NanasSnowSlowsButDoesNotHurt()
    {
        Quiet("1 9 8");
        var (inside, outside) = (Target(2.2f, 0.1f), Target(-0.8f, -2.6f));
        Press(8);
        Play(5);
        // The speed is set only to read the pace that results from it, then put back to zero so
        // that the enemy does not walk out of the snow.
        inside._moveObj.moveSpeed = outside._moveObj.moveSpeed = 100;
        Assert.Equal(outside._moveObj.Pace * 0.45f, inside._moveObj.Pace, 1e-3f);
        inside._moveObj.moveSpeed = 0;
        Assert.Equal(0, Lost(inside));
        Assert.Equal(5, Scene.All<SantaSnowSkill>().Count(snow => snow.Node.IsOn));
        Play(14);
        inside._moveObj.moveSpeed = 100;
        Assert.Equal(outside._moveObj.Pace, inside._moveObj.Pace);
    }

    [Fact]
    public void PipsBoxesGoWithTheBattleAndWhoFallsWithALeaderLeavesNone()
    {
        Fight("4 3 9:1:3");
        Do("win leader", "ceasefire");
        var pip = (MainHeroJoker)Hero(9);
        // The leader's death takes many others along. Were each of them counted as Pip's kill,
        // there would be more than six boxes.
        Waves.listEnemy.Find(enemy => enemy.IsBoss)!.EnemyDie(9);
        int boxes = pip.listClownBox.Count;
        Assert.InRange(boxes, 3, 6);
        Assert.InRange(Waves.listEnemy.Count, 5, 50);
        // The condition is checked on every step, so the number of boxes has to hold right up to
        // the start of slow motion.
        Until(() =>
        {
            Assert.Equal(boxes, pip.listClownBox.Count);
            return Battle._isSlowMotion;
        }, 20);
        var leaving = Scene.All<ClownBoxControl>().First(box => box.Node.IsActive);
        // While slow motion lasts, the shadow has to shrink in step with the box; by its end the
        // boxes are off and the list is empty.
        Until(() =>
        {
            Assert.Equal(leaving.sprBox.Node.Scale, leaving.Node.Find("shadow")!.Scale);
            return !Battle._isSlowMotion;
        }, 2);
        Assert.Empty(pip.listClownBox);
        Assert.DoesNotContain(Scene.All<ClownBoxControl>(), box => box.Node.IsActive);
    }

    [Fact]
    public void PipsKillsLeaveBoxesThatEnemiesStopToBeat()
    {
        Quiet("14 1 9:1:3");
        var pip = (MainHeroJoker)Hero(9);
        Assert.Equal(3, pip.listClownBox.Count);
        // The first boxes are moved to the far left, so that they do not take up room where the
        // enemies fall.
        for (int i = 0; i < 3; i++) pip.listClownBox[i].Node.WorldPosition = new(-2.8f, i * 0.7f - 1);
        // These three leave no box: one falls too far up the road, one too close to the wall and
        // one by another hero's hand.
        Fall(0, 6.6f, killer: 9);
        Fall(0, -1.6f, killer: 9);
        Fall(2, 0, killer: 1);
        Assert.Equal(3, pip.listClownBox.Count);
        Fall(0, 0, killer: 9);
        Assert.Equal((4, "4/10"), (pip.listClownBox.Count, pip.lblNumbBox!.Text));
        Fall(2, 6, killer: 9);
        Assert.Equal(0.6f, pip.listClownBox[^1].Node.WorldPosition.Y); // the horde needs room to spread
        for (int i = 0; i < 8; i++) Fall(2, 4, killer: 9); // all at one place, around which there is room
        // Five boxes and eight more kills would make 13, but the number stops at 10. Boxes from
        // one spot are spread out: no two are closer than 0.9 across and 0.6 along at once.
        Assert.Equal(10, pip.listClownBox.Count);
        foreach (var one in pip.listClownBox)
        {
            var at = one.Node.WorldPosition;
            Assert.InRange(at.Y, -1.5f, 0.6f);
            Assert.InRange(Math.Abs(at.X), 0, Street.OutermostAt(at.Y));
            Assert.DoesNotContain(pip.listClownBox, other =>
                other != one && Math.Abs(other.Node.X - at.X) < 0.9f && Math.Abs(other.Node.Y - at.Y) < 0.6f);
        }
        var box = pip.listClownBox[0];
        // A box stands eight blows and breaks at the ninth, which also removes it from the list.
        for (int i = 0; i < 8; i++) box.EnemyAttack();
        Assert.False(box.IsDown);
        box.EnemyAttack();
        Assert.Equal((true, false, 9), (box.IsDown, box.Node.IsOn, pip.listClownBox.Count));

        void Fall(float x, float y, int killer)
        {
            Until(() => Waves.listEnemy.Count > 0, 60);
            var enemy = Waves.listEnemy[0];
            enemy.Node.WorldPosition = new(x, y);
            enemy.EnemyDie(killer);
        }
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void OutOfTheBoxesComeDollsThatShootAndAtLastBurst(int evolution, bool bursts)
    {
        Quiet($"14 1 9:1:{evolution}");
        var pip = (MainHeroJoker)Hero(9);
        double damage = pip._heroDataModel.damage;
        var (enemy, hidden) = (Target(0, 3), Target(1.2f, 1));
        // It stands within reach of the burst. Since no shot is meant for it, blood it loses tells
        // of a burst alone.
        hidden._isInvisable = true; // no doll aims at it
        foreach (var box in pip.listClownBox) box.Node.WorldPosition = new(0, 1);
        Press(9);
        Play(2);
        Assert.Equal((0, evolution), (pip.listClownBox.Count, Scene.All<ClownCloneControl>().Count(doll => doll.Node.IsOn)));
        Assert.Equal((true, 0), (Lost(enemy) > 0, Lost(hidden)));
        // The cooldown is cleared so that only the lack of boxes can refuse the skill; a refused
        // press must not count as used.
        Button(9, 1).ResetCooldown();
        Press(9); // there is nothing to open
        Assert.False(Button(9, 1).isUsedSkill);
        // From evolution 2 on, each box opened adds the second skill's percentage to his damage.
        // The evolution is also the number of boxes he starts with, hence the factor.
        double glee = bursts ? evolution * pip.CurHero!.skillList[1].GetSkillDamage() / 100 : 0;
        Assert.Equal(damage * (1 + glee), pip._heroDataModel.damage, damage * 0.01);
        for (int i = 0; i < 7; i++, Play(1)) SlayAll(); // newcomers would push him aside
        Assert.DoesNotContain(Scene.All<ClownCloneControl>(), doll => doll.Node.IsOn);
        Assert.Equal(bursts, Lost(hidden) > 0);
    }

    [Fact]
    public void DollsGoBackToTheirTargetWhenTheFingerIsLifted()
    {
        Quiet("1 9 9:1:1:4");
        Waves.StopRoutines(); // else the doll may turn to a newcomer
        SlayAll();
        var enemy = Target(3, 2);
        ((MainHeroJoker)Hero(9)).listClownBox[0].Node.WorldPosition = new(0, -1);
        Press(9);
        // Holding the finger on the far left draws the doll away from the enemy at 3|2. After
        // lifting it there are 1.5 s to return, and only blood lost in the second after that
        // counts.
        Pointer.Press(Camera.Main!.ToScreen(new(-3, 3)));
        Play(2.5);
        Pointer.Release(Camera.Main.ToScreen(new(-3, 3)));
        Play(1.5);
        double before = Lost(enemy);
        Play(1);
        Assert.True(Lost(enemy) > before);
    }

    [Fact]
    public void ADollHasTheSameShareOfItsMasterAtAnyLevel()
    {
        Quiet("1 9 9:50");
        var pip = Hero(9);
        Press(9);
        Play(2);
        // Comparing the ratio rather than the damage keeps the test independent of how strongly
        // level 50 raises the master.
        double share = Scene.All<ClownCloneControl>().First(doll => doll.Node.IsOn)._heroDataModel.damage / pip._heroDataModel.damage;
        Assert.Equal(pip.CurHero!.skillList[0].GetSkillDamage() / 100, share, 0.001);
    }
}
