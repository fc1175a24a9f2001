/*
 * Checks the arithmetic and the copying done by the data records themselves, mostly on records
 * built by hand, so that the expected numbers can be worked out from the values in the test. The
 * copy tests change the copy and then look at the source, which shows which lists are shared and
 * which fields are left behind. The others cover growth by level, sums over waves, prizes and
 * prices.
 */
namespace Grimhold.Tests;

/// <summary>Tests of what records compute from their own values.</summary>
public class RecordTests
{
    public RecordTests() => World.Restart();

    /// <summary>
    /// Definitions are shared, so a copy must have evolutions of its own, level-up values included.
    /// The skill objects are the same in both: the level set through the copy shows up in the
    /// definition.
    /// </summary>
    [Fact]
    public void ACopyHasItsOwnEvolutionsButSharesSkills()
    {
        var definition =
            new CharacterModel { charID = 4, name = "Hob", evolutionList = [new() { damage = 100 }], skillList = [new() { skillID = 1 }] };
        var copy = new CharacterModel();
        copy.CopyDataFromOtherChar(definition);
        copy.evolutionList[0].damage = 1;
        copy.evolutionList[0]._levelUpModel.damage = 9;
        copy.skillList[0].level = 3;
        Assert.Equal((4, "Hob"), (copy.charID, copy.name));
        Assert.Equal((100, 0), (definition.evolutionList[0].damage, definition.evolutionList[0]._levelUpModel.damage));
        Assert.Equal(3, definition.skillList[0].level);
    }

    [Fact]
    public void SkillValuesGrowWithTheLevelAndWaitsShrink()
    {
        var skill = new SkillModel
        {
            damagePercentIncrease = 100,
            lvUpDamage = 10,
            coolDown = 20,
            lvUpCoolDown = 0.5f,
            duaration = 8,
            lvUpDuaration = 1,
            crit = 5,
            lvUpCrit = 2,
            dpsDamage = 30,
            lvUpDpsDamage = 3
        };
        Assert.Equal(100, skill.GetSkillDamage());
        skill.level = 5;
        // Level 5 means four steps: damage 100 + 4 × 10 = 140, cooldown 20 - 4 × 0.5 = 18. The
        // duration falls as well, 8 - 4 × 1 = 4.
        Assert.Equal((140, 18, 4), (skill.GetSkillDamage(), skill.GetSkillCoolDown(), skill.GetSkillDuration()));
        // Crit is 5 + 4 × 2 = 13 and damage per second 30 + 4 × 3 = 42.
        Assert.Equal((13, 42), (skill.GetSkillCrit(), skill.GetSkillDpsDamage()));
    }

    [Fact]
    public void TheFirstFittingPassiveRaisesAWeapon()
    {
        static CharacterPassive Passive(AdditionAttackEffect type, float percent) =>
            new() { AdditionEffect = { Type = type, AValue1 = percent } };
        var hero = new CharacterModel
        {
            listPassive =
            [
                Passive(AdditionAttackEffect.WeaponShotGun, 50), Passive(AdditionAttackEffect.WeaponSniper, 0),
                Passive(AdditionAttackEffect.WeaponSniper, 12), Passive(AdditionAttackEffect.WeaponSniper, 20)
            ]
        };
        // The shotgun passive does not fit, the sniper one of 0 percent is passed over, and the 12
        // is taken; the 20 behind it is not added.
        Assert.Equal(12, hero.GetHeroPassivePercent(new() { weaponType = WeaponType.Sniper }));
        Assert.Equal(0, hero.GetHeroPassivePercent(new() { weaponType = WeaponType.Pistol }));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(2, 1.5)]
    [InlineData(3, 3)]
    [InlineData(4, 4.5)]
    public void PetsHelpMoreWithEachEvolution(int evolution, float factor)
    {
        var pet = new PetModel
        {
            petDBModel = new() { level = 3, evolutionLevel = evolution },
            characterModel = new() { skillList = [new() { inreaseDamage = 10, lvUpInCreaseDamage = 2 }] }
        };
        // At level 3 the skill gives 10 + 2 × 2 = 14, so evolution 2 makes it 21 and evolution 4
        // makes it 63. Evolutions 0 and 1 add nothing.
        Assert.Equal(14 * factor, pet.GetDamageBuff());
    }

