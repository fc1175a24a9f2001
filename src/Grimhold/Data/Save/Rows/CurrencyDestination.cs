namespace Grimhold;

/// <summary>The purposes for which stamina changes, as analytics knows them.</summary>
public enum CurrencyDestination
{
    IAP, Shop, BlackMarket, Lootbox, Ingame, Castle, UpgradingHero, UpgradingAlly, UpgradingItem, Raid,
    Others = 30, SellItem, ReSearchSkill
}
