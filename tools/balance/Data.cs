/*
 * Loads the game's definition files from JSON into typed records, so that the tool has one place
 * to look them up. The Data constructor does the reading at once: it calls List with a file name
 * and the name of its root array, then indexes many of the results by id, so a missing file or
 * array stops construction. Some tables stay lists and are read by position, which makes their
 * order in the file matter. The records hold values only, apart from the price formula of Cannon.
 */
using Grimhold.Content;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Grimhold.Tools;


/// <summary>The records of the definition files, with the fields that the model reads. Names are those of the files.</summary>
public class Enemy : StageEnemy
{
    public int bulletBlock = 1;
    public string zombieType = "Normal";
    public double damage;
    public float damageUpgrade, atkRate, armor;
}
public class Growth
{
    public float damage, blood, armor, atkRate, crit, critRate, regain;
}
/// <summary>
/// One evolution of a hero, weapon or cannon. Its stats are those of level 1, and the growth in
/// _levelUpModel is added once per further level, so damage 50 with growth 5 gives 60 at level 3.
/// </summary>
public class Step
{
    public int evolutionID, maxLevel, numbCardEvolution, goldLvUp, gemLvUp, goldEvolution, gemEvolution;
    public string damageType = "";
    public float damage, atkRate, crit, critRate, blood, armor, atkRange, regain, slow, effectDuration;
    public Growth _levelUpModel = new();
}
public class Skill
{
    public int skillID, characterEvolution, maxLevel, numbAttack, maxStack, goldUpgrade, gemUpgrade;
    public string Kind = "", skillTypes = "", targetType = "", passiveType = "";
    public float coolDown, lvUpCoolDown, damagePercentIncrease, lvUpDamage, inreaseDamage, lvUpInCreaseDamage, atkRate, lvUpAtkRate,
        critBuf, lvUpCritBuf, atkRange, slow, lvUpSlow, stun, duaration, timeAoeDuration, timeAoeInterval, percentPassive, percentPassiveLvUp,
        bonusDamageKill, bonusDamageKillUpgrade, bonusHpKill, bonusHPKillUpgrade, bloodBulf, lvUpBloodBulf, armorBulf, lvUpArmorBulf;
}
public class Effect
{
    public string Type = ""; public float AValue1;
}
public class Passive
{
    public Effect AdditionEffect = new();
}
public class Hero
{
    public int charID;
    public string name = "", gameItemType = "", characterTypes = "";
    public List<Skill> skillList = [];
    public List<Step> evolutionList = [];
    public List<Passive> listPassive = [];
}
public class Bullet
{
    public string bulletType = ""; public float speed, rangeAoe; public int numbTarget;
}
public class Weapon   // and armour, artifacts, materials
{
    public int itemID, lvUpGold, gemUnlock, numbBullet, maxLevelUpgrade, craftID;
    public string name = "", itemType = "", weaponType = "", gameItemType = "", characterType = "All";
    public float reloadTime, atkRange, crit, fallBack, slow, slowDuaration, maxAtkRate;
    public float inreaseDamage, armorBulf, bloodBulfPecent, atkRateBulfPecent, critBufPecent, regainBulf;
    public float lvUpInCreaseDamage, lvUpArmorBulf, lvUpBloodBulfPecent, lvUpAtkRateBulfPecent, lvUpCritBufPecent, lvUpRegainBulf, lvUpCrit, lvUpAtkRange;
    public Bullet bulletModel = new();
    public List<Step> evolutionList = [];
}
public class Cannon
{
    public int id, levelUnLock, unlockCoins, unlockGem, unlockResearchPoint; public List<Step> evolutionList = [];
    public Bullet bulletModel = new();
    /// <summary>
    /// Level 1 costs goldLvUp itself and each level about 7% more than the one before, so level 11
    /// costs nearly twice as much (1.07^10 is about 1.97).
    /// </summary>
    public double Price(int level) => Math.Pow(1.0700000524520874, level - 1) * evolutionList[0].goldLvUp;
}
public class CraftPart
{
    public int itemId, numbItem;
}
public class Craft
{
    public int craftId, itemID, coinCraft; public List<CraftPart> listCraftItems = [];
}
public class CastleRow
{
    /// <summary>
    /// Player picks the row by position, as listLevelUp[Castle - 1], not by the level field.
    /// </summary>
    public int level, slot, coinUpgrade, gemUpgrade; public float regain;
}
public class Castle
{
    public int castleId; public List<CastleRow> listLevelUp = [];
}
public class Configuration
{
    public int initialCoins, initialDiamond;
}
public class Perk
{
    /// <summary>
    /// percentUp holds at level 1, and percentUpUpgrade is added for each level after it.
    /// </summary>
    public int skillID, reSearchPointUpgrade, maxLevel; public string skillType = "", upgradeType = ""; public float percentUp, percentUpUpgrade;
}
public class City
{
    public int id, bonusCoinsPerMinutes, bonusScrapPerMinutes, bonusResearchPoinPerMinutes, _2starBonus, _3starBonus;
}
public class Reward
{
    public string bonusItemTypes = ""; public int itemID;
}
public class BoxItem
{
    public int numb, itemRank = 1; public Reward items = new();
}
public class Box
{
    public int id, x1Coin, x1Gem, x5Coin, x5Gem;
    public string name = "", treasurePriceType = "";
    public float normalRare, mediumRare, hardRare, superHardRate, maxMediumRare, MaxHardRare, MaxsuperHardRate, increaseMediumRare, increaseHardRare,
        increasesuperHardRate;
    public List<BoxItem> listItemsNormal = [], listItemsMedium = [], listItemsHard = [], listItemsSuperHard = [];
}

