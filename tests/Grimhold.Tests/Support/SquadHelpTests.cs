/*
 * Starts a battle with a given squad and compares a hero's values, or his pet's place, before and
 * after help has come. Strength is checked as a ratio to the value read right after `Fight`, so
 * the tests do not depend on the heroes' real numbers. `Hero` and `Ally` read the castle's slots
 * anew at each call and need a battle that has begun.
 */
namespace Grimhold.Tests;

/// <summary>Tests of what allies and pets are to the heroes beside them.</summary>
public class SquadHelpTests : BattleTest
{
    static MainHeroIngameController Hero => Castle.listMainHero[0]._mainHeroController!;
    static SupportHeroInGameController Ally(int place) => Castle.allySlots[place].heroController!;
    /// <summary>
    /// Null when no buff is shown; two buffs at once make the test fail here.
    /// </summary>
    static string? BuffIcon => Scene.All<BuffInfoUI>().SingleOrDefault()?._skillIcon.Sprite?.Name;

    [Fact]
    public void AurelleStrengthensTheHeroesForGood()
    {
        Fight("1 4 1:20 ally9");
        var (damage, rate) = (Hero._heroDataModel.damage, Hero._heroDataModel.atkRate);
        Play(12, 20);
        Assert.Equal(1.2, Hero._heroDataModel.damage / damage, 1e-4);
        Assert.Equal(1.2, Hero._heroDataModel.atkRate / rate, 1e-4);
        Assert.Equal("ui/skill_ally_aurelle", BuffIcon);
    }

    [Fact]
    public void GrannysSpoonfulReachesEverybodyOnceAndWearsOff()
    {
        Fight("1 4 1:20 ally4 ally2");
        // The skill may take up to 30 s to be ready, and the castle must outlast that.
        Castle._imortalMode = true;
        float[] Rates() => [Hero._heroDataModel.atkRate, Ally(0)._heroDataModel.atkRate, Ally(1)._heroDataModel.atkRate];
        var before = Rates();
        Until(() => Ally(0).canUsedSkill, 30, 20);
        Pointer.Tap(Pointer.PixelOf(Ally(0).bubble));
        Play(0.2);
        // The skill's `atkRate` is a percentage: 20 would give a factor of 1.2. The ally who gives
        // it is strengthened too.
        float factor = 1 + Ally(0).curHero!.skillList[0].atkRate / 100;
        Assert.All(Rates().Zip(before), rate => Assert.Equal(factor, rate.First / rate.Second, 1e-4f));
        Assert.Equal("ui/skill_ally_granny_poultice", BuffIcon);
        Play(9, 20);
        Assert.All(Rates().Zip(before), rate => Assert.Equal(rate.Second, rate.First, 1e-4f));
    }

    [Fact]
    public void AnAllysKillIsNotThatOfTheHeroWithHisNumber()
    {
        Fight("1 4 1 ally1:150");
        // With automatic attack off, the first kill is left to the ally.
        Prefs.SetInt("AutoAttack", 0);
        List<int> killers = [];
        Waves.OnEnemyKill += (hero, _) => killers.Add(hero);
        Until(() => killers.Count > 0, 30, 20);
        Assert.Equal(-1, killers[0]);
    }

    [Fact]
    public void APetComesHomeWhereverItsHeroHasGone()
    {
        Fight("1 4 7:1:1:1:2");
        var body = Hero.petInGame!.skeletonAnimation.Node;
        var home = body.WorldPosition;
        Until(() => body.WorldPosition.Y > 0, 20);
        // The hero moves while the pet is out. It must still return to the spot noted before, not
        // to one beside him.
        Hero.Node.WorldPosition = new(2, 2);
        Play(1.2);
        Assert.Equal(home, body.WorldPosition);
    }
}
