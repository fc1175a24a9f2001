/*
 * Tries the skills of heroes 12, 13 and 14 in a quiet battle. TryOut starts the stage and removes
 * other sources of harm; a test then presses a hero's button, by UsedSkill or with the pointer,
 * and plays on for exact spans. What happened is read from the blood of standing targets, from the
 * castle, or from Shows, which looks for a visible effect. The spans are tied to the clips and
 * burning times of the skills, so changing those moves the expected results.
 */
namespace Grimhold.Tests.Heroes;

/// <summary>Tests of what only the heroes of the opening battle can do, each tried out alone: there all his skills have buttons.</summary>
public class OldMasterTests : SkillBattle
{
    const int Oswin = 12, Hazel = 13, Carmine = 14;

    /// <summary>
    /// Ends the waves only after Quiet has finished, since the battle has to be running before the
    /// heroes and their buttons can be used.
    /// </summary>
    void TryOut(int charID)
    {
        Quiet($"0 2 {charID}");
        Waves.OnGameOver(); // nobody else comes near
        Castle.castleLarva!.Y = -20; // its teeth would hurt, too
    }

    /// <summary>
    /// Effects are found by the name of their template one or two levels above the renderer, and
    /// count only while active, so that a copy resting in its pool is not taken for one on show.
    /// </summary>
    static bool Shows(string template) =>
        Scene.All<Renderer>().Exists(renderer =>
            renderer.Node.IsActive && (renderer.Node.Parent!.Name == template || renderer.Node.Parent.Parent?.Name == template));

    [Theory]
    [InlineData(Oswin, 4)]
    [InlineData(Carmine, 6)]
    public void AHeavyShotFollowsEveryFewAttacks(int charID, int attacks)
    {
        TryOut(charID);
        var hero = Hero(charID);
        hero._passiveTurnCount = 0;
        for (int i = 1; i <= attacks; i++)
        {
            Assert.False(Shows("BulletHeavyStroke"));
            // Counts the attack by hand and fires the event that ends it, so no real shooting is
            // needed. The stroke must come with the last of them, 4 or 6, and set the count back
            // to zero.
            hero._passiveTurnCount++;
            hero.SpinAttackEndEvent();
        }
        Assert.Equal((true, 0), (Shows("BulletHeavyStroke"), hero._passiveTurnCount));
    }

    [Theory]
    [InlineData(Oswin, "OldOath")]
    [InlineData(Hazel, "HerbalTea")]
    [InlineData(Carmine, "Medals")]
    public void TheSecondSkillHelpsTheWallAtOnceAndShowsItselfWithItsClip(int charID, string effect)
    {
        TryOut(charID);
        var figure = Hero(charID).skeletonAnimation;
        var glint = figure.Node.Find("glint")!;
        Button(charID, 2).UsedSkill();
        // The wall's gain is there at the moment of the press, while the effect waits for the
        // clip.
        Assert.Equal((true, "skill", false), (Castle.regainBuffSkill > 0, figure.Playing(), Shows(effect)));
        // The clip itself tells when it releases. Shortly after that the effect is visible, and
        // the glint follows within another 0.15 seconds.
        Play(figure.MomentOf("skill", "release") + 0.07);
        Assert.Equal((true, false), (Shows(effect), glint.IsOn));
        Play(0.15);
        Assert.True(glint.IsOn);
    }

    [Fact]
    public void OswinsChargeStrikesOnceMoreWhereItWasAimed()
    {
        TryOut(Oswin);
        var (inside, outside) = (Target(-2, 3), Target(2, 3));
        Pointer.Press(Pointer.PixelOf(Button(Oswin, 3).Node));
        Frame();
        // The finger stops 1 to the right of and 2 below the inside target, because the aim lies
        // up and to the left of it. The other target is 4 further to the right and must stay
        // unhurt.
        Pointer.Move(Camera.Main!.ToScreen(new(-1, 1)));
        Frame();
        Pointer.Release(Camera.Main.ToScreen(new(-1, 1)));
        Play(0.4);
        // Nothing may be lost 0.4 seconds after the release; the blow falls within the next 0.3.
        Assert.Equal(inside.startBlood, inside.blood);
        Play(0.3);
        Assert.Equal((true, false), (inside.blood < inside.startBlood, outside.blood < outside.startBlood));
    }

