/*
 * Builds the little that a shot needs to fly, hit and end, without a battle around it. Derived
 * tests place enemies with Stand, fire with Shoot using the figures from Strength, play some time
 * and read the damage with Lost.
 */
namespace Grimhold.Tests.Heroes;

/// <summary>Base of tests on an empty field with its pools, its edge and its tracker, on which enemies of many lives stand still.</summary>
public abstract class RangeTest : GameTest
{
    protected readonly ListEnemyOnRange tracker;

    protected RangeTest()
    {
        Put<Camera>();
        // Shoot takes its bullets from the pool named Bullet, so that has to exist first.
        foreach (var name in new[] { "Bullet", "VFXPool", "IngameItems" }) Put<Pool>(name);
        var edge = Put<Body>("border").Node;
        (edge.Tag, edge.Layer) = (Tag.Boder, Layer.Border);
        // Two units high around y = 11, the edge stops shots at about y = 10.
        var top = edge.Add<BoxCollider>();
        (top.Size, top.Offset) = (new(24, 2), new(0, 11));
        tracker = Put<ListEnemyOnRange>();
        tracker.Node.Layer = Layer.Range;
        tracker.Node.Add<Body>();
        tracker.Node.Add<BoxCollider>().Size = new(20, 18);
    }

    protected static Enemy Stand(float x, float y)
    {
        var model = new EnemyModel();
        model.CopyByOther(Game.GetEnemyWithID(1)!);
        model.blood = 1e6;
        // Without armor and speed an enemy keeps its place and loses exactly what a shot deals.
        model.speed = model.extraHighSpeed = model.armor = 0;
        var enemy = Templates.Get<Enemy>("Enemy1").CopyAt(new(x, y));
        enemy.SetEnemy(model);
        Frame();
        Frame(); // it is seen, and can be hit
        return enemy;
    }

    protected static HeroDataModel Strength(double damage, int pierces = 1)
    {
        var hero = new HeroData();
        // The number of enemies a shot may pass is read from the weapon, hence an item just for
        // that.
        hero.listItems.Add(new() { itemType = ItemType.Weapon, bulletModel = new() { numbTarget = pierces } });
        return new() { damage = damage, _heroData = hero };
    }

    protected static BulletPlayerNormal Shoot(string template, Vector2 from, Vector2 direction, HeroDataModel strength)
    {
        var shot = Pool.Find("Bullet")!.Take(Templates.Get(template), from).Get<BulletPlayerNormal>()!;
        shot.SetDirectionWithSpeed(direction, 1);
        shot.SetHeroDataModel(strength);
        return shot;
    }

    protected static double Lost(Enemy enemy) => enemy.startBlood - enemy.blood;
}
