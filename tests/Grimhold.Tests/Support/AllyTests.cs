/*
 * Checks how allies on the castle wall shoot, take stuns and buffs, and cast their skills in a
 * simulated battle. A test puts an ally up through Ally, places enemies with the inherited Stand,
 * lets frames pass with Play, Frame or Until, and then reads damage through Felt or bullets
 * through Flying. Tap waits until a skill is charged and sends a real pointer tap to its icon.
 * Castle, street, pointer and preferences are shared static state, so enemies and changed model
 * values must be in place before the frames that use them.
 */
namespace Grimhold.Tests;

/// <summary>Tests of allies on the wall of a battle in which they alone fight.</summary>
public class AllyTests : EnemyTest
{
    /// <summary>
    /// Puts a hero on an ally slot at level 1 with level 1 skills, and returns the controller that
    /// the slot made. T may be a base type, as the cast only asks that the controller is assignable
    /// to it.
    /// </summary>
    static T Ally<T>(int id, int evolution = 1, int place = 2) where T : SupportHeroInGameController
    {
        var model = new CharacterModel();
        model.CopyDataFromOtherChar(Game.GetAlliesHeroWithID(id)!);
        (model.level, model.evolutionLevel) = (1, evolution);
        foreach (var skill in model.skillList) skill.level = 1;
        var slot = Castle.allySlots[place];
        slot.SetAlliesHero(model);
        var ally = Assert.IsAssignableFrom<T>(slot.heroController);
        // Without critical hits a shot takes exactly the model's damage, which the tests compare
        // with what the enemy felt.
        ally._heroDataModel.CritRate = 0;
        return ally;
    }

    /// <summary>
    /// Counts only active nodes, because bullets that are done may stay in the pool as inactive
    /// children.
    /// </summary>
    static int Flying(string template) => Pool.Find("Bullet")!.Node.Children.Count(n => n.IsActive && n.Name == template);

    /// <summary>Taps the figure as soon as its skill is ready.</summary>
    void Tap(SupportHeroInGameController ally)
    {
        // The charge can take many seconds, so it is waited for before the tap. The last wait ends
        // on the frame in which the skill is spent, and callers measure their times from there.
        Until(() => ally.canUsedSkill, 20, 20);
        Pointer.Tap(Pointer.PixelOf(ally.iconSkill));
        Until(() => !ally.canUsedSkill, 0.2);
    }

    /// <summary>
    /// An interval shorter than the 0.8 s attack speeds the animation up in proportion: at 0.5 s
    /// the factor is 0.5 / 0.8 = 0.625, so the shot moves from 0.533 to 0.333 s and idle from 0.727
    /// to 0.455 s. At 2 s the attack keeps its own pace.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.333f, 0.455f)]
    [InlineData(2f, 0.533f, 0.727f)]
    public void ShootsOnceAnInterval(float interval, float shot, float idle)
    {
        var ally = Ally<WhiteMageHero>(4); // her attack lasts 0.8 s
        var enemy = Stand(0, 4);
        ally.shootInterval = interval;
        List<int> shots = [], calm = [];
        // Stops one frame short of the interval, after 29 frames for 0.5 s and 119 for 2 s, so
        // that a second attack is not yet due. The attack is requested in each frame, and the
        // interval alone must hold it back.
        for (int i = 0; i < 60 * interval - 1; i++, Frame())
        {
            ally.AttachNormal(enemy);
            if (Flying("ShotPotion") > 0) shots.Add(i);
            if (ally.skeletonAnimation.Playing() == "idle") calm.Add(i);
        }
        // The tolerance of 0.035 s is about two frames of 1/60 s.
        Assert.Equal(shot, shots[0] / 60f, 0.035f);
        Assert.Equal(idle, calm[0] / 60f, 0.035f);
        // Leaves the bullet time to land. Damage equal to a single shot then proves that the
        // repeated requests did not fire twice.
        Play(2);
        Assert.Equal(ally._heroDataModel.damage, Felt(enemy), 1e-3);
    }