    [Fact]
    public void HazelsArrowsWaitForTheReleaseAndFallTenTimes()
    {
        TryOut(Hazel);
        Pointer.Press(Pointer.PixelOf(Button(Hazel, 3).Node));
        Play(2);
        var rain = Scene.Single<SkillIngameController>()!;
        // Moves the places where arrows fall onto one spot, so that a single enemy there is under
        // each blow.
        foreach (var place in rain.aoeAllPos.Children) place.Position = new(0, 2.5f);
        var enemy = Target(0, 2);
        Assert.True(rain.skillAoeAllScene.IsOn);
        Pointer.Release(Pointer.PixelOf(Button(Hazel, 3).Node));
        int blows = 0;
        // Runs until the skill's own object is gone and counts the frames in which blood was lost.
        // Two blows in one frame would count as one, so the ten must fall in separate frames.
        for (double last = enemy.blood; rain.OrNull() is not null; last = enemy.blood)
        {
            Frame();
            if (enemy.blood == last) continue;
            Assert.InRange((last - enemy.blood) / Hero(Hazel)._heroDataModel.damage, 1, 30); // worth a shot at least
            blows++;
        }
        Assert.Equal(10, blows);
    }

    [Fact]
    public void CarminesStrokeBurnsOnBeforeTheWallAndHisFireMendsIt()
    {
        TryOut(Carmine);
        Button(Carmine, 1).UsedSkill();
        Play(2);
        // Put down two seconds after the press, this one still burns; the one put down at four
        // seconds comes when the fire is out.
        var late = Target(-3, -2.9f);
        Play(2);
        var tooLate = Target(3, -2.9f);
        Play(0.2);
        Assert.Equal((true, false), (late.blood < late.startBlood, tooLate.blood < tooLate.startBlood));

        // Starting from half, the wall must gain between 15 and 25 percent of its full blood.
        Castle.curBlood = Castle.blood / 2;
        Button(Carmine, 3).UsedSkill();
        Play(1.5);
        Assert.InRange(Castle.GetBloodPecent(), 65, 75);
    }

    [Fact]
    public void TheirButtonsTellLevelAndKillBonusAndExplainASkillThatCoolsDown()
    {
        TryOut(Carmine);
        var medals = Button(Carmine, 2);
        Assert.Equal(("Lv 30", false), (medals.lblLevel.Text, medals.btnInfo.IsOn));
        // Each kill so far in the battle is worth 4 percent on this button.
        Assert.Equal($"+{4 * Waves.numbEnemyKill}%", medals.lblBonusDamage.Text);
        medals.UsedSkill();
        Frame();
        Pointer.Tap(medals.btnInfo);
        Play(0.5);
        Assert.Equal("hero_14_skill_2_name", Scene.Single<PopupSkillInfo>()!.lblName.Term);
        medals.ResetCooldown();
        // Resetting has to free the button and empty its dial together.
        Assert.Equal((false, 0), (medals.isUsedSkill, medals.imgBgFill.Fill));
    }

    [Theory]
    [InlineData(SkillKind.Passive, 1, true, false)]
    [InlineData(SkillKind.Passive, 8, false, true)]
    [InlineData(SkillKind.Active, 8, false, true)]
    public void PassiveAndUnlearntSkillsAreShownButNeverGetReady(SkillKind kind, int evolution, bool turns, bool isGrey)
    {
        TryOut(Oswin);
        var hero = Hero(Oswin);
        var skill = hero.CurHero!.skillList[0].At(level: 1);
        skill.Kind = kind;
        skill.characterEvolution = evolution;
        // The hero is left with one altered skill, so the group built below has exactly one button
        // to look at.
        hero.CurHero.skillList = [skill];
        // Old buttons must go first, or Button would find two for the same skill and fail.
        foreach (var old in Scene.All<SkillInGameControl>()) old.Node.Destroy();
        BattleHud.instance!._skillGroupUI!.SetSkill(hero.CurHero, hero, 0);
        Play(6);
        var button = Button(Oswin, 1);
        // Neither kind gets ready in six seconds. A learnt passive skill turns its frame, one that
        // needs evolution 8 is grey, and both can still be asked for their description.
        Assert.Equal((false, turns, isGrey, true),
            (button.readyToUsed, button._autoCaseEffect.IsOn, button.imgSkill.IsGrey, button.btnInfo.IsOn));
    }
}
