namespace Grimhold;

/// <summary>Counts the hunts of a day: so many are free. More cost gems or an ad; a VIP has no limit.</summary>
public static class DailyHunts
{
    public static bool IsUnlimited => Player.vipLevel > 1;
    public static bool AreUsedUp => !IsUnlimited && Player.bossHunterDaily >= Remote.bossHunterDaily;
    public static int AdsLeft => Math.Max(0, Remote.numbAdsBossHunter - Player.numbAdsBossHunter);
    public static Price ResetPrice => Price.Gems(Remote.gemResetBossHunter);

    /// <summary>Begins a hunt, which counts once, with the change of scene that is accepted. False if another one is under way.</summary>
    public static bool Begin(BossHunterModel boss)
    {
        if (!Main.goToScecen(BossHunterManager.BattleScene)) return false;
        BossHunterManager.GetInstance().curBossHunter = boss;
        Player.bossHunterDaily++;
        Save.SavePlayerData();
        return true;
    }

    /// <summary>Brings the hunts back for gems; for none, if another day has begun while the player thought about it.</summary>
    public static bool BuyReset()
    {
        if (!AreUsedUp) return true;
        if (!Wallet.TryPay(ResetPrice, CurrencySpendSource.BossTicket)) return false;
        Player.bossHunterDaily = 0;
        Player.numbAdsBossHunter = 0;
        Save.SavePlayerData();
        return true;
    }

    public static void CountAd()
    {
        Player.numbAdsBossHunter++;
        Save.SavePlayerData();
    }
}
