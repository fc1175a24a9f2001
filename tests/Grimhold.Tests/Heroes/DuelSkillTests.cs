/*
 * Checks snow, light, boxes and bombs as used in duels, where the two sides are told apart by
 * layer. Stand puts down a Dueller, which counts hits and percentages instead of suffering them,
 * so a test can read exactly who was struck. Skills are copied from their templates, told which
 * layer is their own and then left to run. The hit counts add up over a whole test, which matters
 * when a second skill follows the first.
 */
namespace Grimhold.Tests.Heroes;

/// <summary>Tests of skills that duels use, too.</summary>
public class DuelSkillTests : RangeTest
{
    /// <summary>
    /// Neither override calls its base, so the fighter loses no blood and stays on his feet however
    /// often he is struck.
    /// </summary>
    sealed class Dueller : HeroPvpInGameControl
    {
        public int Hits;
        public float LostPercent;

        public override bool AttachByBloodPercent(float bloodPercent)
        {
            LostPercent += bloodPercent;
            return false;
        }

        public override bool AttachByHero(HeroDataModel? _herodataModel, bool isSkill, bool isRocket)
        {
            Hits++;
            return false;
        }
    }

    static Dueller Stand(int layer, float x)
    {
        var hero = Put<Dueller>();
        hero.Node.Tag = Tag.Heroes;
        hero.Node.Layer = layer;
        hero.Node.WorldPosition = new(x, 2);
        // The body, the collider, the tag and the layer make him something that a skill can find
        // by touch and assign to a side.
        hero.Node.Add<Body>();
        hero.Node.Add<CircleCollider>();
        return hero;
    }

    /// <summary>
    /// Both directions are tried, because a skill that spared one fixed layer would pass with a
    /// single one.
    /// </summary>
    [Theory]
    [InlineData(Layer.Hero, Layer.Opponent)]
    [InlineData(Layer.Opponent, Layer.Hero)]
    public void SnowAndLightSpareTheOwnSide(int own, int other)
    {
        var friend = Stand(own, 0);
        var foe = Stand(other, 0.2f);
        var far = Stand(other, 6);
        var snow = Templates.Get<SantaSnowSkill>("SnowArea").CopyAt(new(0, 1));
        snow.pvpBullet = true;
        snow.heroLayerMask = own;
        Play(12);
        // The friend stands in the middle of the snow and takes nothing, the foe right beside him
        // takes 20 hits, and the one 6 away is out of reach.
        Assert.Equal((0, 20, 0), (friend.Hits, foe.Hits, far.Hits));
        Assert.True(snow.IsGone || !snow.Node.IsOn);

        var beam = Templates.Get<HeroLineSkillControl>("Lighthouse").CopyAt(default);
        beam.pvpBullet = true;
        beam.heroLayerMask = own;
        beam.UsedSkillPvp(new() { timeAoeDuration = 2 }, new());
        Play(5);
        Assert.Equal((0, 0, false), (friend.Hits, far.Hits, beam.Node.IsOn));
        // The 20 hits of the snow are still in the count, so the beam's own share in its 2 s is 18
        // to 21.
        Assert.InRange(foe.Hits, 20 + 18, 20 + 21);
    }

    [Theory]
    [InlineData(PvpHeroType.Player, Layer.Hero)]
    [InlineData(PvpHeroType.Opponent, Layer.Opponent)]
    public void ABoxLetsOutADollOfItsSideForAsLongAsTheSkillLasts(PvpHeroType side, int layer)
    {
        var pip = new CharacterModel();
        pip.CopyDataFromOtherChar(Game.GetMainHeroWithId(9)!);
        pip.skillList = [new() { level = 1, damagePercentIncrease = 40, duaration = 3 }];
        pip.evolutionList[0].damage = 200;
        var musket = Game.GetItemWithId(8)!;
        var box = Pool.Find("IngameItems")!.Take(Templates.Get<ClownBoxControl>("ClownBox"), new(2, 3));

        var doll = box.SpawnPvpClown(pip, side, musket)!;
        var fighter = doll.Get<PvpHeroJokerClone>()!;
        Assert.Equal((layer, Tag.Heroes, new Vector2(2, 3), musket), (doll.Layer, doll.Tag, doll.WorldPosition, fighter.gun.Weapon));
        // The doll gets 40 per cent of 200, that is 80, in a model of its own: the master's still
        // reads 200 afterwards.
        Assert.Equal((80, 200), (fighter.CurHero!.evolutionList[0].damage, pip.evolutionList[0].damage));
        Assert.Equal((false, true), (box.Node.IsOn, Scene.Find("BoxPop") is not null));
        // The skill lasts 3 s, so the doll is looked at shortly before, at 2.9 s, and shortly
        // after, at 3.2 s.
        Play(2.9);
        Assert.True(doll.IsOn);
        Play(0.3);
        Assert.False(doll.IsOn);
    }

    [Theory]
    [InlineData(GameStatus.Play, 15)]
    [InlineData(GameStatus.Win, 0)]
    public void NobodysBombTakesAShareFromBothSidesUntilTheDuelIsOver(GameStatus status, float lost)
    {
        // The bomb depends on the state of the duel found through the static instance, so the
        // control has to exist before it is dropped.
        var duel = Put<PvpGamePlayControl>();
        Assert.Same(duel, PvpGamePlayControl.instance);
        duel.gameStatus = status;
        duel.IsOn = false; // found, but without a scene to start
        var friend = Stand(Layer.Hero, -1);
        var foe = Stand(Layer.Opponent, 1);
        var far = Stand(Layer.Opponent, 4);
        Templates.Get<AirStrikeBombControl>("BalloonBomb").CopyAt(new(0, 2)).DropBombPvpBloodPercent(15);
        Play(1);
        // The bomb falls midway between the sides and costs both 15 per cent, but not the one 4
        // away. Once the duel is won it costs nobody anything.
        Assert.Equal((lost, lost, 0), (friend.LostPercent, foe.LostPercent, far.LostPercent));
    }
}