    [Fact]
    public void IsStunnedUntilTheFirstOfTwoStunsEnds()
    {
        var ally = Ally<WhiteMageHero>(4);
        var enemy = Stand(0, 0);
        // The shorter stun comes first. At 1.5 s he must still ignore the enemy; at 2.1 s the
        // first stun is over and he must shoot, although the second would last until 5 s.
        ally.StunHero(2);
        ally.StunHero(5);
        Play(1.5);
        ally.AttachNormal(enemy);
        Assert.Null(ally.targetEnemy);
        Play(0.6);
        ally.AttachNormal(enemy);
        Play(2);
        Assert.True(Felt(enemy) > 0);
    }

    [Fact]
    public void ANewBuffTakesThePlaceOfTheLast()
    {
        var ally = Ally<WhiteMageHero>(4);
        float rate = ally._heroDataModel.atkRate;
        // The rate is a percentage on top of his own, so 100 doubles it and halves the interval.
        ally.UsedSkillBulf(new() { atkRate = 100, duration = 2 });
        Play(1);
        ally.UsedSkillBulf(new() { atkRate = 50, duration = 2 });
        // Now 2.5 s have passed. The first buff would have ended at 2 s, so its end must not
        // cancel the second, and the factor is 1.5 rather than 2.5, so the two do not add up. The
        // second ends at 3 s, before the last check at 3.1 s.
        Play(1.5);
        Assert.Equal(1 / (rate * 1.5f), ally.shootInterval, 1e-4f);
        Play(0.6);
        Assert.Equal(1 / rate, ally.shootInterval, 1e-4f);
    }

    [Fact]
    public void WhatAHerosSkillGivesHimIsSeenAsLongAsItLasts()
    {
        var ally = Ally<WhiteMageHero>(4);
        var before = (ally.shootInterval, ally.Node.ChildCount);
        // A rate of 40 divides the interval by 1.4, and the prefab hangs on him as one more child.
        // Both are checked at 1.9 s and must be gone at 2.1 s.
        ally.BulfFromMainHeroSkill(new() { level = 1, Kind = SkillKind.Active, atkRate = 40, duaration = 2, prefabPath = "Warmed" });
        Play(1.9);
        Assert.Equal((before.shootInterval / 1.4f, before.ChildCount + 1), (ally.shootInterval, ally.Node.ChildCount));
        Play(0.2);
        Assert.Equal(before, (ally.shootInterval, ally.Node.ChildCount));
    }

