namespace Grimhold.Tests.Heroes;

/// Skills that duels use, too: there they only strike the other side.
public class DuelSkillTests : RangeTest
{
    sealed class Dueller : HeroPvpInGameControl
    {
        public int Hits;

        public override bool AttachByHero(HeroDataModel? _herodataModel, bool isSkill, bool isRocket)
        {
            Hits++;
            return false;
        }
    }

    static Dueller Stand(int layer, float x)
    {
        var hero = Put<Dueller>();
        (hero.Node.Tag, hero.Node.Layer, hero.Node.WorldPosition) = (Tag.Heroes, layer, new(x, 2));
        hero.Node.Add<Body>();
        hero.Node.Add<CircleCollider>();
        return hero;
    }

    [Theory]
    [InlineData(Layer.Hero, Layer.Opponent)]
    [InlineData(Layer.Opponent, Layer.Hero)]
    public void Snow_and_light_spare_the_own_side(int own, int other)
    {
        var (friend, foe, far) = (Stand(own, 0), Stand(other, 0.2f), Stand(other, 6));
        var snow = Templates.Get<SantaSnowSkill>("SnowArea").CopyAt(new(0, 1));
        (snow.pvpBullet, snow.heroLayerMask) = (true, own);
        Play(12);
        Assert.Equal((0, 20, 0), (friend.Hits, foe.Hits, far.Hits));
        Assert.True(snow.IsGone || !snow.Node.IsOn);

        var beam = Templates.Get<HeroLineSkillControl>("Lighthouse").CopyAt(default);
        (beam.pvpBullet, beam.heroLayerMask) = (true, own);
        beam.UsedSkillPvp(new() { timeAoeDuration = 2 }, new());
        Play(5);
        Assert.Equal((0, 0, false), (friend.Hits, far.Hits, beam.Node.IsOn));
        Assert.InRange(foe.Hits, 20 + 18, 20 + 21);
    }
}
