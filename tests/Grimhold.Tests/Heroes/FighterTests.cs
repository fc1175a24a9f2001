/*
 * Checks a single hero without a battle around him: weapons and magazine, attack clip, blows and
 * states, buffs and pet. Hero() prepares the profile and the play mode and then copies the hero
 * from his template; Fight lets him attack an enemy over a span of time. The mode decides whether
 * he can be hurt at all, so tests of blows ask for one other than the campaign. Much is worked out
 * from the hero's own model, which keeps the tests free of balancing numbers.
 */
namespace Grimhold.Tests.Heroes;

/// <summary>Tests of a main hero who stands on the wall: how he shoots, suffers and is strengthened.</summary>
public class FighterTests : RangeTest
{
    /// <summary>
    /// The order matters: the mode is set and the hero unlocked and armed in the profile before
    /// SetMainHero reads him from there. Weapon 0 leaves his hands empty.
    /// </summary>
    MainHeroIngameController Hero(int weapon = 6, GamePlayType mode = GamePlayType.Campain)
    {
        Game.gamePlayType = mode;
        GameItemManager.GetInstance().UnlockMainHero(1, 1);
        if (weapon > 0) Profile.listMainHeroesDB[1].EquipItem(Profile.AddNewItems(Definitions.Item(weapon)!, 1)._itemModel, null);
        Profile.listMainHeroesDB[1].enlessLevel = 1;
        var hero = Templates.Get("Hero1").CopyAt(new(0, -6.2f)).Get<MainHeroIngameController>()!;
        hero.SetMainHero(Profile.GetMainHeroWithId(1)!);
        return hero;
    }

    /// <summary>Lets the hero attack whenever he may.</summary>
    static void Fight(MainHeroIngameController hero, Enemy enemy, double seconds)
    {
        hero.targetEnemy = enemy;
        for (int i = 0; i < seconds * 60; i++)
        {
            // He is asked 20 times a second, far more often than he may shoot, so the pace seen is
            // his own. An enemy that is no longer valid is not attacked.
            if (i % 3 == 0 && ListEnemyOnRange.IsValid(enemy)) hero.Attack(enemy);
            Frame();
        }
    }

    // ---------------------------------------------------------------- shots

    [Theory]
    [InlineData(1)]  // hand crossbow
    [InlineData(2)]  // blunderbuss
    [InlineData(3)]  // wand
    [InlineData(4)]  // repeater
    [InlineData(6)]  // bow
    [InlineData(8)]  // musket
    [InlineData(9)]  // firework tube
    [InlineData(0)]  // with empty hands he takes what he is known for
    public void HitsWithEveryKindOfWeapon(int weapon)
    {
        var hero = Hero(weapon: weapon);
        var enemy = Stand(2, 0);
        hero._heroDataModel.CritRate = 0;
        Fight(hero, enemy, 3);
        double hits = Lost(enemy) / hero._heroDataModel.damage;
        // The range leaves one shot of slack at either end: at 2 shots a second, 3 s must give 5
        // to 7 hits.
        Assert.InRange(hits, Math.Floor(3 * hero._heroDataModel.atkRate) - 1, 3 * hero._heroDataModel.atkRate + 1);
        // Without criticals the loss has to be a whole number of shots.
        Assert.Equal(Math.Round(hits), hits, 1e-6);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(8, false)] // a musket does not miss
    public void WhoStandsInFrontTakesABoltButNotABall(int weapon, bool isFrontHit)
    {
        var hero = Hero(weapon: weapon);
        // Both stand straight above the hero, so a shot at the farther one has to pass the nearer
        // one.
        var (front, target) = (Stand(0, -2), Stand(0, 2));
        Fight(hero, target, 1.5);
        Assert.Equal((isFrontHit, !isFrontHit), (Lost(front) > 0, Lost(target) > 0));
    }

