namespace Grimhold;

// Kinds that many records share. Files and saves hold their numbers or names.

public enum CharacterType { Knight, Archer, Magic, Assault, Spy, Engineer, Sniper, All, Material }

/// <summary>The rarity of an item.</summary>
public enum GameItemsType { Common, Rare, Epic, Legendary }

public enum ItemRank { C, B, A, S, SS, SSS, X, Z }

public enum ItemType { Weapon = 1, Armor, Artifact, Material, Recipe, All }

public enum WeaponType { Pistol, Smg, ShotGun, Assault, Sniper, Missile, Scifi }

public enum DamageType { Physic, Magic, TrueDamage, TeamPercent }

public enum MoneyType { Gem, Coin, ResearchPoint, Scrap, Token }

/// <summary>The reasons for which money comes in, as analytics knows them.</summary>
public enum CurrencySource
{
    IAP, AdsEndGame, AdsFree, EndCampaign, EndLess, LoseCampaign, ExchangeCash, Airdrop, AirdropADS, Drone, BirdSupply,
    DailyQuest, Subscription, SellItem, ServerSend, Event, LuckySpin, DailyGift, Offline, Treasuare, StarReward, CityTax,
    EventXmas, ExChangeHeroCard, PVPRankUp, PVPWin, PVPLose, SecretEvent, LunarNewYear, PVPError, Other
}

/// <summary>The purposes for which money is spent, as analytics knows them.</summary>
public enum CurrencySpendSource
{
    UpgradeHero, UpgradeItem, BuyItems, ExchangeGold, ExchangeScrap, ExchangeRP, ExchangeToken, BuyTreasuare, BossTicket,
    ReRollPerk, UnlockPerk, UnlockCannon, BuyWeapon, SkipLevel, TotalCityTax, AirdropClaimExtra, PVPEnergy, PVPUnlockItem,
    SecretEvent, Other
}

/// <summary>The modes to which a battle can belong.</summary>
public enum GamePlayType { Campain, EndLess, Mission, CityTax, Boss, PvP }

public enum CampaignPlayMode { Normal, Nightmare }

/// <summary>What the steps of the story's quests ask for, and of its list for the day.</summary>
public enum QuestType
{
    Kill, CompleteStage, Gather, Using, Developement, Upgrade, Evovle, Chest, Shop, CompleteAllDaily, LuckySpin
}

/// <summary>What the quests of the day ask for.</summary>
public enum DailyQuestType { Login, UpgradeHero, UpgradeItem, KillZombie, KillBoss, CompleteStage, IdleKM }
