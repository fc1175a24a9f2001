/*
 * Plays the developer cheats through the real interface: Do runs scripted steps such as taps,
 * holds and waits, and the tests then read the scene or the saved profile. Cheats.SwitchOn comes
 * before the steps, so that screens are built with the cheats on. Changes made in the hero panel
 * are checked after a restart, which proves that they were saved.
 */
namespace Grimhold.Tests.Developer;

public class CheatTests : GameTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WithoutCheatsThereIsNoTraceOfThem(bool cheats)
    {
        if (cheats) Cheats.SwitchOn();
        Do("progress 7 5", "tap \"Heroes\"", "wait 0.5");
        Assert.Equal(cheats, Scene.Find("HeroDebugButton") is not null);
        // A hold must last somewhere between 1.4 and 1.6 seconds to count as long. The short one
        // acts as a normal tap, which is why the next step goes back first.
        Do("hold btnProfile 1.4");
        Assert.Null(Scene.Single<CheatPanel>()); // let go in time it is the button that it always was
        Do("key back", "wait 0.5", "hold btnProfile 1.6");
        Assert.Equal(cheats, Scene.Single<CheatPanel>() is not null);
    }

    [Fact]
    public void SkillsThatCoolDownAreReadyAtOnce()
    {
        Cheats.SwitchOn();
        Do("stage 1 7 1:20", "wait 2");
        var button = Scene.All<SkillInGameControl>()[0];
        // Puts the skill on cooldown, so that the cheat has something to undo.
        button.CoundownSkill();
        Do("hold btnPause 1.6", "wait 0.3", "tap btnSkills", "wait 0.1");
        Assert.Equal((true, false), (button.readyToUsed, button.isUsedSkill));
    }

    /// <summary>What is too much becomes the most that there is; what is no number changes nothing.</summary>
    [Theory]
    [InlineData("9999", "2", "5", 100, 2, 5)]
    [InlineData("0", "0", "99", 1, 1, 20)]
    [InlineData("12", "", "5", 20, 2, 1)]
    public void OtherLevelsOfAHeroAreSavedAsAWhole(string level, string stars, string skill, int thenLevel, int thenStars, int thenSkill)
    {
        Cheats.SwitchOn();
        Do("progress 7 5 1:20:2", "tap \"Heroes\"", "wait 0.5", "tap HeroDebugButton", "wait 0.4");
        var panel = Scene.Single<HeroDebugInfo>()!;
        Assert.Equal("371800", panel.lblUpgradeHeroCoins.Text);
        panel.txtLevel.Text = level;
        panel.txtEvo.Text = stars;
        panel.txtSkill1.Text = skill;
        Do("tap btnSave");
        var row = AfterRestart(() => Profile.listMainHeroesDB[1]);
        Assert.Equal((thenLevel, thenStars, thenSkill), (row.level, row.evolutionLevel, row.skill1Level));
    }

    [Fact]
    public void AHeroToComeJoinsAndAlliesKeepTheirNewLevels()
    {
        Cheats.SwitchOn();
        Do("progress 7 5 1 ally2:10", "tap tabHeroes", "wait 0.5");
        // The second icon is a hero the player does not own yet; saving levels for it must add it
        // to the profile.
        var toCome = ListHeroesController.Instance!.heroSmallIcons[1];
        Pointer.Tap(toCome.Node);
        Play(0.3);
        SaveLevels("7", "1");
        // Taken now, because the icon belongs to a screen that does not outlive the restart.
        int hero = toCome.curHero!.charID;
        Do("tap PopupHeroDebug/btnClose", "greet", "tap btnAlliesDetail", "wait 0.5");
        SaveLevels("15", "2");
        Restart();
        var ally = Assert.Single(Profile.listAllyHeroesDB.Values);
        Assert.Equal((7, 15, 2), (Profile.listMainHeroesDB[hero].level, ally.level, ally.evolutionLevel));

        static void SaveLevels(string level, string stars)
        {
            Do("tap HeroDebugButton", "wait 0.4");
            // The panel of the hero can still be in the scene when the ally's opens, so the last
            // one found is used.
            var panel = Scene.All<HeroDebugInfo>()[^1];
            Assert.DoesNotContain("-", panel.lblCoinsUsed.Text); // what nobody has learnt yet costs nothing
            panel.txtLevel.Text = level;
            panel.txtEvo.Text = stars;
            Do("tap btnSave");
        }
    }

    [Fact]
    public void TheMeterCountsFromTheFirstHitOfItsBattle()
    {
        Cheats.SwitchOn();
        // Damage left from before the battle must not show: the meter starts at 0, and its clock
        // stands still during the ceasefire. Only the 70 set later starts it, and 1.1 seconds on
        // it reads 1s.
        HeroStatManager.GetInstance().totolDamage = 500;
        Do("stage 1 7 1:20", "ceasefire", "wait 1", "expect lbTotalDamage 0", "expect lblTime 0s");
        HeroStatManager.GetInstance().totolDamage = 70;
        Do("wait 1.1", "expect lbTotalDamage 70", "expect lblTime 1s");
    }
}
