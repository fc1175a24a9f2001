using System.Globalization;
using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>What push messages have promised. It waits in the save, so that it is paid and struck in one write.</summary>
public static class PushRewards
{
    const string GemKey = "GemsBonusFromPushMsg", StaminaKey = "StaminasBonusFromPushMsg", CoinKey = "CoinBonusFromPushMsg",
        AllyKey = "UnlockHeroFromPushMsg";

    public static (int Coins, int Gems, int Stamina) Money =>
        (Property.GetInt(CoinKey), Property.GetInt(GemKey), Property.GetInt(StaminaKey));

    public static bool HasMoney => Money is not (0, 0, 0);

    /// <summary>
    /// Notes what a message promises. A later promise replaces an earlier one of its kind; one that is no whole number from 0 up is passed
    /// over.
    /// </summary>
    public static void Note(IReadOnlyDictionary<string, string> data)
    {
        foreach (var (name, key) in new[] { ("Gem", GemKey), ("Stamina", StaminaKey), ("Coins", CoinKey), ("Allies", AllyKey) })
            if (int.TryParse(data.GetValueOrDefault(name), NumberStyles.None, CultureInfo.InvariantCulture, out int value))
                Property.SetInt(key, value);
    }

    /// <summary>Pays the promised money and answers how much it was.</summary>
    public static (long Coins, int Gems, int Stamina) ClaimMoney(int coinFactor)
    {
        var (promised, gems, stamina) = Money;
        long coins = (long)promised * coinFactor;
        foreach (var key in new[] { CoinKey, GemKey, StaminaKey }) Property.SetInt(key, 0);
        if (coins > 0) GameItemManager.GetInstance().Grant(new(Coins, 0, coins), CurrencySource.ServerSend);
        if (gems > 0) GameItemManager.GetInstance().Grant(new(Gem, 0, gems), CurrencySource.ServerSend);
        Player.IncreaseStamina(stamina, CurrencyDestination.Others);
        Save.SavePlayerData();
        return (coins, gems, stamina);
    }

    /// <summary>Strikes the promise of an ally and answers him, for the popup that grants; none if there is no such ally.</summary>
    public static BonusItems? TakeAlly()
    {
        if (Property.GetInt(AllyKey) is not (> 0 and var id)) return null;
        Property.SetInt(AllyKey, 0);
        var ally = new BonusItems { bonusItemTypes = AllyHero, itemID = id };
        return Reward.Of(ally).Fault() is null ? ally : null;
    }
}
