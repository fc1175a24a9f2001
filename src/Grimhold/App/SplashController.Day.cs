/*
 * Measures the time since the last play and, on a first start or another calendar date, resets
 * what is counted by the day. CheckDailyLogin settles the time away and the stamina, then lets
 * BeginDay change the player, the preferences and the stores. The player and the preferences are
 * written only after that, so one save holds the new time together with the new day.
 */
namespace Grimhold;

public sealed partial class SplashController
{
    const int FullPvpEnergy = 10, FewBossTickets = 4, NewBossTickets = 5;

    /// <summary>With what each day begins. Each belongs to the screen that counts it.</summary>
    static readonly (string Key, int Value)[] ofTheDay =
    [
        ("DailyGiftLogin", 1), ("VipUserDailyGift", 1), ("AdsDailyGift", 1), ("FreeSpin", 1), ("totalSpinToday", 0), ("DailyEvent", 1), ("LunarNewDay", 1),
        ("NEW DAY", 1), ("report_active_user", 1), ("TimeOnline", 0), ("x2Remain", 5), ("ADS_CITY_TAX", 0), ("numbAdsReroll", 0),
    ];

    /// <summary>Notes how long the player was away, and begins a new day if the date is another one.</summary>
    public static void CheckDailyLogin(DateTime timeNow)
    {
        bool isFirst = IsNew || string.IsNullOrEmpty(Player.lastTimePlay);
        // Must come before the next line overwrites the old time. An unreadable time counts as
        // now: no minutes away and, unless this is a first start, no new day.
        if (!Clock.TryRead(Player.lastTimePlay, out var last)) last = timeNow;
        Player.lastTimePlay = Clock.Write(timeNow);
        Player.stamina = isFirst ? MainController.MostStamina : Math.Min(Player.stamina, MainController.MostStamina);
        // The longer absence stays: with 90 noted, 30 minutes away leave 90. A clock set back
        // gives a negative span, which can't lower it.
        Prefs.SetInt("OflineMinutes", isFirst ? 0 : Math.Max(Prefs.GetInt("OflineMinutes"), (int)(timeNow - last).TotalMinutes));
        if (isFirst || last.Date != timeNow.Date) BeginDay(Player, isFirst);
        Profile.SavePlayerData();
        Prefs.Save();
    }

    /// <summary>What fails is missing today; the rest comes.</summary>
    static void BeginDay(PlayerDataModel player, bool isFirst)
    {
        foreach (var (key, value) in ofTheDay) Prefs.SetInt(key, value);
        SkillManager.BeginDay();
        Main.timeOnline = 0;
        if (isFirst) player.loginDay = 1;
        (player.coinLootBox, player.gemLootBox) = (5, 1);
        (player.bossHunterDaily, player.numbAdsBossHunter) = (0, 0);
        // Tops up without taking any: 7 becomes 10, 14 stays.
        player.pvpEnergy = Math.Max(player.pvpEnergy, FullPvpEnergy);
        player.DailyQuest = "";
        Try(Save.ResetDailyQuest);
        Try(() =>
        {
            var statistics = Save._gameStatsDBModel!;
            statistics.dayActive = isFirst ? 1 : statistics.dayActive + 1;
            Save.SaveGameStats();
        });
        Try(DailyQuestManager.GetInstance().CheckDailyQuest);
        Try(() => LoginDBAccess.SetLoginClaim(true));
        Try(() =>
        {
            int held = BossTicketDBAssetData.GetBossTicket();
            // Holding 4 brings 5 more plus the bonus; holding 5 brings the bonus alone.
            BossTicketDBAssetData.SetBossTicket(held + ZombieSubscriptionManager.GetInstance().GetBossTicketBonus() + (held <= FewBossTickets ? NewBossTickets : 0));
        });
        Try(() => ReRollPerkDBAssetData.SetReRollPerk(Math.Max(ReRollPerkDBAssetData.GetNumbRerollPerk(), GameConstant.reRollStartNumb)));
        Try(() =>
        {
            // The cast drops fractions, so a bonus below 1 gives nothing.
            if ((int)ZombieSubscriptionManager.GetInstance().GetCashBonus() is > 0 and var gems) player.IncreaseDiamond(gems, CurrencySource.Subscription);
        });
    }
}
