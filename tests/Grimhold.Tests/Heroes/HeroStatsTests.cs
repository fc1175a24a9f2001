/*
 * Checks the figures HeroData works out and how HeroDataModel turns them into strength for battle.
 * Several tests first change the shared hero record, then call Stats, which wraps it in a fresh
 * HeroData with the items given, and read one figure from that. Others pass such a HeroData on to
 * a HeroDataModel to see how a slow, a skill or a buff comes out. xUnit builds a new instance for
 * each case, so changes to the record do not reach the next one.
 */
namespace Grimhold.Tests.Heroes;

/// <summary>Tests of what a hero's record, items, pet and research make of him.</summary>
public class HeroStatsTests : RangeTest
{
    readonly CharacterModel hero = new()
    {
        charID = 1,
        level = 1,
        evolutionLevel = 1,
        timeSlow = 2,
        evolutionList =
        [
            new()
            {
                damage = 100,
                atkRate = 2,
                crit = 50,
                critRate = 10,
                blood = 1000,
                armor = 10,
                atkRange = 9,
                _levelUpModel = new() { damage = 10, blood = 100 }
            }
        ]
    };

    HeroData Stats(params ItemModel[] items)
    {
        var stats = new HeroData { curHero = hero };
        stats.listItems.AddRange(items);
        return stats;
    }

    static ItemModel Item(float damage = 0, float rate = 0) =>
        new()
        {
            level = 1,
            evolutionLevel = 1,
            itemType = ItemType.Weapon,
            weaponType = WeaponType.Sniper,
            maxAtkRate = 99,
            evolutionList = [new() { damage = damage, atkRate = rate }]
        };

    /// <summary>
    /// Adds to the list of a singleton, where GetHeroAtkRate finds it without being handed
    /// anything.
    /// </summary>
    static void Research(ReSearchSkillType type, float value) =>
        ReSearchSkillManager.GetInstance().listReSearchSkillModel.Add(new() { skillType = type, curLevel = 1, percentUp = value });

    [Fact]
    public void DamageGrowsWithLevelAndByThePercentsOfItems()
    {
        hero.level = 3;
        var item = Item(damage: 50);
        item.inreaseDamage = 10;
        // Level 3 gives 100 + 2 × 10 = 120. The item's damage is a percentage on top, and its
        // inreaseDamage multiplies the result again: 120 × 1.5 × 1.1 = 198.
        Assert.Equal(120 * 1.5 * 1.1, Stats(item).GetHeroDamage(), 1e-3);
        hero.evolutionLevel = 0; // damaged saves
        Assert.Equal(120, Stats().GetHeroDamage());
        // The record has a single evolution, so both 0 and 9 lie outside the list; either way the
        // figures of that one are used.
        hero.evolutionLevel = 9;
        Assert.Equal(120, Stats().GetHeroDamage());
    }

    [Theory]
    [InlineData(false, 13, 0, 12)]
    [InlineData(true, 9.5, 0, 8)]
    [InlineData(false, 13, 10, 13.2)] // research lifts it over the cap
    [InlineData(false, 3, -10, 3)]
    public void AttacksAreCappedBeforeResearch(bool isAlly, float rate, float research, float expected)
    {
        hero.isSupport = isAlly;
        // With no rate of his own, the hero attacks at the item's rate alone. A main hero stops at
        // 12 and an ally at 8; then research multiplies, 12 × 1.1 = 13.2. Negative research leaves
        // the 3 as it is.
        hero.evolutionList[0].atkRate = 0;
        Research(ReSearchSkillType.AttackSpeed, research);
        Assert.Equal(expected, Stats(Item(rate: rate)).GetHeroAtkRate(), 1e-3f);
    }

    [Fact]
    public void TheEndlessRoadAsksMoreOfHeroesAndMakesMoreOfThem()
    {
        hero.level = 19;
        double before = Stats().GetHeroDamage();
        // Below level 20 the endless road simply doubles the damage.
        Assert.Equal(before * 2, Stats().GetHeroDamageEndless(), 1e-6);
        hero.level = 20;
        // At level 20 the plain damage is 100 + 19 × 10 = 290 and the plain blood 1000 + 19 × 100
        // = 2900. From here on the endless factors differ, 4.9 for damage and 4.8 for blood.
        Assert.Equal(290 * 4.9, Stats().GetHeroDamageEndless(), 1e-6);
        Assert.Equal(290, Stats().GetHeroDamage());
        Assert.Equal(2900 * 4.8, Stats().GetHeroEndlessBlood(), 1e-6);
    }

    [Fact]
    public void AWeaponThatSlowsDoesSoForASecond()
    {
        // Without a slowing time of the hero's own, the second has to come from the weapon: the
        // slow still holds after 0.8 seconds and is gone after 1.2.
        hero.timeSlow = 0;
        var strength = new HeroDataModel();
        strength.GetHeroData(Stats(Game.GetItemWithId(11)!));
        var enemy = Stand(0, 0);
        enemy.AttachByHero(strength, false);
        Play(0.8);
        Assert.Equal(20, enemy._moveObj.slowDownPercent);
        Play(0.4);
        Assert.Equal(0, enemy._moveObj.slowDownPercent);
    }

