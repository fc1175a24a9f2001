using static Grimhold.ZombieDailyEventData;

namespace Grimhold.Bench;

/// <summary>
/// Somebody who fights eight battles each evening, with the squad that the campaign's players have where he stands, and as its careful
/// players do: with the battle items that the day's gifts bring. When he is beaten he goes to older stages, to still older ones if he loses
/// there, and comes back on the next evening, a little stronger. Whoever has won all stages has only older ones. If a feast asks for the
/// endless road or for nightmares, these are among the eight; if it asks for more bosses, he looks for them in the older stages, and else
/// leaves those with leaders alone. He opens what falls, catches what flies by, and buys nothing.
/// </summary>
/// <param name="stage">The last that he has won when a feast begins.</param>
sealed class LoyalPlayer(int stage)
{
    const int Battles = 8, Older = 5;
    /// <summary>In minutes.</summary>
    const double LongestWalk = 15;
    /// <summary>Seconds at home between two battles, and between two looks for boxes.</summary>
    const int AtHome = 15, Looks = 15;
    /// <summary>How far from the best moment he throws at the booth, in seconds: he misses one apple in twenty.</summary>
    const float OffTime = 0.15f;

    /// <summary>The new stage that is his turn, if there still is one, and that whose usual squad is as strong as his.</summary>
    int next = stage + 1, strength = Math.Min(stage + 1, StagePlace.Last.Index);

    public void PlayEvening(SeasonEvent feast)
    {
        int left = Battles;
        TakesGifts.TakeGifts();
        Year.CloseAll();
        foreach (var mission in feast is ZombieDailyEventManager halloween ? halloween.Missions : [])
        {
            if (mission.dailyEventType == MissionType.IdleKm)
            {
                Walk(mission.eventValue);
                left--;
            }
            for (int i = 0; mission.dailyEventType == MissionType.Nightmare && i < mission.eventValue; i++, left--)
                Play(Fights.Begin(new(1, StagePlace.ZoneStages - i), strength, "nightmare"));
        }
        for (bool isBeaten = false; !isBeaten && left > 0 && next <= StagePlace.Last.Index; left--)
        {
            isBeaten = !Play(Fights.Begin(StagePlace.At(next), strength));
            if (!isBeaten) next++;
            strength = Math.Clamp(next, strength, StagePlace.Last.Index);
        }
        for (int older = next - Older; left > 0; left--)
        {
            while (older > 1 && HasBoss(StagePlace.At(older)) != LacksBosses(feast)) older--;
            older = Math.Max(1, older - (Play(Fights.Begin(StagePlace.At(older), strength)) ? 1 : Older));
        }
        strength = Math.Min(strength + 1, StagePlace.Last.Index);
    }

    static bool LacksBosses(SeasonEvent feast) => feast is ZombieDailyEventManager halloween
        && halloween.Missions.Any(mission => mission.dailyEventType == MissionType.KillBoss
            && ZombieDailyEventManager.ValueOf(mission) < mission.eventValue);

    /// <summary>Tells whether the map marks a stage with a boss.</summary>
    static bool HasBoss(StagePlace place) => MapManager.GetInstance().GetLevel(place.Entry!)!.Type != LevelType.Normal;

    static bool Play(SceneLoad battle)
    {
        double searched = 0;
        bool isWon = Fight.Play(battle, PlayStyle.Careful, look: seconds =>
        {
            if (seconds - searched < Looks) return;
            searched = seconds;
            foreach (var box in Scene.All<TicketBox>()) box.ClaimBox();
        }).IsWon;
        Fight.GoHome();
        Clock.Set(Clock.Now.AddSeconds(AtHome));
        return isWon;
    }

    void Walk(int kilometres)
    {
        var walker = new Wayfarer(Fights.SquadAt(strength));
        int from = Save._gameStatsDBModel!.todayIdleKm;
        walker.WalkUntil(() =>
        {
            foreach (var bird in Scene.All<BirdSupplyUI>()) bird.CollectPrize();
            return Save._gameStatsDBModel!.todayIdleKm >= from + kilometres || walker.Minutes > LongestWalk;
        });
        Fight.GoHome();
    }

    /// <summary>Throws a dagger for each ticket at the booth.</summary>
    public static void ThrowDaggers(EventPass pass)
    {
        const float Lead = 14, Aimed = 3;
        if (pass.Tickets == 0 || pass.IsFull) return;
        Year.Do("tap btnKnife", "wait 0.5");
        var booth = Scene.Single<Main_control>()!;
        while (pass.Tickets > 0 && !pass.IsFull)
        {
            Year.Do("tap btnStart", "wait 0.4");
            float angle = Lead - 180 + Rand.Range(-OffTime, OffTime) * booth.rotate_target.rotate_speed;
            var (board, apple) = (booth.rotate_target.Node, booth.panel.listApple[0]);
            while (Math.Abs(MathF.IEEERemainder(board.Rotation + apple.Rotation + angle, 360)) > Aimed) Year.Do("wait 0.02");
            Year.Do("press 540 1200", "wait until btnStart");
        }
        Year.CloseAll();
    }
}
