using static Grimhold.ZombieDailyEventData;

namespace Grimhold;

/// <summary>Halloween: five missions a day, measured on the day's statistics, and one prize for all of them.</summary>
public sealed class ZombieDailyEventManager() : SeasonEvent(GetHalloweenEvent().startDate, GetHalloweenEvent().endDate)
{
    const int MissionsADay = 5;
    /// <summary>The number of the day for which the missions were settled, below 0 if the road was still shut.</summary>
    static readonly Stored<int> roadOfDay = Stored.Int("event.halloween.road");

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
    bool IsReached => !IsClaimed && Missions.All(mission => ValueOf(mission) >= mission.eventValue);

    /// <summary>How far the player is with all missions, from 0 to 1; every one weighs the same.</summary>
    public float Share => Missions.Average(mission => Math.Min(ValueOf(mission) / (float)mission.eventValue, 1));
    public string Percent => $"{Share * 100:0.##}%";

    /// <summary>What today asks of the player: the first missions that are open to him, and no more of each than he can do.</summary>
    public IEnumerable<Mission> Missions
    {
        get
        {
            bool hasRoad = HasRoad;
            return GetHalloweenEvent().listEventData.Where(mission => hasRoad || mission.dailyEventType != MissionType.IdleKm)
                .Take(MissionsADay).Select(mission => mission.For(Goal.Of(mission.dailyEventType).Asked(mission.eventValue, hasRoad)));
        }
    }

    /// <summary>
    /// Tells whether today's missions count on the endless road. It is settled when the player first sees them: what he has done stays done
    /// if the road opens on the same day.
    /// </summary>
    static bool HasRoad
    {
        get
        {
            if (Math.Abs(roadOfDay.Value) != Days.Number) roadOfDay.Value = Goal.HasRoad ? Days.Number : -Days.Number;
            return roadOfDay.Value > 0;
        }
    }

    public static int ValueOf(Mission mission) => Goal.Of(mission.dailyEventType).Today ?? 0;

    /// <summary>
    /// Notes today's prize as claimed and answers it, if it is due: also to an ad that ends after the event. The caller grants it in the
    /// same frame.
    /// </summary>
    public List<LevelBonusItemModel> Claim(int factor) => IsReached ? Take(factor) : [];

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