    [Fact]
    public void AsManyStarsAsEvolutionsInAnEvenRow()
    {
        var stars = Ally<WhiteMageHero>(4, evolution: 3).starParent;
        // Three stars stand 0.5 apart and centred on 0. Inactive ones are left out, since the row
        // may hold more stars than are shown.
        Assert.Equal([-0.5f, 0, 0.5f], stars.Children.Where(s => s.IsActive).Select(s => s.X));
        // At the first evolution the whole row is hidden, rather than a single star shown.
        Assert.False(Ally<WhiteMageHero>(4).starParent.IsActive);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void TheSkillIsLeftToThePlayerFirst(int auto, bool isCast)
    {
        // The preference must be set before the skill is charged, because the test follows what he
        // does by himself from then on.
        Prefs.SetInt("AutoSkill", auto);
        var ally = Ally<GreenDragonHeroController>(8); // 26 s
        ally.AttachNormal(Stand(0, 0));
        // The checks enclose the times: not charged at 12.7 s, charged but still unused at 17.6 s,
        // and at 18.2 s cast only if the preference is on.
        Play(12.7, 20);
        Assert.False(ally.canUsedSkill);
        Play(4.9, 20);
        Assert.True(ally is { canUsedSkill: true, iconSkill.IsActive: true });
        Play(0.6, 20);
        Assert.Equal(isCast, ally.isFury);
        // Switching the preference on later must also work for a skill that has been waiting, so
        // he casts it within 3 s.
        Prefs.SetInt("AutoSkill", 1);
        Play(3, 20);
        Assert.True(ally.isFury);
    }

    [Fact]
    public void HisSignAsksForATapOnlyWhereOneIsWorthIt()
    {
        Prefs.SetInt("AutoSkill", 0);
        var ally = Ally<WhiteMageHero>(4);
        Stand(0, 3);
        Until(() => ally.canUsedSkill, 20, 20);
        // The skill is charged, but one enemy is not enough for the bubble. Two more beside him
        // bring it up.
        Assert.False(ally.bubble.IsActive);
        Stand(-1.5f, 3);
        Stand(1.5f, 3);
        Until(() => ally.bubble.IsActive, 1);
        Prefs.SetInt("AutoSkill", 1); // he will see to it himself
        Until(() => !ally.bubble.IsActive, 1);
        // Only the bubble goes when he casts by himself; the icon stays, so the player can still
        // tap it.
        Assert.True(ally.iconSkill.IsActive);
    }

    [Theory]
    [InlineData(2, "ShotNeedle")]
    [InlineData(3, "ShotLoaf")]
    [InlineData(5, "ShotChill")]
    public void FourFansOfFiveFlyWithoutAWeapon(int id, string shot)
    {
        // No enemy is placed here, so the fans must fly without a target, and no hit takes a
        // bullet out of the count.
        var ally = Ally<SupportHeroInGameController>(id);
        Tap(ally);
        Play(0.1);
        // One fan of 5 is out after 0.1 s. By 0.7 s all four are, with none of the 4 * 5 = 20 gone
        // yet, and 3 s later the pool has them all back.
        Assert.Equal(5, Flying(shot));
        Play(0.6);
        Assert.Equal(20, Flying(shot));
        Play(3);
        Assert.Equal(0, Flying(shot));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void FansFromATowerCoverTheStreet(int place)
    {
        var ally = Ally<ElftArcherHero>(2, place: place);
        Tap(ally);
        Play(0.1);
        // The product is negative when a shot flies toward the middle, x = 0, from whichever side
        // the tower stands on.
        Assert.All(Scene.All<BulletPlayerNormal>(), shot => Assert.True(shot.direction.X * ally.Node.WorldPosition.X < 0));
    }

    [Fact]
    public void IceHurtsOneAndHoldsAllAroundHim()
    {
        var ally = Ally<IceMageHero>(5);
        var hit = Stand(0, 0);
        var beside = Stand(0.7f, 0.6f);
        var far = Stand(3, 2);
        // A chance of 100 percent makes the stun certain, so the test does not hang on luck.
        ally._heroDataModel.stun = 1;
        ally._heroDataModel.percentEffect = 100;
        ally.AttachNormal(hit);
        Until(() => Felt(hit) > 0, 3);
        // Only the one who was hit loses blood. The neighbour, about 0.9 away, is stunned all the
        // same, while the one more than 3 away is not.
        Assert.Equal((0d, 0d), (Felt(beside), Felt(far)));
        Assert.Equal((true, true, false), (hit.isStun, beside.isStun, far.isStun));
    }

    /// <summary>The text of the skill says so.</summary>
    [Fact]
    public void LumisSplintersChillForThreeSeconds()
    {
        var ally = Ally<IceMageHero>(5);
        var target = Stand(0, 0);
        // Takes the slowing out of his normal shots, so that what is measured below comes from the
        // skill alone.
        ally._heroDataModel.slow = 0;
        ally.AttachNormal(target);
        Tap(ally);
        Until(() => target._moveObj.slowDownPercent > 0, 2);
        // At 2.8 s the slowing must still have the skill's full value, and at 3.8 s it must be
        // gone, which encloses the three seconds.
        Play(2.8);
        Assert.Equal(ally.curHero!.skillList[0].slow, target._moveObj.slowDownPercent);
        Play(1);
        Assert.Equal(0, target._moveObj.slowDownPercent);
    }

    [Fact]
    public void MendsTheWallOnlyWhileItIsHurt()
    {
        var ally = Ally<WhiteMageHero>(4);
        Frame();
        Assert.Equal(0, Castle._additionRegenHP);
        // A wound far larger than the mending of one frame, so the wall is surely still hurt when
        // the bonus is read.
        Castle.curBlood -= 1e6;
        Frame();
        Assert.Equal(ally._heroDataModel.damage / 2, Castle._additionRegenHP, 1e-3);
        // With the wall whole again the bonus must be withdrawn within two frames, not just left
        // unused.
        Castle.curBlood = Castle.blood;
        Frame();
        Frame();
        Assert.Equal(0, Castle._additionRegenHP);
    }

    [Fact]
    public void ATapLeavesTheAimOfTheBlastToHim()
    {
        var ally = Ally<EntHeroController>(6);
        var target = Stand(1, 1);
        var near = Stand(2.5f, 2);
        var far = Stand(-3, 3);
        // Normal shots now do nothing, so what an enemy feels comes from the blast. Its strength
        // does not depend on this value.
        ally._heroDataModel.damage = 0;
        ally.AttachNormal(target);
        Tap(ally);
        // The blast needs between 0.4 and 0.6 s after the tap. It then reaches the neighbour about
        // 1.8 away from the target but not the one about 4.5 away.
        Play(0.4);
        Assert.Equal(0, Felt(target));
        Play(0.2);
        Assert.True(Felt(target) > 0 && Felt(near) > 0 && Felt(far) == 0);
    }

    /// <summary>Another window in front takes the finger away, and the ally aims himself.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBlastGoesOffWhereTheFingerLetsGo(bool isInterrupted)
    {
        var ally = Ally<EntHeroController>(6);
        // The ally aims at the enemy on the left while the finger is dragged to the one on the
        // right, so who is hurt tells whose aim was taken.
        var (target, other) = (Stand(-3, 0), Stand(3, 3));
        ally._heroDataModel.damage = 0;
        ally.AttachNormal(target);
        Until(() => ally.canUsedSkill, 20, 20);
        Pointer.Press(Pointer.PixelOf(ally.iconSkill));
        Frame();
        var there = Camera.Main!.ToScreen(new(3, 3));
        Pointer.Move(there);
        // Holding the finger for a second must not set the blast off; only the release or the loss
        // of focus does.
        Play(1);
        Assert.Equal(0, Felt(other));
        if (isInterrupted) RawInputs.Add(new(RawKind.FocusLost));
        else Pointer.Release(there);
        Play(0.7);
        Assert.Equal((!isInterrupted, isInterrupted), (Felt(other) > 0, Felt(target) > 0));
    }

    [Fact]
    public void LightningJumpsOverFourEnemies()
    {
        var ally = Ally<GiantGuardianController>(7);
        // The gaps between the first four are 1.5, about 1.6 and 2, while the fifth stands far off
        // to the left.
        Enemy[] row = [Stand(0, 0), Stand(1.5f, 0), Stand(3, 0.5f), Stand(3, 2.5f), Stand(-3, 3)];
        ally.AttachNormal(row[0]);
        Until(() => Felt(row[0]) > 0, 2);
        // The jumps come one after another: 0.55 s after the first blow the second enemy is struck
        // and the third is not.
        Play(0.55);
        Assert.Equal([true, true, false, false, false], row.Select(e => Felt(e) > 0));
        Play(2);
        // Each jump takes a tenth of the first blow away, so the shares are 1, 0.9, 0.8 and 0.7,
        // and the fifth enemy feels nothing.
        Assert.Equal([1, 0.9, 0.8, 0.7, 0], row.Select(e => Math.Round(Felt(e) / Felt(row[0]), 3)));
        Assert.Equal(0, Flying("ShotLightning"));
    }

    [Fact]
    public void TheBeamStrikesFourTimes()
    {
        var ally = Ally<GiantGuardianController>(7);
        var target = Stand(-2, 0);
        var behind = Stand(-2, 3);
        var beside = Stand(2, 0);
        ally._heroDataModel.damage = 0;
        ally.AttachNormal(target);
        Tap(ally);
        Play(0.1);
        // The first strike lands within 0.1 s and is the measure for the rest. The beam goes
        // through the target, so the enemy behind feels the same four blows.
        double blow = Felt(target);
        Assert.True(blow > 0);
        Play(2.6);
        Assert.Equal((4 * blow, 4 * blow, 0d), (Felt(target), Felt(behind), Felt(beside)));
        Assert.False(ally.skillLineControl.Node.IsActive);
    }

    [Fact]
    public void ATapSendsTheBeamAtWhoStandsBelowHerAtTheWall()
    {
        var ally = Ally<GiantGuardianController>(7);
        // The target stands close to the wall, and the tap gives no direction, so the beam has to
        // be turned to it from her own aim.
        var target = Stand(1, -3.3f);
        ally._heroDataModel.damage = 0;
        ally.AttachNormal(target);
        Tap(ally);
        Play(0.1);
        Assert.True(Felt(target) > 0);
    }

    [Fact]
    public void ABeamDraggedIntoTheCastleIsWasted()
    {
        var ally = Ally<GiantGuardianController>(7);
        Until(() => ally.canUsedSkill, 20, 20);
        Pointer.Press(Pointer.PixelOf(ally.iconSkill));
        Play(0.1);
        // A point below the wall is no aim for the beam, yet letting go there spends the skill and
        // hides the line.
        Pointer.Release(Camera.Main!.ToScreen(new(0, -5)));
        Play(0.1);
        Assert.Equal((false, false), (ally.canUsedSkill, ally.skillLineControl.Node.IsActive));
    }

    [Fact]
    public void FuryEndsAsItBegan()
    {
        var ally = Ally<GreenDragonHeroController>(8);
        var (rate, damage) = (ally._heroDataModel.atkRate, ally._heroDataModel.damage);
        Tap(ally);
        Play(1);
        // During the fury he is twice as large, shoots half as fast again and hits twice as hard.
        // After 8.5 s size and damage must be exactly what they were, with no remainder from the
        // change.
        Assert.Equal((2f, rate * 1.5f, damage * 2), (ally.Node.Scale.X, ally._heroDataModel.atkRate, ally._heroDataModel.damage));
        Play(7.5);
        Assert.Equal((1f, damage), (ally.Node.Scale.X, ally._heroDataModel.damage));
    }

    [Fact]
    public void SevenMothsBurstOnTheStreet()
    {
        var ally = Ally<FireSupportHeroController>(1);
        Tap(ally);
        // Read straight after the tap, before any of them can have burst. No enemy is needed for
        // them to fly.
        Assert.Equal(7, Flying("FireComet"));
        Play(2);
        Assert.Equal(0, Flying("FireComet"));
    }

    [Fact]
    public void AStormStrikesEverybodyEachSecond()
    {
        var ally = Ally<SeraphHero>(9);
        var (near, far) = (Stand(-2, 0), Stand(2, 3.5f));
        Tap(ally);
        Play(0.1);
        // Each enemy is measured against his own first strike. Four more follow within 5 s, and
        // the storm must then be over, as a sixth would break the equality.
        var (first, second) = (Felt(near), Felt(far));
        Play(5);
        Assert.True(first > 0 && second > 0);
        Assert.Equal((5 * first, 5 * second), (Felt(near), Felt(far)));
    }

    [Fact]
    public void WhatStunsAllHeroesStunsHimToo()
    {
        var ally = Ally<WhiteMageHero>(4);
        // Leaves the ally as the only hero whom the stunning blow on the castle can reach.
        Castle.listMainHero.Clear();
        Castle.EnemyAttack(1, stun: 2, null);
        Assert.True(ally.stunObj.IsOn);
    }

    [Fact]
    public void KnottlesRockGlidesAfterHisBlastAndStrikesOnlyWhereItLands()
    {
        var ally = Ally<EntHeroController>(6);
        var (target, onTheWay) = (Stand(-2, 3), Stand(-2, -1.2f));
        // The target is set directly instead of through AttachNormal, because his damage is not
        // zero here and a normal shot would add to the sum.
        ally.targetEnemy = target;
        Tap(ally);
        Until(() => Felt(target) > 0, 1);
        double blast = Felt(target);
        Play(3);
        // Taking the blast away leaves the rock's share, which is his damage once. The enemy whom
        // the rock passes feels nothing.
        Assert.Equal((ally._heroDataModel.damage, 0, 0), (Math.Round(Felt(target) - blast, 3), Felt(onTheWay), Flying("GlidingRock")));
    }
}
