/*
 * Exercises the bonuses that owned research perks give to damage, costs, timers and items, and the
 * roll that offers new perks. The tests put perks into the save's list and then ask the
 * ReSearchSkillManager singleton, which works from that list. Item values are computed by
 * ItemModel from its level and evolution step, with perks and hero passives added on top.
 */
namespace Grimhold.Tests;

public class ResearchTests : ProfileTest
{
    static ReSearchSkillManager Perks => ReSearchSkillManager.GetInstance();

    /// <summary>
    /// Adds the perk straight to the saved list, past AddReSearchSkill, so a test can choose
    /// percentages and levels freely. The returned object is the one in the list, which lets a test
    /// see later changes to it.
    /// </summary>
    static ReSearchSkillModel Own(ReSearchSkillType type, float percent, float growth = 0, int level = 1, int maxLevel = 0)
    {
        var perk = new ReSearchSkillModel
        {
            skillType = type,
            percentUp = percent,
            percentUpUpgrade = growth,
            curLevel = level,
            maxLevel = maxLevel
        };
        ZombieSaveGameManager.instance.listReSearchSkillModel.Add(perk);
        return perk;
    }

    [Fact]
    public void WithoutPerksNothingChanges()
    {
        Assert.Equal((100, 100, 100, 5f, 5f),
            (Perks.GetHeroReSearchDamage(100), Perks.GetBonusCoins(100), Perks.GetCoinsLevelUpHero(100), Perks.GetHeroDieTime(5),
                Perks.GetHeroProtectTime(5)));
        Assert.Equal((0, 0, 0f), (Perks.GetPrecenBonusCoins(), Perks.GetLevelSkip(), Perks.GetPercentCityTax()));
    }

    [Fact]
    public void PerksAddTheirPercents()
    {
        // The first level gives percentUp and each further one adds percentUpUpgrade: 5 + 3 * 2 =
        // 11 percent, so 200 becomes 222. The cost perk subtracts instead, and 2.9 skipped levels
        // are cut to 2.
        Own(ReSearchSkillType.BaseDamage, 5, 2, level: 4);
        Own(ReSearchSkillType.HeroCostUpgrade, 10);
        Own(ReSearchSkillType.EndlessSkipLevel, 2.9f);
        Own(ReSearchSkillType.Token, 15);
        Assert.Equal((222, 180, 2, 230),
            (Perks.GetHeroReSearchDamage(200), Perks.GetCoinsLevelUpHero(200), Perks.GetLevelSkip(), Perks.GetBonusToken(200)));
    }

    [Theory]
    [InlineData(4, 1)]
    [InlineData(5, 0)]
    [InlineData(6, 1)]
    public void AFallenHeroComesBackSooner(float less, float seconds)
    {
        Own(ReSearchSkillType.EndlessDieTime, less);
        Assert.Equal(seconds, Perks.GetHeroDieTime(5));
    }

    [Theory]
    [InlineData(WeaponType.Missile, ReSearchSkillType.Missile)]
    [InlineData(WeaponType.Scifi, ReSearchSkillType.Scifi)]
    [InlineData(WeaponType.ShotGun, ReSearchSkillType.Shotgun)]
    public void AWeaponIsRaisedByThePerkOfItsKind(WeaponType weapon, ReSearchSkillType kind)
    {
        // Level 9 is above the maximum of 3, so the bonus is 10 + 2 * 10 = 30 percent. Asking for
        // the damage also lowers curLevel in the perk itself to 3.
        var perk = Own(kind, 10, 10, level: 9, maxLevel: 3);
        Assert.Equal(130, Perks.GetItemReSearchDamage(new() { weaponType = weapon }, 100));
        Assert.Equal(3, perk.curLevel);
        Assert.Equal(100, Perks.GetItemReSearchDamage(new() { weaponType = WeaponType.Pistol }, 100));
    }

    [Fact]
    public void ItemValuesByLevelAndEvolution()
    {
        // Evolution 7 lies beyond the three steps, so the last one supplies the values.
        var item = new ItemModel
        {
            evolutionLevel = 7,
            level = 1,
            maxAtkRate = 2,
            maxLevelUpgrade = 10,
            inreaseDamage = 5,
            lvUpInCreaseDamage = 1,
            evolutionList = [new(), new(),
                new() { damage = 12.5f, atkRate = 1.5f, crit = 40, _levelUpModel = { damage = 2, atkRate = 0.1f, crit = 10 } }]
        };
        Assert.Equal(18, item.GetItemCP());
        // Level 25 means 24 upgrades, although maxLevelUpgrade is 10: damage is 12.5 + 24 * 2 =
        // 60.5. The attack rate would be 3.9 but stops at maxAtkRate, and crit stops at 100.
        Assert.Equal((60.5f, 2, 100), (item.GetItemDamage(25), item.GetItemAtkRate(25), item.GetItemCrit(25)));
        // Here maxLevelUpgrade does count: 5 + 9 * 1 = 14 at level 10, and no more at 25.
        Assert.Equal((14, 14), (item.GetItemDamagePecentBulf(10), item.GetItemDamagePecentBulf(25)));

        var hero = new CharacterModel
        {
            listPassive = [new() { AdditionEffect = { Type = AdditionAttackEffect.WeaponPisol, AValue1 = 20 } }]
        };
        Own(ReSearchSkillType.Pistol, 100);
        // The two bonuses multiply: 12.5 doubled by the perk is 25, and the passive's 20 percent
        // makes it 30.
        Assert.Equal(30, item.GetItemDamage(1, hero));
    }

    [Fact]
    public void RolledPerksAreNewAndDifferent()
    {
        var all = GameAssetDataManager.instance.reSearchSkillAssetData.listReSearchSkill;
        // Owning all but the first three leaves fewer perks than the five asked for, so the roll
        // must stop at three without repeating any.
        foreach (var perk in all.Skip(3)) ZombieSaveGameManager.instance.AddReSearchSkill(perk, 1);
        List<ReSearchSkillModel> rolled = [];
        GameAssetDataManager.GetListRollResearchSkill(rolled, 5);
        Assert.Equal(all.Take(3), rolled.OrderBy(p => p.skillID));
        foreach (var perk in rolled) ZombieSaveGameManager.instance.AddReSearchSkill(perk, 1);
        Assert.Null(GameAssetDataManager.GetNewResearchSkill());
    }
}