    [Theory]
    [InlineData(2.5f, 2)]
    [InlineData(3.5f, 4)]
    public void PowerOfAPetIsRoundedToTheEvenNeighbour(float damage, double power)
    {
        // With level 1 and a rate of 1 the power is the damage itself, so the table shows the
        // rounding alone: 2.5 goes down to 2, 3.5 up to 4.
        var pet = new PetModel { characterModel = new() { level = 1, evolutionList = [new() { damage = damage, atkRate = 1 }] } };
        Assert.Equal(power, pet.GetPetCP());
    }

    [Fact]
    public void EndlessSumsAreSharedOutOverTheWaves()
    {
        var level = new LevelModel { listWaveLevel = [new(), new(), new()] };
        level.CaculatorCoinFactor(300);
        // Untouched waves count one each, 300 / 3 = 100.
        Assert.Equal(100, level.coinsFactor);
        foreach (var wave in level.listWaveLevel)
        {
            // The blood sum is set to zero to show that coins do not depend on it; the coin
            // factors add up to 6, and 300 / 6 = 50.
            wave.totalEndlessBloodFactor = 0;
            wave.totalCoinFactor = 2;
        }
        level.CaculatorCoinFactor(300);
        Assert.Equal(50, level.coinsFactor);
        // Without waves there is nothing to divide by, which is an error and not an infinite
        // factor.
        Assert.Throws<InvalidDataException>(() => new LevelModel().CaculatorBloodFactor(300));
    }

    [Fact]
    public void ACopiedStageLeavesTheOriginalAlone()
    {
        var level = new LevelModel
        {
            endlessBloodFactor = 5,
            listWaveLevel = [new() { totalEndlessBloodFactor = 3, listEnemy = [new() { enemyID = 1, isBoss = true }] }]
        };
        var copy = new LevelModel();
        copy.CopyFromOther(level);
        copy.listWaveLevel[0].listEnemy[0].enemyID = 2;
        Assert.Equal(1, level.listWaveLevel[0].listEnemy[0].enemyID);
        // The endless factors are not carried over: the stage's is back at 0 and the wave's at 1,
        // ready for a new calculation.
        Assert.Equal((0, 1), (copy.endlessBloodFactor, copy.listWaveLevel[0].totalEndlessBloodFactor));
        Assert.True(copy.CheckWaveHasBoss(0));
        // A wave number past the end is answered with false, not with an exception.
        Assert.False(copy.CheckWaveHasBoss(1));
        // The list of goals is shared, unlike the waves: the goal added to the copy is found in
        // the original too.
        copy.listEnemyGoal.Add(new());
        Assert.Single(level.listEnemyGoal);
    }

    [Fact]
    public void AStageAddsUpItsWaves()
    {
        // The strong enemy stands in both waves as one object, so it counts twice in the sums, and
        // a change made through one wave is seen in the other.
        EnemyWaveModel weak = new() { enemyID = 1, blood = 100, bloodUpgrade = 1, minCoins = 1, maxCoins = 3, coinsFactor = 1 },
            strong = new() { enemyID = 2, blood = 1000, minCoins = 5, maxCoins = 9, coinsFactor = 4 };
        var level = new LevelModel
        {
            zoneId = 4,
            id = 1,
            levelWaveDelay = 10,
            levelBloodFactor = 2,
            listWaveLevel = [new() { listEnemy = [weak, strong] }, new() { listEnemy = [strong] }],
            listBonusMaterial = [new() { materialId = 604 }, new() { materialId = 605 }]
        };
        // Called for its effect: it fills levelTime, which is read below.
        level.GetLevelPlayTime();
        // Stage 4-1 has the running number 31, so the weak enemy has 100 + 31 × 1 = 131 blood;
        // with 1000 twice that is 2131, doubled by the stage's factor. The coins are 1 + 5 + 5 =
        // 11 at least and 3 + 9 + 9 = 21 at most.
        Assert.Equal((3, 11, 21, 2 * 2131),
            (level.GetTotalEnemy(), level.GetTotalMinCoins(), level.GetTotalMaxCoins(), level.GetTotalBlood(null)));
        Assert.Equal((80, "604 605"), (level.levelTime, string.Join(' ', level.GetListMaterialID())));

        var wave = level.listWaveLevel[0];
        wave.ChangeEnemy(new() { charID = 2 }, new() { charID = 7, spritePath = "seven", coinsFactor = 1.5f });
        Assert.Equal((1, 7, "seven"), (weak.enemyID, strong.enemyID, strong.spritePath));
        // After the exchange the factors are 1 + 1.5 = 2.5, both as computed and in the wave's
        // field.
        Assert.Equal((2.5f, 2.5f), (wave.GetTotalCoinsFactor(), wave.totalCoinFactor));
    }