/// <summary>Rewards: packs and gifts count in numbItems, ladders and events in bonusValue x numbBonus.</summary>
public class Gift
{
    public string bonusItemTypes = ""; public int itemID, itemRank = 1, levelBonus = 1; public long numbItems = 1;
}
public class Prize
{
    public string bonusItemTypes = ""; public int itemRank = 1; public long bonusValue, numbBonus;
}
public class Rung
{
    public int id, star, bossPoint; public List<Prize> listbonusItem = [];
}
public class LoginDay
{
    public int day; public List<Gift> listBonusItem = [];
}
public class QuestGift
{
    /// <summary>
    /// numb is the count that a quest grants; numbItems inside items is not consulted for it.
    /// </summary>
    public int numb; public Gift items = new();
}
public class QuestStep
{
    /// <summary>
    /// What the request values and TargetID mean depends on questType; Player.Done holds the
    /// reading for each type.
    /// </summary>
    public int Id, RequestValue1, RequestValue2, TargetID; public string questType = ""; public List<QuestGift> RewardItems = [];
}
public class Quest
{
    public int id; public string SequenceType = ""; public List<QuestStep> listQuestType = [];
}

public class Data
{
    public readonly Dictionary<int, Enemy> Enemies, Endless;
    public readonly Dictionary<int, Hero> Heroes, Allies, Pets;
    public readonly Dictionary<int, Weapon> Weapons, Gear, Materials;
    public readonly Dictionary<int, Craft> Crafts;
    public readonly List<Cannon> Cannons;
    public readonly List<Rung> StarLadder, StarBonus;
    public readonly List<LoginDay> Calendar;
    public readonly List<Quest> Story;
    public readonly Castle Castle;
    public readonly Configuration Config;
    public readonly List<Perk> Perks;
    public readonly List<City> Cities;
    public readonly Dictionary<int, Box> Boxes;
    public readonly StageRecipe Recipe;

    public string StageFile => Path.Combine(Workshop.Folder, "stages", "stages.json");

    /// <summary>
    /// Each enemy is handed over as its base type, because a dictionary of Enemy does not convert
    /// to one of StageEnemy. The result is a new dictionary around the same enemy objects, without
    /// those of Endless.
    /// </summary>
    public StageGenerator Generator() => new(Recipe, Enemies.ToDictionary(e => e.Key, StageEnemy (e) => e.Value));

    public Data()
    {
        // ToDictionary throws on a repeated key, so loading also enforces unique ids within the
        // table.
        Enemies = List<Enemy>("gameEnemies", "listEnemy").ToDictionary(e => e.charID);
        Endless = List<Enemy>("gameEnemiesEndless", "listEnemy").ToDictionary(e => e.charID);
        Heroes = List<Hero>("gameCharacters", "listCharacters").ToDictionary(h => h.charID);
        Weapons = List<Weapon>("GameItemsWeapon", "listItemModel").ToDictionary(i => i.itemID);
        // Armour and artifacts share one table, so an id may occur in only one of the two files.
        Gear = List<Weapon>("GameItemsArmor", "listItemModel").Concat(List<Weapon>("GameItemsArtifact", "listItemModel")).ToDictionary(i => i.itemID);
        Materials = List<Weapon>("GameItemsMaterial", "listItemModel").ToDictionary(i => i.itemID);
        Allies = List<Hero>("gameAllies", "listCharacters").ToDictionary(h => h.charID);
        Pets = List<Hero>("petData", "listCharacters").ToDictionary(h => h.charID);
        // Four recipe files are merged into one table, which needs craftId to be unique across
        // them.
        Crafts = new[] { "weapon", "armor", "artifact", "material" }.SelectMany(t => List<Craft>($"game_craft_{t}_recipe", "listCraftModel"))
            .ToDictionary(c => c.craftId);
        // Player finds a cannon at index id - 1, so the file must list cannons by id from 1
        // without gaps.
        Cannons = List<Cannon>("CannonAssetData", "listCannonModel");
        // Player walks both star lists with a cursor and stops at the first rung out of reach, so
        // rungs must rise by star; one out of order would hold back those behind it.
        StarLadder = List<Rung>("StarRewardAssetData", "listStarRewardModel");
        StarBonus = List<Rung>("BonusStarUI", "listStarRewardModel");
        Calendar = List<LoginDay>("DailyGiftAssetData", "listDailyBonusModel");
        Story = List<Quest>("ListCompleteQuest", "listQuestModel");
        // Only the first castle is used, and an empty list throws here.
        Castle = List<Castle>("gameCastle", "listCastle")[0];
        // The root of this file is the object itself, not a named array, so it bypasses List.
        Config = JsonSerializer.Deserialize<Configuration>(Text("game_configuration"), JsonText.Options)!;
        Perks = List<Perk>("ReSearchSkillAssetData", "listReSearchSkill");
        Cities = List<City>("CityTaxAssetData", "listCityTaxModel");
        Boxes = List<Box>("TreasureBox", "listTreaSureModel").ToDictionary(b => b.id);
        Recipe = JsonText.Read<StageRecipe>(StageFile);
    }
    public string Text(string file) => File.ReadAllText(Path.Combine(Workshop.Folder, "data", file + ".json"));
    /// <summary>
    /// The method shares its name with the collection type it returns. GetProperty matches root
    /// exactly, case included, and throws if it is absent.
    /// </summary>
    List<T> List<T>(string file, string root) =>
        JsonDocument.Parse(Text(file)).RootElement.GetProperty(root).Deserialize<List<T>>(JsonText.Options)!;
}
