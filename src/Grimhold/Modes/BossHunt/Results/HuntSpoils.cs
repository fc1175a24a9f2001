namespace Grimhold;

/// <summary>Pays what a won hunt brings. Coins and gems are the player's at once; a prize lies in the save until he opens it.</summary>
public sealed class HuntSpoils
{
    /// <summary>The most that a hunt brings, in battles at the player's stage: some bosses fall long before their pay is due.</summary>
    const int MostBattles = 5;
    /// <summary>
    /// The least that a hunt brings for each star of the boss, in the same battles: those pay more with each stage, and it can take
    /// dozens of them to win the next star.
    /// </summary>
    const double LeastBattlesAStar = 0.06;

    static readonly Stored<int> prizeId = Stored.Int("bosshunt.prize", -1);
    static readonly Stored<string> fallen = Stored.Text("bosshunt.fallen");

    public long Coins { get; }
    public int Gems { get; }
    public bool AreCoinsDoubled { get; private set; }

    /// <summary>The prize that was won and not opened yet.</summary>
    public static EventPrizeModel? Prize => EventPrizes.GetPrizeWithID(prizeId.Value);

    HuntSpoils(BossModel tier)
    {
        long coins = CoinsOf(tier);
        (Coins, Gems) = (coins + (Player.vipLevel > 1 ? coins / 2 : 0), tier.gemRefund);
    }

    /// <summary>The coins that a win over this boss brings today, without what VIPs get beside it.</summary>
    public static long CoinsOf(BossModel tier)
    {
        double battle = BattlePay.Coins;
        return (long)Math.Clamp(tier.coinRefund, tier.bossLevel * LeastBattlesAStar * battle, MostBattles * battle);
    }

    /// <summary>Notes that the boss has fallen, while the last blow is still to be seen. Who closes the game meanwhile has won.</summary>
    public static void NoteFall(BossHunterModel boss) => fallen.Value = $"{boss.bossID} {boss.curLevel}";

    /// <summary>Forgets the note: the hunt is counted, or the wall has fallen after all.</summary>
    public static void ForgetFall() => fallen.Value = "";

    /// <summary>Pays at the start for a boss whose fall nobody has settled.</summary>
    public static void Settle()
    {
        if (fallen.Value.Split(' ') is not [var id, var level]) return;
        if (BossHunterManager.GetInstance().listBossModel.Find(known => $"{known.bossID}" == id) is not { } boss
            || !int.TryParse(level, out int stars)) return;
        BossHunterManager.Choose(boss, stars);
        Win(boss);
        BossHunterManager.GetInstance().ChooseHighest(boss);
    }

    public static HuntSpoils Win(BossHunterModel boss)
    {
        ForgetFall();
        BossHunterManager.GetInstance().CountFight(boss, isWon: true);
        var tier = boss.Tier;
        var spoils = new HuntSpoils(tier);
        Player.IncreaseMoney(spoils.Coins, CurrencySource.EndCampaign);
        Player.IncreaseDiamond(spoils.Gems, CurrencySource.EndCampaign);
        if (EventPrizes.GetEventPrizeWithPercent(tier.commonPrizeRate, tier.rarePrizeRate, tier.epicPrizeRate,
            tier.legendDaryPrizeRate) is { } prize)
            prizeId.Value = prize.id;
        return spoils;
    }

    public static void ClaimPrize()
    {
        if (Prize is not { } prize) return;
        prizeId.Value = -1;
        EventPrizes.Pay(prize, CurrencySource.EndCampaign);
    }

    /// <summary>Doubles the coins. False if they were doubled before.</summary>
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