    /// <summary>
    /// At 0 percent nothing is ever paid, at 100 percent something always is. Both ends of the
    /// range can be drawn, and 200 draws make it practically certain that 20 and 22 each turn up.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(100, 20, 22)]
    public void ARaidPaysByChance(int percent, int least, int most)
    {
        var level = new LevelModel
        {
            coinRaidRate = percent,
            minCoinRaid = 20,
            maxCoinRaid = 22,
            gemRaidRate = percent,
            minGemRaid = 20,
            maxGemRaid = 22
        };
        var raids = Enumerable.Range(0, 100).SelectMany(_ => new[] { level.GetBonuRaidCoin(), level.GetBonusRaidGem() }).ToList();
        Assert.Equal((least, most), (raids.Min(), raids.Max()));
    }

    [Fact]
    public void ANewStepOfAQuestGetsANumberOfItsOwn()
    {
        Assert.Equal(1, new QuestModel().GetUniqueQuestTypeID());
        // The new number is one above the highest, not the count plus one, so 5 and 2 give 6 and
        // no number is used twice; an empty list starts at 1.
        Assert.Equal(6, new QuestModel { listQuestType = [new() { Id = 5 }, new() { Id = 2 }] }.GetUniqueQuestTypeID());
    }

    /// <summary>
    /// Four stars lie outside the table and pay nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(2, 3)]
    [InlineData(3, 5)]
    [InlineData(4, 0)]
    public void StarsPayGems(int stars, int gems) => Assert.Equal(gems, new LevelModel().GetBonusGem(stars));

    [Fact]
    public void HealthOfAWave()
    {
        var wave = new WaveModel
        {
            bloodFactor = 2,
            listEnemy = [new() { enemyID = 1, blood = 100, bloodUpgrade = 10 }, new() { _newEndless = true, hpEndlessBase = 7 }]
        };
        // The first enemy has 2 × (100 + 10 × 30) = 800. The endless one has its own base times
        // the second argument, 7 × 3 = 21, and the wave's blood factor does not touch it.
        Assert.Equal(2 * (100 + 10 * 30) + 7 * 3, wave.GetTotalBlood(30, 3, null));
        // Armor of 50 in the enemy list raises the first enemy by half, to 1200, so the wave has
        // 1221.
        Assert.Equal(2 * (100 + 10 * 30) * 1.5 + 7 * 3,
            wave.GetTotalBlood(30, 3, new() { listEnemy = [new() { charID = 1, armor = 50 }] }));
    }

    [Fact]
    public void CopiesHaveListsOfTheirOwnSaveForPacks()
    {
        LevelBonusItemModel reward = new() { bonusValue = 5 };
        StarRewardModel star = new();
        star.CopyFromOther(new() { star = 3, listbonusItem = [reward] });
        BattlePassSeasonModel season = new();
        season.CopyFromOther(new() { name = "moon", listBtPassAssetModels = [new() { battlePoint = 7, listGoldenPassItem = [reward] }] });
        var step = season.listBtPassAssetModels[0];
        // One reward went into both sources, so its value staying at 5 shows that neither copy
        // holds on to it.
        star.listbonusItem[0].bonusValue = step.listGoldenPassItem[0].bonusValue = 1;
        Assert.Equal((5, 3, "moon", 7), (reward.bonusValue, star.star, season.name, step.battlePoint));

        TreaSureModel chest = new() { id = 4, x1Price = 2, listItemsHard = [new() { numb = 5, items = { itemID = 8 } }] }, copy = new();
        copy.CopyFromOther(chest);
        copy.listItemsHard[0].items.itemID = 1;
        // The price is deliberately expected at 0: it is not copied, while the number and the
        // items are, the items as objects of their own.
        Assert.Equal((4, 0, 5, 8), (copy.id, copy.x1Price, copy.listItemsHard[0].numb, chest.listItemsHard[0].items.itemID));

        ListCharacter heroes = new();
        heroes.CopyDataFromOther(new() { listCharacters = [new() { charID = 2, evolutionList = [new() { damage = 9 }] }] });
        MainHeroesDBModel row = new();
        row.CopyFromOther(new() { charID = 2, level = 30, petID = 6, heroDPS = 4 });
        // The row keeps its level, but pet and computed strength are left at 0.
        Assert.Equal((9, 30, 0, 0), (heroes.Get(2)!.evolutionList[0].damage, row.level, row.petID, row.heroDPS));

        InAppModel pack = new() { packID = 40, listBonusItems = [new()] }, offered = new();
        offered.CopyFromOther(pack);
        // Packs share their list, so whoever changes the items of an offered pack changes those of
        // its source.
        Assert.Same(pack.listBonusItems, offered.listBonusItems);
    }

