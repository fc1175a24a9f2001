using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The five prizes for the points of the daily quests. Each is paid once a day, plain or doubled.</summary>
public static class DailyChests
{
    const int DailyChest = 11, ChestRank = 3, VipTokens = 3;

    public static int Count => GameConstant.activePointPrize.Length;

    /// <summary>What the quests of a day bring together, as the last chest asks for it.</summary>
    public static int AllPoints => GameConstant.activePointPrize[^1];

    public static int Waiting => Enumerable.Range(0, Count).Count(CanClaim);

    public static bool IsClaimed(int slot) => DailyActivePointAssetDBData.GetDailyQuestActiveProgress(slot) == 0;

    public static bool CanClaim(int slot) =>
        DailyQuestManager.GetInstance().GetActivePoint() >= GameConstant.activePointPrize[slot] && !IsClaimed(slot);

    public static Reward PrizeOf(int slot) => slot < Count - 1 ? new(Treasure, DailyChest, 1, ChestRank) : new(HolyBalm, 0, VipTokens);

    /// <summary>Grants a chest and shows it.</summary>
    public static bool Claim(int slot, int times = 1)
    {
        if (!CanClaim(slot)) return false;
        DailyActivePointAssetDBData.SetDailyQuestActiveProgress(0, slot);
        DailyQuestManager.GetInstance().Changed.RaiseLater();
        var prize = PrizeOf(slot);
        if (prize.Kind == Treasure)
        {
            var key = new LevelBonusItemModel { bonusItemTypes = Treasure, bonusValue = prize.Id, numbBonus = 1, itemRank = prize.Rank };
            Main.ShowPopupClaimItemNEW([.. Enumerable.Repeat(key, times)], CurrencySource.DailyQuest);
        }
        else
        {
            GameItemManager.GetInstance().Grant(prize with { Amount = VipTokens * times }, CurrencySource.DailyQuest);
            Main.ShowPopupAddGoldenStarPoint(VipTokens * times);
        }
        return true;
    }

    public static void Renew()
    {
        for (int slot = 0; slot < Count; slot++) DailyActivePointAssetDBData.SetDailyQuestActiveProgress(1, slot);
    }
}