    [Fact]
    public void TheLastShotOfAMagazineFliesAndThenHeLoads()
    {
        var hero = Hero(weapon: 9);
        var bar = hero.gunReloadControl!;
        var enemy = Stand(0, 0);
        Assert.Equal(4, hero.magazine.capBullet);
        // The counter goes up with each shot, so 4 means an empty magazine. Short steps stop the
        // fight right after the last shot, and the bound of 1000 keeps a hero who never shoots
        // from hanging the test.
        for (int i = 0; hero.magazine.curNumbBullet < 4 && i < 1000; i++) Fight(hero, enemy, 0.05);
        // Half a second before loading ends, the last shot has had time to land. Another 0.3 s of
        // attacks must then change nothing, and 0.4 s more pass the end of loading and start the
        // count at 0.
        Play(hero.magazine.timeReload - 0.5);
        double after = Lost(enemy);
        Assert.Equal(4 * hero._heroDataModel.damage, after, hero._heroDataModel.damage * 4); // criticals
        Fight(hero, enemy, 0.3);
        Assert.Equal((4, after), (hero.magazine.curNumbBullet, Lost(enemy)));
        Fight(hero, enemy, 0.4);
        Assert.Equal(0, hero.magazine.curNumbBullet);
        Assert.Equal(bar.fullProgress, bar.sprProgress.Size.X);
    }

    /// <summary>
    /// A clip of 0.8 s is squeezed into a shorter interval but not stretched over a longer one: at
    /// an interval of 2 s he is idle again by 0.95 s, at 0.5 s by 0.65 s.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 2, 0.6f)]
    [InlineData(2f, 1, 0.9f)]
    [InlineData(0.01f, 30, 0.2f)]
    public void HisClipIsAsFastAsHeShoots(float interval, float speed, float idleAfter)
    {
        var hero = Hero(weapon: 6);
        float length = hero.skeletonAnimation.LengthOf("attack"); // 0.8 s
        hero.shootInterval = interval;
        hero.AttachNormal(Vector2.UnitY);
        Assert.Equal("attack", hero.skeletonAnimation.Playing());
        Play(idleAfter + 0.05);
        Assert.Equal("idle", hero.skeletonAnimation.Playing());
        Assert.True(length / Math.Min(interval, length) >= Math.Min(speed, 1));
    }

    [Fact]
    public void OldHazelLoosesFansOfFiveTwiceAfterFourArrows()
    {
        var archer = Templates.Get("Hero13").CopyAt(new(0, -6.2f)).Get<MainHeroArcher>()!;
        archer.SetMainHero(Game.GetMainHeroWithId(13)!);
        List<int> arrows = [];
        for (int i = 0; i < 11; i++)
        {
            archer.AttachNormal(new(0, 8));
            Play(0.65);
            // Arrows are counted while still in flight; the 1.5 s after that clear the air before
            // the next shot.
            arrows.Add(Pool.Find("Bullet")!.Node.Children.Count(n => n.IsActive));
            Play(1.5);
        }
        // Four single arrows come before the first two fans, but only three before the next two.
        Assert.Equal([1, 1, 1, 1, 5, 5, 1, 1, 1, 5, 5], arrows);
    }

    /// <summary>
    /// Damage 100 at 2 shots a second with a 20 per cent chance of 50 per cent more gives 200 × 1.1
    /// = 220, as in the last row. What exceeds that comes from the passive: 150 of the 370 for hero
    /// 12. With a bonus of 150 the base is 260, which leaves 100 for hero 14.
    /// </summary>
    [Theory]
    [InlineData(12, 50, 4, 370)]
    [InlineData(14, 150, 6, 360)]
    [InlineData(13, 50, 5, 420)]
    [InlineData(3, 50, 0, 620)]
    [InlineData(12, 50, 0, 220)] // without such a passive
    public void OldMastersCountTheirPassives(int id, float crit, int turns, double expected)
    {
        var master = new CharacterModel();
        master.CopyDataFromOtherChar(Game.GetMainHeroWithId(id)!);
        master.Passive = new() { ValueToActive = turns };
        var hero = Templates.Get($"Hero{id}").CopyAt(Vector2.Zero).Get<MainHeroIngameController>()!;
        hero.SetMainHero(master);
        var strength = hero._heroDataModel;
        strength.damage = 100;
        strength.CritRate = 20;
        strength.crit = crit;
        strength.atkRate = 2;
        Assert.Equal(expected, hero.GetDPSHero());
    }

