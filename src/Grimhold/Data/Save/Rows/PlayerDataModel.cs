using System.Globalization;
using SQLite;

namespace Grimhold;

/// <summary>
/// The player: balances and progress. One row, with id 1.
/// The operations keep balances between 0 and what they can hold, and tell the analytics.
/// A changed balance saves the row and tells the <see cref="Wallet"/>'s listeners; who changes anything else saves it.
/// </summary>
public sealed class PlayerDataModel
{
    [PrimaryKey, Unique] public int id { get; set; }
    /// <summary>The player's coins.</summary>
    public double money { get; set => SetBalance(ref field, value); }
    /// <summary>The player's gems.</summary>
    public int diamond { get; set => SetBalance(ref field, value); }
    public int stamina { get; set => SetBalance(ref field, value); }
    public int level { get; set; }
    public int vipLevel { get; set; }
    /// <summary>The charID of the selected main hero.</summary>
    public int mainHero { get; set; }
    public string? name { get; set; }
    /// <summary>The last stage reached in the current zone, 0 to 10.</summary>
    public int stageID { get; set; }
    public int raidTicket { get; set => SetBalance(ref field, value); }
    public int zoneID { get; set; }
    /// <summary>The time at which the player last logged in; the daily reset compares its date.</summary>
    public string? lastTimePlay { get; set; }
    public int loginDay { get; set; }
    /// <summary>The claimed story quests, each as "quest.step", joined by "_".</summary>
    public string? Quest { get; set; }
    /// <summary>The claimed quests of the day, each as "quest.step", joined by "_".</summary>
    public string? DailyQuest { get; set; }
    /// <summary>The step that the lessons have reached; 0 for a player who has not started.</summary>
    public int Tutorial { get; set; }
    /// <summary>How many free openings of loot boxes are left today.</summary>
    public int coinLootBox { get; set; }
    public int gemLootBox { get; set; }
    public string? timeCoinLootBoxOpen { get; set; }
    public string? timeGemLootBoxOpen { get; set; }
    /// <summary>How many star rewards were claimed.</summary>
    public int starBonus { get; set; }
    /// <summary>0 while a compensation in gems for old hero levels is due.</summary>
    public int fixBug { get; set; }
    public int gift7day { get; set; }
    public int removeAds { get; set; }
    public int bossHunterDaily { get; set; }
    public int numbAdsBossHunter { get; set; }
    public double reSearchPoint { get; set => SetBalance(ref field, value); }
    public double scrap { get; set => SetBalance(ref field, value); }
    public int readyTutorial { get; set; }
    /// <summary>The player's tokens of the endless mode.</summary>
    public double token { get; set => SetBalance(ref field, value); }
    /// <summary>The player's VIP tokens.</summary>
    public int goldenStar { get; set => SetBalance(ref field, value); }
    public int pvpEnergy { get; set => SetBalance(ref field, value); }
    public int pvpPoint { get; set => SetBalance(ref field, value); }

    // ---------------------------------------------------------------- balances

    public void IncreaseMoney(double value, CurrencySource destination)
    {
        money = Sum(money, value);
        CountCoins("totalCoins", value);
        Earned(Currency.Coins, value, destination);
    }

    /// <summary>Takes coins, of which only whole ones go.</summary>
    public void DecreaseMoney(double value, CurrencySpendSource destination)
    {
        money = Sum(money, -Math.Truncate(value));
        CountCoins("totalCoinsUsed", value);
        Spent(Currency.Coins, value, destination);
    }

    /// <summary>Adds gems, also for a negative value.</summary>
    public void IncreaseDiamond(int value, CurrencySource currencySource)
    {
        diamond = Sum(diamond, Size(value));
        Count("totalDiamond", value);
        Earned(Currency.Gems, value, currencySource);
    }

    /// <summary>Takes gems, also for a negative value.</summary>
    public void DecreaseDiamond(int value, CurrencySpendSource destination)
    {
        diamond = Sum(diamond, -Size(value));
        Spent(Currency.Gems, value, destination);
        Count("diamondUsed", value);
    }

    /// <summary>Adds tokens. They count for the endless mode's total as well, which is saved at once.</summary>
    public void IncreaseToken(double value, CurrencySource currencySource)
    {
        token = Sum(token, value);
        Earned(Currency.Tokens, value, currencySource);
    }

    public void DecreaseToken(double value, CurrencySpendSource destination)
    {
        token = Sum(token, -value);
        Spent(Currency.Tokens, value, destination);
    }

