namespace Grimhold;

/// <summary>A city as it pays this player: by the minute since he last came for it, and a gift a day.</summary>
public sealed class TaxCity(CityTaxModel model, CityTaxDBModel row)
{
    /// <summary>Limits in minutes: a city's purse holds so many, and once so many were taken it pays no more that day.</summary>
    public const int LongestPeriod = 120, DailyMinutes = 360;

    const int HeadStart = 20, Plain = 100;

    public CityTaxModel Model => model;
    public bool IsUnlocked => row.isUnlock == 1;
    public bool HasGift => IsUnlocked && row.dailyBonus == 1;
    public bool IsDoneToday => IsUnlocked && row.todayBonusTime >= DailyMinutes;
    public bool IsPaying => IsUnlocked && !IsDoneToday;
    public bool HasTwoStars => row.bonus2Star == 1;
    public bool HasThreeStars => row.bonus3Star == 1;

    /// <summary>Tells whether all of the city's stages are won. It begins to pay when the player next looks at the taxes.</summary>
    public bool IsFree => StagesWon == StagePlace.CityStages;

    /// <summary>Tells whether the city was won since the player last looked at the taxes.</summary>
    public bool IsNew => !IsUnlocked && IsFree && IsLastStageWon;

    /// <summary>Older saves hold a stage that is reached, not won. The badge asks every second, but what is won stays so.</summary>
    bool IsLastStageWon =>
        hasWon || (hasWon = GameStageManager.GetInstance().CheckLevelPass(StagePlace.CityZones * model.id, StagePlace.ZoneStages));
    bool hasWon;

    /// <summary>How many of the city's stages are won.</summary>
    public int StagesWon => Math.Clamp(StagePlace.Cleared.Index - StagePlace.CityStages * (model.id - 1), 0, StagePlace.CityStages);

    public float Percent => ForStars + ReSearchSkillManager.GetInstance().GetPercentCityTax();

    float ForStars
    {
        get
        {
            if (IsUnlocked && HasThreeStars) return model._3starBonus;
            return IsUnlocked && HasTwoStars ? model._2starBonus : Plain;
        }
    }

    /// <summary>Notes that the player looks at the city: one that he has won since begins to pay, and new stars count.</summary>
    public void Visit()
    {
        var stages = GameStageManager.GetInstance();
        bool isWon = IsLastStageWon;
        if (isWon && !IsUnlocked)
        {
            row.lastTimeClaimBonus = Clock.Write(PassedTime.Now.AddMinutes(-HeadStart));
            row.dailyBonus = 1;
        }
        row.isUnlock = isWon ? 1 : 0;
        if (isWon && stages.CheckLevelPassStar(model.id, 2)) row.bonus2Star = 1;
        if (isWon && stages.CheckLevelPassStar(model.id, 3)) row.bonus3Star = 1;
        row.bonusPercent = Percent;
        Db.Save(row);
    }

    // ---------------------------------------------------------------- tax

    /// <summary>The whole minutes that are waiting to be paid.</summary>
    public int Minutes => IsPaying ? (int)Math.Clamp((PassedTime.Now - PeriodStart()).TotalMinutes, 0, LongestPeriod) : 0;

    /// <summary>When the present period began. A time that can't be read, or lies ahead, begins it anew.</summary>
    DateTime PeriodStart()
    {
        var now = PassedTime.Now;
        if (Clock.TryRead(row.lastTimeClaimBonus, out var start) && start <= now) return start;
        row.lastTimeClaimBonus = Clock.Write(now);
        Db.Save(row);
        return now;
    }

    /// <param name="part">Of the next minute, for the counter that runs while the player watches.</param>
    public Tax TaxOf(int minutes, float part = 0)
    {
        float percent = Percent;
        return new(Of(model.bonusCoinsPerMinutes), Of(model.bonusScrapPerMinutes), Of(model.bonusResearchPoinPerMinutes));

        float Of(long rate) => percent * (minutes * rate) / 100 + percent * rate / 100 * part;
    }

    /// <summary>Notes that so many minutes have been paid out. All of them are, also those beyond the day's.</summary>
    public void Book(int minutes)
    {
        if (!IsUnlocked) return;
        row.lastTimeClaimBonus = Clock.Write(PassedTime.Now);
        row.todayBonusTime = Math.Min(row.todayBonusTime + minutes, DailyMinutes);
        SaveAndTell();
        ZombieNotificationManager.GetInstance().CreatePushCityTax();
    }

    // ---------------------------------------------------------------- the day

    public List<Reward> Gift(int times) => model.listbonusItem.ConvertAll(entry =>
        Reward.Of(new LevelBonusItemModel
        {
            bonusItemTypes = entry.bonusItemTypes,
            bonusValue = entry.bonusValue,
            itemRank = entry.itemRank,
            numbBonus = times
        }));

    /// <summary>Notes that the gift has been paid out.</summary>
    public void BookGift()
    {
        row.dailyBonus = 0;
        SaveAndTell();
    }

    public void BeginDay()
    {
        if (!IsUnlocked) return;
        row.dailyBonus = 1;
        row.todayBonusTime = 0;
        Db.Save(row);
    }

    void SaveAndTell()
    {
        Db.Save(row);
        CityTaxManager.GetInstance().Changed.RaiseLater();
    }
}