    [Fact]
    public void AnEnemyIsCopiedSaveForWhatABattleGaveIt()
    {
        var copy = new EnemyModel();
        copy.CopyByOther(new() { charID = 9, blood = 5, replayValue = 3, enemyBlood = 8, coinsFactor = 2 });
        // The last two values belong to a battle, so the copy has their defaults, 1 and 0, instead
        // of 3 and 8.
        Assert.Equal((9, 5, 2, 1, 0), (copy.charID, copy.blood, copy.coinsFactor, copy.replayValue, copy.enemyBlood));
    }

    [Fact]
    public void ADrawnPrizeSeldomRepeats()
    {
        // A fixed seed makes the draws repeatable; another seed might give a repeat and fail the
        // count below.
        Rand.Seed(1);
        var step = new StarRewardModel { listbonusItem = [.. Enumerable.Range(0, 8).Select(i => new LevelBonusItemModel { id = i })] };
        List<LevelBonusItemModel> board = [];
        // Each draw is given what is already on the board, so that it can avoid it.
        for (int i = 0; i < 5; i++) board.Add(step.GetRandomItemBonus(board));
        Assert.Equal(5, board.Distinct().Count());
        var only = new StarRewardModel { listbonusItem = [new()] };
        // With a single prize that is already on the board, it is given again; the search for
        // another must come to an end.
        Assert.Same(only.listbonusItem[0], only.GetRandomItemBonus([only.listbonusItem[0]]));
    }

    [Fact]
    public void AServersRewardIsRead()
    {
        var entry = new LevelBonusItemModel { extendValue = 4 };
        // The type and the value arrive as strings and have to be converted; extendValue is
        // missing, so the entry keeps its 4.
        var answer = ServerReply.Parse("""{"id":1,"bonusItemTypes":"12","bonusValue":"50","numbBonus":3,"itemRank":2}"""u8)!;
        Assert.True(entry.PasterFromData(answer));
        Assert.Equal((1, BonusItems.BonusItemType.Gem, 50, 3, 2, 4),
            (entry.id, entry.bonusItemTypes, entry.bonusValue, entry.numbBonus, entry.itemRank, entry.extendValue));
        // A reply without the fields is refused with false rather than an exception.
        Assert.False(entry.PasterFromData(ServerReply.Parse("{}"u8)!));
    }

    [Fact]
    public void CannonsGrowByLevel()
    {
        var cannon = new CannonModel
        {
            evolutionList = [new() { damage = 100, atkRate = 0.5f, _levelUpModel = { damage = 12, atkRate = 0.05f } }]
        };
        cannon.Join(new() { level = 10 });
        // Level 10 means nine steps: 100 + 9 × 12 = 208.
        Assert.Equal(208, cannon.GetDamage());
        cannon.Join(new() { level = 5 });
        // Four steps give 0.5 + 4 × 0.05 = 0.7 shots a second; GetGunRate is the inverse, 1 / 0.7
        // = 1.4286 seconds from shot to shot.
        Assert.Equal(0.7f, cannon.GetGunRatePerSecond(), 5);
        Assert.Equal(1.4286f, cannon.GetGunRate(), 4);
        Assert.Equal(15410, new CannonModel { evolutionList = [new() { damage = 100, atkRate = 1 }] }.GetCannomCP());
    }

    /// <summary>
    /// With a base of 100, G1 adds a growing multiple (100 + 200 + 300 = 600 at level 3), G2 raises
    /// the price by 7 percent a level, and G3 doubles it.
    /// </summary>
    [Theory]
    [InlineData(PerkUpgradeType.G1, new double[] { 100, 300, 600, 1000 })]
    [InlineData(PerkUpgradeType.G2, new double[] { 100, 107, 114.49, 122.5 })]
    [InlineData(PerkUpgradeType.G3, new double[] { 100, 200, 400, 800 })]
    public void PricesOfPerks(PerkUpgradeType type, double[] prices)
    {
        var perk = new ReSearchSkillModel { upgradeType = type, reSearchPointUpgrade = 100, curLevel = 3 };
        // Levels count from 1. The tolerance is needed for G2, whose fourth price is 122.5043.
        for (int level = 1; level <= 4; level++) Assert.Equal(prices[level - 1], perk.GetRPUpgrade(level), 0.01);
        // Without an argument the price is that of curLevel.
        Assert.Equal(perk.GetRPUpgrade(3), perk.GetRPUpgrade());
    }
}