    public void IncreaseReSearchPoint(double value, CurrencySource destination)
    {
        reSearchPoint = Sum(reSearchPoint, value);
        Earned(Currency.ResearchPoints, value, destination);
    }

    public void DecreaseReSearchPoint(double value, CurrencySpendSource destination)
    {
        reSearchPoint = Sum(reSearchPoint, -value);
        Spent(Currency.ResearchPoints, value, destination);
    }

    public void IncreaseScrap(double value, CurrencySource destination)
    {
        scrap = Sum(scrap, value);
        Earned(Currency.Scrap, value, destination);
    }

    public void DecreaseScrap(double value, CurrencySpendSource destination)
    {
        scrap = Sum(scrap, -value);
        Spent(Currency.Scrap, value, destination);
    }

    public void IncreaseVipToken(int value, CurrencySource destination)
    {
        goldenStar = Sum(goldenStar, value);
        Earned(Currency.VipTokens, value, destination);
    }

    public void DecreaseVipToken(int value, CurrencySpendSource destination)
    {
        goldenStar = Sum(goldenStar, -(long)value);
        Spent(Currency.VipTokens, value, destination);
    }

    public void IncreaseStamina(long value, CurrencyDestination _destination) => stamina = Sum(stamina, value);
    public void DecreaseStamina(long value, CurrencyDestination _destination) => stamina = Sum(stamina, -Math.Max(value, -long.MaxValue));
    public void IncreasePvpEnergy(int value, CurrencySource _destination) => pvpEnergy = Sum(pvpEnergy, value);
    public void DecreasePvpEnergy(int value, CurrencySpendSource _destination) => pvpEnergy = Sum(pvpEnergy, -(long)value);
    public void IncreasePvpPoint(int value, CurrencySource _destination) => pvpPoint = Sum(pvpPoint, value);
    public void DecreasePvpPoint(int value, CurrencySpendSource _destination) => pvpPoint = Sum(pvpPoint, -(long)value);

    /// <summary>By how many times random coin prizes are larger in the player's zone.</summary>
    public int GetCoinsMultiply() => zoneID / 4 + 1;

    /// <summary>
    /// A rate of coins for time away, by the last zone won whole and the mode in which its end was won. The gift for an absence reckons
    /// its own amount: this is for whoever shows the rate.
    /// </summary>
    public int GetCoinOffline()
    {
        const int OfZone = 75, Normal = 25, Hard = 50, LastZone = 10;
        int won = stageID >= StagePlace.ZoneStages ? zoneID : zoneID - 1;
        if (won < 1 || zoneID > LastZone) return OfZone;
        var last = GameStageManager.GetInstance().GetGameStage(won, StagePlace.ZoneStages);
        if (last is { hardMode: 1 }) return OfZone * won + Hard;
        return OfZone * won + (last is { normalMode: 1 } ? Normal : 0);
    }

    static void Earned(Currency currency, double value, CurrencySource source) =>
        Hook.ForEach<Bookkeeper>(books => books.Earned(currency, value, source));

    static void Spent(Currency currency, double value, CurrencySpendSource source) =>
        Hook.ForEach<Bookkeeper>(books => books.Spent(currency, value, source));

    void SetBalance<T>(ref T balance, T value) where T : IEquatable<T>
    {
        if (balance.Equals(value)) return;
        balance = value;
        if (PlayerManager._instance is not { } save || save._playerdata != this) return; // a row that is only being read
        save.SavePlayerData();
        Wallet.Changed.RaiseLater();
    }

    static double Sum(double balance, double value) =>
        double.IsNaN(value) ? balance : Math.Clamp(balance + value, 0, double.MaxValue);

    static int Sum(int balance, long value) =>
        (int)Math.Clamp(balance + Math.Clamp(value, -int.MaxValue, int.MaxValue), 0, int.MaxValue);

    static long Size(int value) => Math.Abs((long)value);

    static void Count(string preference, int value)
    {
        Prefs.SetInt(preference, Sum(Prefs.GetInt(preference), Size(value)));
        Prefs.Save();
    }

    /// <summary>Adds to the coins that analytics counts among the preferences. They outgrow whole numbers.</summary>
    static void CountCoins(string preference, double value)
    {
        if (value > 0)
            Prefs.SetText(preference, Sum(CoinsCounted(preference), Math.Truncate(value)).ToString(CultureInfo.InvariantCulture));
    }

    public static double CoinsCounted(string preference) =>
        double.TryParse(Prefs.GetText(preference), NumberStyles.Float, CultureInfo.InvariantCulture, out double coins) ? coins : 0;
}
