using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The rules of the lucky wheel. A prize is drawn and granted before the wheel begins to turn.</summary>
public static class LuckySpin
{
    const string Ever = "luckySpinNumb";
    const int DoublesEveryKm = 30, Gems = 7, BigWin = 11;

    static readonly Stored<int> daily = Stored.Int("FreeSpin"), today = Stored.Int("totalSpinToday");
    static readonly Stored<string> rested = Stored.Text("LuckyspinDate");

    public static LuckySpinWheelData Data => Definitions.Get<LuckySpinWheelData>();

    // ---------------------------------------------------------------- who may spin

    /// <summary>How many free spins there are: the day's own, and those in hand.</summary>
    public static int FreeSpins => Math.Clamp(daily.Value, 0, 1) + Math.Max(LuckySpinDBAsset.GetLuckySpin(), 0);

    /// <summary>Takes a free spin. The day's own goes first: it does not keep.</summary>
    public static bool TakeFreeSpin()
    {
        if (FreeSpins == 0) return false;
        if (daily.Value > 0) daily.Value = 0;
        else LuckySpinDBAsset.SetLuckySpin(LuckySpinDBAsset.GetLuckySpin() - 1);
        return true;
    }

    /// <summary>Each day brings a free spin, and spins for ads without a rest.</summary>
    internal static void BeginDay()
    {
        daily.Value = 1;
        today.Value = 0;
    }

    /// <summary>The time until which the wheel rests; none if it doesn't. Beyond the day's cap it rests after each spin.</summary>
    public static DateTime? RestsUntil
    {
        get
        {
            var caps = Remote.listNumbLuckySpinByZone;
            if (!Remote.adsHardCorePlayer || caps.Count == 0
                || today.Value < caps[Math.Clamp(Player.zoneID, 1, caps.Count) - 1]) return null;
            return PassedTime.EndOfWait(rested.Value, Remote.timeWaitingSpin);
        }
    }

    public static void BeginRest() => rested.Value = PassedTime.Stamp;

    // ---------------------------------------------------------------- prizes

    /// <summary>Draws the weapon that the wheel offers while it is shown.</summary>
    public static ItemModel DrawWeapon() => Game.GetItemWithId(Data.listWeapon1[Rand.Range(0, 20) % Data.listWeapon1.Count])!;

    /// <summary>
    /// The amount of a prize. Tokens grow with the kilometres of the endless road, far down it as fast as its own, and who has walked none
    /// is paid as for the first. Other money follows the campaign.
    /// </summary>
    public static double AmountOf(LuckySpinWheelData.Prize prize)
    {
        int least = Data.coinsLucky[prize.coinsLucky], km = Math.Max(EndlessManager.Row.numbKm, 1);
        if (prize.moneyType != MoneyType.Token) return Math.Max(least, BattlePay.PrizeOf(prize.bonusItemTypes));
        double ofKilometres = EndlessManager.Tuning.GetLevelToken2(km) * least / GameConstant.levelTokenBase;
        return Math.Max(Math.Pow(2, km / DoublesEveryKm) * least * km, Math.Floor(ofKilometres));
    }

    /// <summary>The reward of a prize; none for tokens.</summary>
    public static Reward? RewardOf(LuckySpinWheelData.Prize prize, ItemModel weapon)
    {
        if (prize.moneyType == MoneyType.Token) return null;
        if (prize.coinsLucky >= 0) return new Reward(prize.bonusItemTypes, 0, (long)AmountOf(prize));
        if (prize.bonusItemTypes == ItemWeapon) return Reward.Of(weapon);
        return Reward.Of(prize);
    }

    /// <summary>Draws a prize and grants it. Whoever calls has taken a free spin or shown an ad.</summary>
    public static (int Sector, Payout Prize) Spin(ItemModel weapon)
    {
        int sector = Draw(Rand.Value, Prefs.GetInt(Ever, 1));
        var (prize, payout) = (Data.listPrize[sector], new Payout(CurrencySource.LuckySpin));
        if (RewardOf(prize, weapon) is { } reward) payout.Give(reward);
        else payout.GiveTokens(AmountOf(prize));
        if (sector is Gems or BigWin) Prefs.SetInt("player_happy", 1);
        Deeds.WheelSpun();
        BeginRest();
        Count();
        return (sector, payout);
    }

    /// <summary>The third spin and every seventh fall on the second half of the wheel, and seldom on its commonest prize.</summary>
    /// <param name="number">Of this spin among all, from 1.</param>
    internal static int Draw(float chance, int number)
    {
        const int SecondHalf = 6, Commonest = 9, Redraws = 3;
        int sector = Data.listPrize.FindIndex(prize => chance <= prize.rate);
        if (sector >= SecondHalf || number % (number < 4 ? 3 : 7) != 0) return sector;
        sector = Rand.Range(SecondHalf, BigWin);
        for (int i = 0; i < Redraws && sector == Commonest; i++) sector = Rand.Range(SecondHalf, BigWin);
        return sector;
    }

    /// <summary>Counts a spin of either wheel.</summary>
    internal static void Count()
    {
        today.Value++;
        Prefs.SetInt(Ever, Prefs.GetInt(Ever, 1) + 1);
        Prefs.Save();
    }
}