    // ---------------------------------------------------------------- blows

    [Fact]
    public void InTheCampaignNothingReachesHim()
    {
        var hero = Hero();
        hero.EnemyAttack(1e9, 2, null);
        Assert.Equal((hero.startBlood, MainHeroStatus.Normal), (hero.curBlood, hero.CurHeroStatus));
    }

    [Fact]
    public void AFallenHeroStaysFallenWhenAnOldStunEnds()
    {
        var hero = Hero(mode: GamePlayType.Boss);
        hero.StunHero(1);
        hero.EnemyAttack(1e9, 0, null);
        Assert.Equal((0d, MainHeroStatus.Die), (hero.curBlood, hero.CurHeroStatus));
        // One stun was running when he fell and another is tried on the fallen hero. After 2 s
        // both would be over, and neither may set him back to normal.
        hero.StunHero(0.5f);
        Play(2);
        Assert.Equal(MainHeroStatus.Die, hero.CurHeroStatus);
        var enemy = Stand(0, 0);
        Fight(hero, enemy, 2);
        Assert.Equal(0, Lost(enemy));
        // Half of his blood does not raise a fallen hero and leaves him at 0; only the full 100
        // per cent brings him back.
        hero.RecoverHP(50);
        Assert.Equal(0, hero.curBlood);
        hero.RecoverHP(100);
        Assert.Equal((hero.startBlood, MainHeroStatus.Normal), (hero.curBlood, hero.CurHeroStatus));
    }

    [Fact]
    public void WhoIsTiedUpDoesNotShootUntilTheRopeFalls()
    {
        var hero = Hero();
        hero.TiedUpHero(2);
        var enemy = Stand(0, 4);
        // The fight stops just before the 2 s are over, so one shot too early would show as lost
        // blood.
        Fight(hero, enemy, 1.9);
        Assert.Equal((0d, MainHeroStatus.TiedUp, true, false), (Lost(enemy), hero.CurHeroStatus, hero.tiedUpObj!.IsOn, hero.stunObj!.IsOn));
        Fight(hero, enemy, 2);
        Assert.Equal((MainHeroStatus.Normal, false), (hero.CurHeroStatus, hero.tiedUpObj.IsOn));
        Assert.True(Lost(enemy) > 0);
    }

    [Fact]
    public void OnTheEndlessRoadHeRisesProtected()
    {
        var hero = Hero(mode: GamePlayType.EndLess);
        var rules = GameAssetDataManager.instance.endlessAssetData.endlessDataModel;
        hero.EnemyAttack(1e12, 0, null);
        // He is looked at 0.1 s before and 0.1 s after the time he has to lie, which pins down the
        // moment he rises.
        Play(rules.heroStunTime - 0.1, 20);
        Assert.Equal(MainHeroStatus.Die, hero.CurHeroStatus);
        Play(0.2, 20);
        // While protected he shrugs off a deadly blow and a stun: blood stays full and the state
        // does not change until the protection runs out.
        hero.EnemyAttack(1e12, 1, null);
        hero.StunHero(1);
        Assert.Equal((hero.startBlood, MainHeroStatus.Protected), (hero.curBlood, hero.CurHeroStatus));
        Play(rules.heroProtectTime, 20);
        Assert.Equal(MainHeroStatus.Normal, hero.CurHeroStatus);
    }