    [Theory]
    [InlineData(10.5f, 10)]
    [InlineData(11.5f, 12)]
    public void DamageASecondRoundsToTheEvenNumber(float damage, double expected)
    {
        hero.evolutionList[0].damage = damage;
        // At one attack a second the result is the damage itself, so only the rounding shows: both
        // values lie halfway, and 10.5 goes down to 10 while 11.5 goes up to 12.
        hero.evolutionList[0].atkRate = 1;
        Assert.Equal(expected, Stats().GetHeroDPS());
    }

    [Fact]
    public void AHeroOfNobodyHasNoItemsAndNoPet()
    {
        // The pet's share is set beforehand to prove that SetHeroModel clears it; left standing,
        // it would spoil the 100.
        var stats = new HeroData { dmgPetBuffPecent = 50 };
        stats.SetHeroModel(hero);
        Assert.Empty(stats.listItems);
        Assert.Equal(100, stats.GetHeroDamage());
    }

    [Fact]
    public void WhatHeWearsAndHisPetCount()
    {
        GameItemManager.GetInstance().UnlockMainHero(1, 1);
        var own = Profile.GetMainHeroWithId(1)!;
        var stats = new HeroData();
        stats.SetHeroModel(own);
        // Emptied by hand, so that bare is the damage without items; the next SetHeroModel has to
        // fill the list again from what he wears.
        stats.listItems.Clear();
        double bare = stats.GetHeroDamage();
        var weapon = Profile.AddNewItems(Definitions.Item(6)!, 1, 10)._itemModel!;
        Profile.listMainHeroesDB[1].EquipItem(weapon, null);
        Profile.listMainHeroesDB[1].petID = PetManager.GetInstance().AddNewPet(1, 1, 1).petDBModel.counterID;
        stats.SetHeroModel(own);
        Assert.Equal((weapon, 6, 1), (stats.GetCurWeapon(), stats.weaponID, weapon.heroQuipID));
        Assert.True(stats.dmgPetBuffPecent > 0);
        // Strictly more than the weapon alone accounts for, so the pet must have added its part.
        Assert.True(stats.GetHeroDamage() > bare * (1 + weapon.GetItemDamage(10, own) / 100));
        Profile.listMainHeroesDB[1].petID = 0;
        stats.SetHeroModel(own);
        Assert.Equal(0, stats.dmgPetBuffPecent);
    }

    // ---------------------------------------------------------------- bundles

    [Theory]
    [InlineData(1, 300, 3, 20)]
    [InlineData(3, 340, 4, 24)]
    public void ASkillIsMeasuredByItsHero(int level, double damage, float stun, float rate)
    {
        var bundle = new HeroDataModel();
        bundle.GetDataFromSkill(new()
        {
            level = level,
            damagePercentIncrease = 300,
            lvUpDamage = 20,
            stun = 3,
            lvUpStun = 0.5f,
            atkRate = 20,
            lvUpAtkRate = 2,
            duaration = 5
        }, Stats());
        // Level 1 takes the base values, and each further level adds one step. At level 3 the
        // damage is 300 + 2 × 20 = 340 percent of the hero's 100, the stun 3 + 2 × 0.5 = 4 and the
        // rate 20 + 2 × 2 = 24.
        Assert.Equal((damage, stun, rate, 100, 5), (bundle.damage, bundle.stun, bundle.atkRate, bundle.percentEffect, bundle.duration));
    }

    [Fact]
    public void ABuffTakesAwayWhatItGaveWhateverHappenedMeanwhile()
    {
        var own = new HeroDataModel();
        own.GetHeroData(Stats());
        var skill = new SkillModel { level = 1, inreaseDamage = 30, atkRate = 20 };
        own.AddBulfFromSkill(skill, null);
        Assert.Equal((130, 2.4f), (own.damage, own.atkRate));
        hero.level = 11; // bought while it lasts
        // GetHeroData brings in the new level, 100 + 10 × 10 = 200, and GetDataFromListSkill then
        // lays the running buffs over it: 200 × 1.3 = 260.
        own.GetHeroData(own._heroData!);
        own.GetDataFromListSkill(own.listBuffSkill);
        Assert.Equal(260, own.damage); // a share of what he deals now
        own.RemoveBulfSkillActive(skill);
        // Removal must arrive at the new 200, not at the 100 from before the buff. The rate is
        // rounded because taking a percentage off again leaves a small float error.
        Assert.Equal((200, 2f), (own.damage, MathF.Round(own.atkRate, 4)));
        Assert.Empty(own.listBuffSkill);
    }
}
