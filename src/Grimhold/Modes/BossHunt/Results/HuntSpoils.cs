namespace Grimhold;

/// <summary>What a won hunt pays. Coins and gems are the player's at once; a prize lies in the save until he opens it.</summary>
public sealed class HuntSpoils
{
    const string PrizeKey = "bosshunt.prize";

    public long Coins { get; }
    public int Gems { get; }
    public bool AreCoinsDoubled { get; private set; }

    /// <summary>Won and not opened yet.</summary>
    public static EventPrizeModel? Prize => EventPrizes.GetPrizeWithID(Property.GetInt(PrizeKey, -1));

    HuntSpoils(BossModel tier) => (Coins, Gems) = (tier.coinRefund + (Player.vipLevel > 1 ? tier.coinRefund / 2 : 0), tier.gemRefund);

    public static HuntSpoils Win(BossHunterModel boss)
    {
        BossHunterManager.GetInstance().CountFight(boss, isWon: true);
        var tier = boss.Tier;
        var spoils = new HuntSpoils(tier);
        Player.IncreaseMoney(spoils.Coins, CurrencySource.EndCampaign);
        Player.IncreaseDiamond(spoils.Gems, CurrencySource.EndCampaign);
        if (EventPrizes.GetEventPrizeWithPercent(tier.commonPrizeRate, tier.rarePrizeRate, tier.epicPrizeRate, tier.legendDaryPrizeRate) is { } prize)
            Property.SetInt(PrizeKey, prize.id);
        return spoils;
    }

    public static void ClaimPrize()
    {
        if (Prize is not { } prize) return;
        Property.SetInt(PrizeKey, -1);
        EventPrizes.Pay(prize, CurrencySource.EndCampaign);
    }

    /// <summary>False if they were doubled before.</summary>
    public bool DoubleCoins()
    {
        if (AreCoinsDoubled) return false;
        AreCoinsDoubled = true;
        Prefs.SetInt("x2CoinsOnWin", Prefs.GetInt("x2CoinsOnWin") + 1);
        Prefs.Save();
        Property.SetInt("AdsDailyGift", 0);
        Player.IncreaseMoney(Coins, CurrencySource.Other);
        return true;
    }
}