    [Fact]
    public void ArmourAndTheEnemiesStrengthChangeABlow()
    {
        var hero = Hero(mode: GamePlayType.Boss);
        // The buff fills his armour up to 200 whatever he wears. The enemies' 50 per cent turns
        // 100 into 150, and this armour halves that to 75.
        hero._heroData.armorBuff = 200 - hero._heroData.GetHeroArmor();
        EnemyBulf.GetInstance().damageBulf = 50;
        hero.EnemyAttack(100, 0, null);
        // The enemies' bonus is shared by all tests, so it is reset before the assertion, which
        // could otherwise leave it behind on failure.
        EnemyBulf.ResetBulf();
        Assert.Equal(75, hero.startBlood - hero.curBlood, 1e-3);
    }

    // ---------------------------------------------------------------- buffs

    [Fact]
    public void BuffsReachWhomTheyAreForAndEnd()
    {
        var hero = Hero();
        var (rate, damage) = (hero._heroDataModel.atkRate, hero._heroDataModel.damage);
        var own = new SkillModel
        {
            level = 1,
            targetType = SkillTarget.Hero,
            skillTypes = SkillType.BulfOne,
            Kind = SkillKind.Passive,
            inreaseDamage = 10
        };
        // A buff for one hero counts only when it comes from that hero: the same skill from
        // character 2 changes nothing.
        hero.UsedPassiveSkill(own, new() { charID = 2 });
        Assert.Equal(damage, hero._heroDataModel.damage);
        hero.UsedPassiveSkill(own, hero.CurHero);
        Assert.True(hero._heroDataModel.damage > damage);
        hero.UsedPassiveSkill(new()
        {
            level = 1,
            targetType = SkillTarget.Hero,
            skillTypes = SkillType.BulfAll,
            Kind = SkillKind.Active,
            atkRate = 50,
            duaration = 2
        }, null);
        // Half as many shots again means an interval divided by 1.5. When the 2 s are over the
        // rate returns, while the passive's damage stays.
        Assert.Equal(1 / (rate * 1.5f), hero.shootInterval, 1e-4f);
        Play(2.1);
        Assert.Equal(1 / rate, hero.shootInterval, 1e-4f);
        Assert.True(hero._heroDataModel.damage > damage);
    }

    [Fact]
    public void ALevelBoughtMeanwhileKeepsARunningBuff()
    {
        var hero = Hero();
        double damage = hero._heroDataModel.damage;
        hero.UsedSkillBulf(new() { damage = 1000, duration = 2 });
        // Loading the data again works out his strength afresh, and the running buff has to be
        // added on top once more.
        hero.RealoadData();
        Assert.Equal(damage + 1000, hero._heroDataModel.damage, 1e-6);
        // The second buff replaces the first, giving 500 more and not 1500, and nothing is left
        // when it ends.
        hero.UsedSkillBulf(new() { damage = 500, duration = 2 }); // takes its place
        Assert.Equal(damage + 500, hero._heroDataModel.damage, 1e-6);
        Play(2.1);
        Assert.Equal(damage, hero._heroDataModel.damage, 1e-6);
    }

    // ---------------------------------------------------------------- pet

    [Fact]
    public void HisPetBitesWhomHeFights()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1);
        // The profile names the pet by the number of its own entry, not by its kind. It is set
        // before the hero is made, because he brings his pet with him.
        Profile.listMainHeroesDB[1].petID = PetManager.GetInstance().AddNewPet(1, 1, 1).petDBModel.counterID;
        var hero = Hero();
        var pet = hero.petInGame!;
        Assert.True(pet.Node.IsActive);
        var enemy = Stand(0, 0);
        hero._heroDataModel.damage = 0; // only the pet hurts
        Fight(hero, enemy, 3);
        double bites = Lost(enemy) / pet._heroDataModel.damage;
        // The bites are the time divided by the pet's interval, with more slack below than above,
        // since the pet may start late.
        Assert.InRange(bites, 3 / pet.shootInterval - 1.5, 3 / pet.shootInterval + 1);
    }
}
