namespace Grimhold;

/// <summary>What a change of stamina is booked under.</summary>
public enum CurrencyDestination
{
    IAP, Shop, BlackMarket, Lootbox, Ingame, Castle, UpgradingHero, UpgradingAlly, UpgradingItem, Raid,
    Others = 30, SellItem, ReSearchSkill
}
