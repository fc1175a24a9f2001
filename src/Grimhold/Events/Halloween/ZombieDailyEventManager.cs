using static Grimhold.ZombieDailyEventData;

namespace Grimhold;

/// <summary>Halloween: five missions a day, measured on the day's statistics, and one prize for all of them.</summary>
public sealed class ZombieDailyEventManager() : SeasonEvent(GetHalloweenEvent().startDate, GetHalloweenEvent().endDate)
{
    public static ZombieDailyEventManager GetInstance() => Seasons.GetInstance().Halloween;
    public static ZombieDailyEventData GetHalloweenEvent() => Definitions.Get<ZombieDailyEventData>();

    public override string Term => "halloween";
    public override Sprite? Icon => Sprites.Get("ui/event_bat");
    public override Node BattleWidget => Templates.Get("HalloweenHud");
    public override (double, double, string) Progress => IsClaimed ? (1, 1, Texts.Get("mission_finished")) : (Share, 1, Percent);
    public override int Waiting => CanClaim ? 1 : 0;
    public override void Open() => Main.ShowPopupHalloween();

    public bool IsClaimed => HalloweenDBDataAsset.GetHalloweenEventStatus() >= 1;
    public bool CanClaim => IsRunning && IsReached;
    bool IsReached => !IsClaimed
        && GetHalloweenEvent().listEventData.TrueForAll(mission => ValueOf(mission) >= mission.eventValue);

    /// <summary>How far the player is with all missions, from 0 to 1; every one weighs the same.</summary>
    public float Share => GetHalloweenEvent().listEventData.Average(mission => Math.Min(ValueOf(mission) / (float)mission.eventValue, 1));
    public string Percent => $"{Share * 100:0.##}%";

    public static int ValueOf(Mission mission) => Goal.Of(mission.dailyEventType).Today ?? 0;

    /// <summary>Notes today's prize as claimed and answers it, if it is due. The caller grants it in the same frame.</summary>
    public List<LevelBonusItemModel> Claim(int factor)
    {
        return CanClaim ? Take(factor) : [];
    }

    /// <summary>Leaves the prize of a day on which all was done and nobody came for it.</summary>
    public override void BeginDay()
    {
        if (Days.GetInstance().LastHere is { } day && day < Season.Latest(day).End && IsReached)
            SeasonRest.Add(Take(1).ConvertAll(Reward.Of));
    }

    List<LevelBonusItemModel> Take(int factor)
    {
        HalloweenDBDataAsset.SetHalloweenEventStatus(1);
        var prizes = GetHalloweenEvent().listPrizeModel.ConvertAll(prize => prize.Copy());
        foreach (var prize in prizes) prize.numbBonus *= factor;
        Changed.RaiseLater();
        return prizes;
    }
}
