/*
 * Plays battles through the buttons, the pointer and the automatic use of skills, and checks
 * damage, cooldowns, aiming and rates of fire. A test calls Quiet with its stage, places targets,
 * uses a skill or turns shooting back on, and then plays or waits with Until. Times are partly
 * counted in game time, which stands still when a heavy blow holds the battle, and partly in
 * frames; the two must not be mixed up when a span is changed. Positions matter as well, since
 * heroes left to themselves shoot at what is near.
 */
namespace Grimhold.Tests.Heroes;

/// <summary>Tests of skills in real battles, by their buttons.</summary>
public class SkillTests : SkillBattle
{
    [Theory]
    [InlineData("1 9 4", 4, 1, 3.5f)]
    [InlineData("1 9 2", 2, 1, 0f)]
    [InlineData("1 9 3:1:3", 3, 2, 2.4f)]
    [InlineData("1 9 3:1:3", 3, 3, 0f)]
    [InlineData("1 9 6", 6, 1, 0f)]
    [InlineData("1 9 7", 7, 1, 0f)]
    [InlineData("1 9 10", 10, 2, 0f)]
    [InlineData("0 2 12", 12, 1, 0f)]
    [InlineData("0 2 13", 13, 3, 1.2f)]
    [InlineData("0 2 14", 14, 3, 0f)]
    public void APressStrikesAndCoolsDown(string stage, int hero, int skill, float y)
    {
        Quiet(stage);
        // A row across the field at the height that suits the skill; one of the three being hurt
        // is enough.
        var enemies = new[] { Target(-2, y), Target(0, y), Target(2, y) };
        var button = Button(hero, skill);
        Assert.True(button.readyToUsed);
        button.UsedSkill();
        Assert.True(button.isUsedSkill);
        double ready = GameTime.Now + button.curSkill.coolDown;
        // Stops just short of the end, so the button is checked on both sides of it: still cooling
        // 0.2 seconds before and free about 0.2 after.
        Until(() => GameTime.Now >= ready - 0.2, 200); // in game time, which heavy blows hold
        Assert.Contains(enemies, e => e.blood < e.startBlood);
        Assert.True(button.isUsedSkill);
        Play(0.4);
        Assert.False(button.isUsedSkill);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AStunHoldsHisShotsAndNoneOfHisSkills(bool hasBegun)
    {
        Quiet("1 9 6");
        var enemy = Target(0, 0);
        var button = Button(6, 1);
        if (hasBegun) button.UsedSkill();
        // The stun outlasts the ten seconds waited below, and automatic attacks are off. Blood
        // lost while the hero is still tied up can therefore only come from the skill, begun
        // before the stun or during it.
        Castle.StunAllHero(30);
        if (!hasBegun) button.UsedSkill();
        Until(() => enemy.blood < enemy.startBlood, 10);
        Assert.Equal(MainHeroStatus.TiedUp, Hero(6).CurHeroStatus);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ACriticalHitOfTheirSkillHoldsTheBattleForABlinkIfThePlayerHasUsedIt(bool byHand)
    {
        Quiet("1 9 7"); // every cut of Valo's is critical
        Target(0, 0);
        Play(0.2);
        var button = Button(7, 1);
        button._mainHeroIngame.targetEnemy = ListEnemyOnRange.instance!.TargetEnemy;
        if (byHand) button.UsedSkill();
        else Assert.True(button._mainHeroIngame.AutoUsedSkill(button.curSkill, button));
        List<int> held = [];
        // A frame in which game time does not advance is a held one. 300 frames are five seconds,
        // enough for several holds.
        for (int frame = 0; frame < 300; frame++, Frame())
            if (GameTime.Delta == 0) held.Add(frame);
        Assert.Equal(byHand, held.Count > 0);
        if (!byHand) return;
        Assert.InRange(held.Count, 4, 10); // two frames each, at most once a second
        // The first two held frames are neighbours and make up one hold; the third belongs to the
        // next hold and comes at least 60 frames after the first.
        Assert.Equal((1, true), (held[1] - held[0], held[2] - held[0] >= 60));
    }

    [Fact]
    public void TheBombLandsWhereItWasDraggedAndATapMeansTheNearest()
    {
        Quiet("1 9 1");
        var (left, right) = (Target(-3, 2), Target(2, 0));
        var button = Button(1, 1);
        Pointer.Press(Pointer.PixelOf(button.Node));
        Frame();
        Assert.False(button.isUsedSkill);
        // From (-2, 0) the ring reaches the left target at (-3, 2), although the right one is
        // nearer to the wall.
        Hold(new(-2, 0)); // the ring is drawn up and to the left of the finger
        Frame();
        RawInputs.Add(new(RawKind.FocusLost)); // another window comes in front: he keeps it
        Play(3);
        // Losing the focus calls the throw off: no harm is done and no cooldown begins, so the
        // same button can be pressed again at once.
        Assert.Equal((left.startBlood, false), (left.blood, button.isUsedSkill));
        Pointer.Press(Pointer.PixelOf(button.Node));
        Frame();
        Hold(new(-2, 0));
        Frame();
        Pointer.Release(Camera.Main!.ToScreen(new(-2, 0)));
        Play(3);
        Assert.Equal((true, false, true), (left.blood < left.startBlood, right.blood < right.startBlood, button.isUsedSkill));
        // Long enough for the bomb to cool down, without which the tap would do nothing.
        Play(20);
        SlayAll(); // others have come nearer meanwhile, and pushed him aside
        right.Node.X = 2;
        Pointer.Tap(button.Node);
        Play(3);
        Assert.True(right.blood < right.startBlood);
    }

    [Theory]
    [InlineData(6)] // an arrow flies to the finger
    [InlineData(1)] // a bolt strikes the first on the way there
    public void AHeldFingerShowsAllHeroesWhereToShoot(int weapon)
    {
        Quiet($"1 4 1:1:1:{weapon}");
        // One target stands below the held finger, the other nearer to the heroes. The first must
        // be the only one hurt while the finger is down, and the second gets its turn after the
        // release.
        var (aside, near) = (Target(-3, 3), Target(2, -1));
        Prefs.SetInt("AutoAttack", 1);
        Pointer.Press(Camera.Main!.ToScreen(new(-3, 4)));
        Frame();
        Assert.Equal(4, Hero(1).heroPointLookUp.WorldPosition.Y, 0.1f); // at once
        Play(3);
        Assert.Equal((true, false), (aside.blood < aside.startBlood, near.blood < near.startBlood));
        Pointer.Release(Camera.Main!.ToScreen(new(-3, 4)));
        Play(3);
        Assert.True(near.blood < near.startBlood);
    }

    [Theory]
    [InlineData("0 2 13", 13)]
    [InlineData("1 9 11", 11)]
    public void WhatIsAimedFliesThroughAllAndOnlyThenCoolsDown(string stage, int hero)
    {
        Quiet(stage);
        var archer = Hero(hero);
        // Finger and targets are lined up with the archer's own muzzle, so that a straight shot
        // crosses all three.
        float x = archer.bulletStartPos.WorldPosition.X;
        var enemies = new[] { Target(x, -1), Target(x, 1), Target(x, 3) };
        var button = Button(hero, 1);
        // Aims three times: the first two are called off and must leave the button free, which is
        // also what makes the third possible.
        Aim();
        Pointer.Release(Pointer.PixelOf(button.Node)); // back below its beginning: nothing
        Play(2);
        Assert.False(button.isUsedSkill);
        Aim();
        RawInputs.Add(new(RawKind.FocusLost)); // another window comes in front: nothing
        Play(2);
        Assert.False(button.isUsedSkill);
        Aim();
        Pointer.Release(Camera.Main!.ToScreen(new(x, 4)));
        Play(2);
        Assert.True(button.isUsedSkill);
        Assert.All(enemies, e => Assert.True(e.blood < e.startBlood));

        // The frame after each step lets the press and the move be seen as separate inputs, as
        // with a real drag.
        void Aim()
        {
            Pointer.Press(Pointer.PixelOf(button.Node));
            Frame();
            Hold(new(x, 4));
            Frame();
        }
    }

    [Fact]
    public void HeroesUseReadySkillsByThemselvesIfThePlayerWantsIt()
    {
        Quiet("1 9 2:1:2");
        var (owls, horn) = (Button(2, 1), Button(2, 2));
        Target(0, 0);
        Play(9);
        Assert.False(owls.isUsedSkill || horn.isUsedSkill); // campaign battles begin without
        double damage = Hero(2)._heroDataModel.damage;
        // Switches the skills on through the control on the screen, after nine seconds in which
        // both buttons stayed untouched.
        BattleHud.instance!._autoSkill!.Value = true;
        Play(3.2);
        Assert.True(owls.isUsedSkill && horn.isUsedSkill);
        // One of the two skills lifts the damage by 30 percent. Eight seconds later that is over,
        // and the old figure has to be back almost exactly.
        Assert.Equal(damage * 1.3, Hero(2)._heroDataModel.damage, damage * 0.01);
        Play(8);
        Assert.Equal(damage, Hero(2)._heroDataModel.damage, damage * 1e-6);
    }

    [Fact]
    public void HeroesWhoseSkillsAreAllReadyStrikeOneAfterTheOther()
    {
        Quiet("1 9 1:1:2 2:1:2");
        SkillInGameControl[] strikes = [Button(1, 1), Button(2, 1)];
        Target(0, 0);
        BattleHud.instance!._autoSkill!.Value = true;
        Until(() => strikes.All(strike => strike.isUsedSkill));
        Play(2);
        // Both get ready in the same moment, which the start of the battle does not guarantee.
        foreach (var strike in strikes) strike.ResetCooldown();
        Until(() => strikes.Any(strike => strike.isUsedSkill));
        // Until stops at the first frame with a skill in use, so this fails if both strike at
        // once; the other has one second to follow.
        Assert.Single(strikes, strike => strike.isUsedSkill);
        Play(1);
        Assert.All(strikes, strike => Assert.True(strike.isUsedSkill));
    }

    [Fact]
    public void OwnKillsTellAHeroHowTheBattleGoes()
    {
        Quiet("4 9 1:1:2");
        var bram = Hero(1);
        var skill = bram.CurHero!.skillList[1];
        skill.level = 3;
        skill.bonusDamageKill = 1;
        skill.bonusDamageKillUpgrade = 0.5f;
        skill.maxStack = 20;
        int before = Waves.numbEnemyKill;
        // Kills by SlayAll count for the battle but belong to no hero, so bonusDamage stays at 0
        // even after thirty.
        while (Waves.numbEnemyKill < 30)
        {
            SlayAll();
            Play(0.2);
        }
        Assert.Equal(0, bram.bonusDamage); // nobody's kills
        Until(() => Waves.listEnemy.Count > 0, 60);
        Waves.listEnemy[0].EnemyDie(1);
        // The first kill credited to hero 1 brings the whole count in. One stack is worth 1 + 3 ×
        // 0.5 = 2.5 percent, and no more than 20 stacks count: 20 × 2.5 = 50, although over thirty
        // have died.
        Assert.Equal((50, 50), (bram.bonusDamage, BattleHud.instance!.listHeroInGame[0].bonusDamage));
    }

    [Theory]
    [InlineData(1.9f)]
    [InlineData(8f)]
    public void AlliesShootAtTheirOwnRate(float rate)
    {
        Quiet("1 9 1 ally4");
        Waves.OnGameOver(); // nobody else comes near
        var enemy = Target(0, -1);
        var ally = Castle.allySlots.Select(slot => slot.heroController).OfType<WhiteMageHero>().Single();
        ally.shootInterval = 1 / rate;
        // Without critical hits each shot costs the enemy exactly one damage, so blood lost
        // divided by damage is the number of shots.
        ally._heroDataModel.CritRate = 0;
        Play(2);
        double before = enemy.blood;
        Play(10);
        // One shot more or less may fall just inside or outside the ten seconds.
        Assert.Equal(rate * 10, (before - enemy.blood) / ally._heroDataModel.damage, 1.1);
    }

    /// <summary>A shorter and a longer frame come in turn; speed is that of the battle.</summary>
    [Theory]
    [InlineData(60, 60, 1)]
    [InlineData(30, 30, 1)]
    [InlineData(30, 30, 2)]
    [InlineData(100, 21, 1)]
    public void HeroesShootAtTheirOwnRateWhateverTheFrames(double fastest, double slowest, float speed)
    {
        Quiet("1 9 1 2 5 9");
        Waves.OnGameOver(); // nobody else comes near
        Target(0, -1);
        var heroes = Castle.listMainHero.ConvertAll(slot => slot._mainHeroController!);
        float[] rates = [1.9f, 4.4f, 7, 16];
        for (int i = 0; i < 4; i++)
        {
            heroes[i].shootInterval = 1 / rates[i];
            // A magazine that is never full means no pause for reloading, and its counter can
            // serve as the number of shots.
            heroes[i].magazine.capBullet = int.MaxValue;
        }
        Prefs.SetInt("AutoAttack", 1);
        BattleSpeed.Ask("test", speed);
        Play(2);
        var before = heroes.ConvertAll(hero => hero.magazine.curNumbBullet);
        double begin = GameTime.Now;
        // Measures 20 seconds of game time with frames of two lengths in turn. At 30 frames and
        // double speed a frame covers 1/15 second, in which 16 shots a second come to more than
        // one, so some frames have to fire twice. Time left over after a shot must be carried on,
        // or the fast heroes would fall short of their 320.
        for (int i = 0; GameTime.Now < begin + 20; i++) Frame(1 / (i % 2 == 0 ? fastest : slowest));
        for (int i = 0; i < 4; i++) Assert.Equal(rates[i] * 20, heroes[i].magazine.curNumbBullet - before[i], 1.5);
    }

    [Fact]
    public void TheRavensDialShowsHowFarTheyStrike()
    {
        Quiet("1 9 5:1:2");
        Button(5, 2).UsedSkill();
        Play(1);
        var dial = Scene.All<SpriteRenderer>().Single(sprite => sprite.Sprite?.Name == "effects/dark_zone").Bounds;
        // The dial is centred on the hero, so half its width can be compared with the skill's
        // range.
        Assert.Equal(0, Vector2.Distance(dial.Centre, Hero(5).Node.WorldPosition), 0.1);
        Assert.Equal(Button(5, 2).curSkill.atkRange, dial.Width / 2 * 0.87, 0.5); // the picture has a margin
    }
}
