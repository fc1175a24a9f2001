namespace Grimhold;

/// <summary>Fixed numbers and names that the whole game shares.</summary>
public static class GameConstant
{
    // Times as text, always in the invariant culture.
    public const string dateTimeFormat2 = "MM/dd/yyyy HH:mm:ss tt";
    public const string bossEventTimeFormat = "yyyyMMddHHmm";
    public const string endlessStartTime = "05/14/2020 00:00:00 AM";

    // By rarity.
    public static readonly string[] RarityText = ["Common", "Rare", "Epic", "Legendary"];
    public static readonly string[] colorItemBoder = ["#B3B3B3", "#3E6FFFFF", "#C558FFFF", "#FFD858FF"];

    public static readonly string[] BossName = ["Hollow King", "Mother Mire", "The Bellringer", "Furnace Knight"];

    // Time banks and switches in the key-value table.
    public const string X2SPEED_SAVE_KEY = "x2Speed.timeRemain";
    public const string TOUCH_SKILL = "touch.skill";
    public const string AUTO_TAB = "auto.tab";
    public const string X2_TOKEN_SAVE_KEY = "x2token.timeRemain";
    public const string X2_DMG_SAVE_KEY = "x2dmg.timeRemain";
    public const string X100_CRIT_SAVE_KEY = "x100crit.timeRemain";

    public const int startBossTicket = 10;
    /// <summary>How many seconds a fight of the boss event lasts.</summary>
    public const int bossPlayTime = 150;
    public const int cashExchangeHeroCard = 20;
    public const int adsExtraAirdrop = 8;
    public const int pvpEventOpenBoxPrice = 20;
    public const int dailyLunarTicket = 15, dailyCandle = 20;

    // Research perks and cannons.
    public const int reRollCash = 350, reRollStartNumb = 4;
    public const int vipTokenUnlockPerk = 3, vipTokenUpgradePerk = 1;
    public const int vipTokenUnlockCannon = 3, vipTokenUpgradeCannon = 1;

    // Enemies of nightmare stages.
    public const float nmHpFactor = 5, nmDmgFactor = 3, nmSpeedFactor = 1.5f;

    // The endless road.
    public const double levelHPBase = 3600, levelStartHP = 200000, levelHPFactor1 = 2, levelHPFactor2 = 10;
    public const double levelTokenBase = 2000;
    public const double rpPrestigeBase = 2000, rpPrestigeLevelFactor = 1;
    public const double dmgZombieFactor1 = 0.2, dmgZombieFactor2 = 2, dmgZombieFactor3 = 10;
    public const double dmgHeroFactor1 = 3.9, dmgHeroFactor2 = 20;
    public const double hpHeroFactor1 = 3.8, hpHeroFactor2 = 20;

    /// <summary>How many times as many coins the stages of a city bring, by city from 0.</summary>
    public static readonly float[] zoneCoisFactor = [1, 1.5f, 2.5f, .. Enumerable.Repeat(3.5f, 27)];

    /// <summary>How many times as much scrap an item gives when it is taken apart, by its evolution - 1.</summary>
    public static readonly float[] recycleScrapFactor = [1.0f, 1.2f, 1.4f, 1.6f, 1.8f, 2.0f, 2.2f, 2.4f];

    /// <summary>Research points that the next perk costs, by the perks bought so far.</summary>
    public static readonly double[] priceUnlockSkill =
    [
        500, 1000, 2000, 4000, 16000, 32000, 64000, 250000, 500000, 1000000, 4000000, 8000000, 16000000, 65000000, 130000000,
        260000000, 1000000000, 2000000000, 4000000000, 16000000000, 32000000000, 64000000000
    ];

    /// <summary>How much more coins and scrap each resource pack brings, by its id - 40.</summary>
    public static readonly float[] resourceFactor = [5, 15, 100, 300], resourceScrapFactor = [1, 5, 20, 30];

    /// <summary>The active points that open each of the day's five chests.</summary>
    public static readonly int[] activePointPrize = [20, 40, 60, 80, 100];

    /// <summary>The zone that unlocks each hero, as "id#zone" parted by semicolons.</summary>
    public const string heroUnlockZone = "1#1;2#2;3#3;4#3;5#5;6#6;7#9;8#12;9#12;10#20;11#20";
    public const string weaponUnlockZone = "12#7;13#7;14#7;15#7;16#7;17#7;18#7;19#7;20#7;21#7;22#7;23#7;24#7;25#7";
}
