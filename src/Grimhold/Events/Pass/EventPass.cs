using System.Text.Json;

namespace Grimhold;

/// <summary>
/// An event with a pass. Battles drop tickets, the knife game turns them into points, and points reach steps, each with a free
/// and a golden prize. Every year is a new edition with a fresh record.
/// </summary>
public abstract class EventPass(BattlePassAssetData data) : SeasonEvent(data.Newest.startDate, data.Newest.endDate)
{
    /// <summary>The fewest seconds until the next box of tickets.</summary>
    public const int LeastDelay = 20;
    const int FirstEdition = 3, FirstYear = 2026;

    readonly List<int> listFreePassOpen = [], listGoldePassOpen = [];
    IPassRecord? record;
    List<BattlePassAssetModel> steps = [];

    /// <summary>The steps of the player's edition.</summary>
    public IReadOnlyList<BattlePassAssetModel> Steps
    {
        get
        {
            GetEventDataMode();
            return steps;
        }
    }

    public override string Term => data.Newest.name;
    protected override TimeSpan Lingers => TimeSpan.FromDays(5);

    /// <summary>The id of the pack that opens the golden track and does nothing else.</summary>
    public abstract int PackID { get; }

    /// <summary>Tells whether ticket boxes open by themselves.</summary>
    public abstract bool CatchesBoxes { get; }

    /// <summary>The points that count: none beyond the last step.</summary>
    public int Points => Math.Min(GetEventDataMode().eventPoint, Length);

    /// <summary>The points of the last step. All that is sold for the pass is measured by it.</summary>
    public int Length => Steps[^1].battlePoint;

    /// <summary>How many points are missing to the last step. Without any the pass is full, and sells no more.</summary>
    public int PointsLeft => Length - Points;
    public bool IsFull => PointsLeft == 0;

    public int Tickets => GetEventDataMode().numbKnife;
    public bool IsGolden => GetEventDataMode().battlePass > 0;

    // ---------------------------------------------------------------- what is worth its price

    /// <summary>A pass is as long as so many candles, each of which costs about a dollar.</summary>
    const int CandlesOfAPass = 20;

    /// <summary>Who reaches this part of the steps gets golden prizes for half of what the golden track costs.</summary>
    const int LeastShareOfSteps = 6;

    /// <summary>The points of so many candles, for a pass of any length.</summary>
    public int PointsOf(int candles) => (Length * candles + CandlesOfAPass - 1) / CandlesOfAPass;

    /// <summary>The attempts at the knife game that are still to come: one for each ticket that he has, or wins in the days left.</summary>
    int Attempts
    {
        get
        {
            if (!IsRunning) return Tickets;
            double today = Math.Min((Season.End - Clock.Now).TotalSeconds, Evening);
            return Tickets + TicketsWithin(today, TicketsToday) + (Season.End.Date - Clock.Now.Date).Days * TicketsWithin(Evening, 0);
        }
    }

    /// <summary>The points that he will have in the end if he plays on as most do.</summary>
    public int Reachable => Math.Min(Points + Attempts * (EventDataManager.GetInstance().HasTwoDaggers ? 2 : 1), Length);

    /// <summary>Tells whether the second dagger will bring at least half as much as candles for its price.</summary>
    public bool CanUseSecondDagger => Math.Min(Attempts, PointsLeft) >= PointsOf(1);

    /// <summary>Counts the steps that so many points reach, but for one that everybody has from the start.</summary>
    protected int StepsWith(int points) => Steps.Count(step => step.battlePoint > 0 && step.battlePoint <= points);

    /// <summary>Tells whether the golden track brings anything in this edition.</summary>
    bool CanUseGold => StepsWith(Reachable) > 0;

    /// <summary>Tells whether the golden track is worth its money to this player.</summary>
    public virtual bool SellsGold => !IsGolden && IsShown && StepsWith(Reachable) * LeastShareOfSteps >= StepsWith(Length);

    // ---------------------------------------------------------------- the record

    protected abstract IPassRecord? Read();
    protected abstract IPassRecord Blank();
    /// <summary>Puts packs on sale again for a new edition, but for these, which are paid already.</summary>
    protected virtual void SellAgain(IReadOnlyCollection<int> paid) { }
    protected abstract void Write(IPassRecord row);
    protected abstract void Delete(IPassRecord row);

    /// <summary>How far the event is: 0 while it runs, 1 after its end, 2 once its pages are gone.</summary>
    protected virtual int Status
    {
        get
        {
            if (IsRunning) return 0;
            if (IsShown) return 1;
            return 2;
        }
    }

    /// <summary>The player's row in this event. Who changes it calls <see cref="UpdateEventData"/>.</summary>
    public IPassRecord GetEventDataMode() => record ?? Take(Read() ?? OfThisEdition(Blank()));

    /// <summary>Begins the player's row with the first day of an edition.</summary>
    public override void BeginDay()
    {
        bool isGone = !IsShown || GetEventDataMode().id != Edition;
        if (isGone && (Points > 0 || IsGolden)) SeasonRest.Add(TakeAll().ConvertAll(Reward.Of));
        if (IsShown && GetEventDataMode().id != Edition) Renew();
        if (Season != default) UpdateEventData();
    }

    int Edition => FirstEdition + Year - FirstYear;

    IPassRecord OfThisEdition(IPassRecord row)
    {
        row.id = Edition;
        return row;
    }

    /// <summary>
    /// Begins a new edition. The one that goes is put aside: a clock that comes back to it finds it as it was, and nothing is lost or paid
    /// twice.
    /// </summary>
    void Renew()
    {
        var old = GetEventDataMode();
        Property.SetText(AsideKey(old.id), JsonSerializer.Serialize(old, old.GetType()));
        Delete(old);
        List<int> paid = [];
        ReadNumbers(Property.GetText(PaidKey), paid);
        SellAgain(paid);
        Take(OfThisEdition(PutAside(old.GetType()) ?? Blank()));
        paid.ForEach(Give);
        Property.SetText(PaidKey, "");
    }

    // ---------------------------------------------------------------- what was bought

    /// <summary>The key of packs that came when their edition could no longer use them: they count for the next one.</summary>
    string PaidKey => $"event.{Term}.paid";

    /// <summary>Gives what a pack of this pass brings, now or once its next edition begins.</summary>
    public void Credit(int packID)
    {
        BeginDay();
        if (IsShown && CanUse(packID)) Give(packID);
        else KeepForNext(packID);
    }

    /// <summary>Tells whether this edition can still use a pack.</summary>
    protected virtual bool CanUse(int packID) => packID != PackID || CanUseGold && !IsGolden;

    /// <summary>Tells whether a pack waits for the next edition.</summary>
    public bool HasKept(int packID) => Property.GetText(PaidKey).Split('_').Contains($"{packID}");

    public void KeepForNext(int packID) => Property.SetText(PaidKey, $"{Property.GetText(PaidKey)}_{packID}");

    protected virtual void Give(int packID)
    {
        GetEventDataMode().battlePass = 1;
        UpdateEventData();
    }

    string AsideKey(int edition) => $"event.{Term}.edition{edition}";

    IPassRecord? PutAside(Type row)
    {
        if (Property.GetText(AsideKey(Edition)) is not { Length: > 0 } text) return null;
        try { return (IPassRecord?)JsonSerializer.Deserialize(text, row); }
        catch (JsonException)
        {
            Log.Once($"the saved value \"{AsideKey(Edition)}\" can't be read; the edition begins anew");
            return null;
        }
    }

    IPassRecord Take(IPassRecord row)
    {
        ReadNumbers(row.freeGift ??= "", listFreePassOpen);
        ReadNumbers(row.goldenPassGift ??= "", listGoldePassOpen);
        steps = SeasonOf(row).listBtPassAssetModels;
        return record = row;
    }

    /// <summary>
    /// Answers by which steps a row goes, and notes it. It keeps them to its end, for what was claimed is known by their ids. One that has
    /// begun without a note is from a time that had only the first list.
    /// </summary>
    BattlePassSeasonModel SeasonOf(IPassRecord row)
    {
        string key = $"event.{Term}.steps{row.id}";
        if (data.GetBattlePassSeasonWithID(Property.GetInt(key)) is { } noted) return noted;
        bool hasBegun = row.eventPoint > 0 || row.freeGift != "" || row.goldenPassGift != "";
        var season = hasBegun ? data.listBattlePassSeasonModel[0] : data.Newest;
        Property.SetInt(key, season.id);
        return season;
    }

    static void ReadNumbers(string text, List<int> into)
    {
        into.Clear();
        foreach (var part in text.Split('_'))
            if (int.TryParse(part, out int id)) into.Add(id);
    }

    public void UpdateEventData()
    {
        var row = GetEventDataMode();
        row.eventStatus = Status;
        Write(row);
        Changed.RaiseLater();
    }

    public void AddPoints(int points)
    {
        GetEventDataMode().eventPoint = Points + Math.Min(points, PointsLeft);
        UpdateEventData();
    }

    // ---------------------------------------------------------------- steps

    /// <summary>The index of the last step that is reached, or -1.</summary>
    public int CurrentStep => Steps.Count(IsReached) - 1;

    public bool IsReached(BattlePassAssetModel step) => Points >= step.battlePoint;
    public bool IsLocked(BattlePassAssetModel step, bool isGoldenPass) => !IsReached(step) || isGoldenPass && !IsGolden;
    public bool CheckOpenFreeGift(int giftID) => listFreePassOpen.Contains(giftID);
    public bool CheckOpenGoldenGift(int giftID) => listGoldePassOpen.Contains(giftID);

    public bool CanClaim(BattlePassAssetModel step, bool isGoldenPass) =>
        !IsLocked(step, isGoldenPass) && !(isGoldenPass ? CheckOpenGoldenGift(step.id) : CheckOpenFreeGift(step.id));

    /// <summary>Tells whether something up to the step of this index is still to claim.</summary>
    public bool CheckCanOpenGift(int giftID) => Steps.Take(giftID + 1).Any(Waits);

    public override int Waiting => Steps.Count(Waits);

    bool Waits(BattlePassAssetModel step) => CanClaim(step, false) || CanClaim(step, true);

    /// <summary>Notes all that can be claimed as claimed, and answers it. The caller grants it in the same frame.</summary>
    public List<LevelBonusItemModel> ClaimAll() => IsShown ? TakeAll() : [];

    List<LevelBonusItemModel> TakeAll()
    {
        List<LevelBonusItemModel> prizes = [];
        if (Waiting == 0) return prizes;
        foreach (var step in Steps)
        {
            if (CanClaim(step, false)) prizes.AddRange(ClaimItem(step, false));
            if (CanClaim(step, true)) prizes.AddRange(ClaimItem(step, true));
        }
        GetEventDataMode().giftID = CurrentStep;
        UpdateEventData();
        return prizes;
    }

    List<LevelBonusItemModel> ClaimItem(BattlePassAssetModel step, bool isGoldenPass)
    {
        var row = GetEventDataMode();
        (isGoldenPass ? listGoldePassOpen : listFreePassOpen).Add(step.id);
        row.freeGift = string.Join('_', listFreePassOpen);
        row.goldenPassGift = string.Join('_', listGoldePassOpen);
        return isGoldenPass ? step.listGoldenPassItem : step.listFreePassItem;
    }

    // ---------------------------------------------------------------- tickets

    /// <summary>Tells whether battles drop boxes. For a full pass they would hold nothing of use.</summary>
    public bool DropsTickets => IsRunning && !IsFull;

    /// <summary>How many tickets came today. The first ones of a day come sooner.</summary>
    public int TicketsToday => GetEventDataMode().TicketsOfDay;

    /// <summary>Lets the tickets of a new day begin anew.</summary>
    public void RenewTickets()
    {
        if (TicketsToday == 0) return;
        GetEventDataMode().TicketsOfDay = 0;
        UpdateEventData();
    }

    /// <summary>Seconds from now to the next box.</summary>
    public int TicketDelay()
    {
        var stamp = GetEventDataMode().timeTicketShow;
        if (string.IsNullOrEmpty(stamp)) return LeastDelay;
        double since = Clock.TryRead(stamp, out var last) ? Math.Floor(Math.Max((PassedTime.Now - last).TotalSeconds, 0)) : 0;
        return Delay(TicketsToday, since);
    }

    int Delay(int ticketsToday, double secondsSinceLast) =>
        (int)Math.Clamp(RawDelay(ticketsToday, secondsSinceLast), LeastDelay, int.MaxValue);

    /// <summary>How many tickets come in so many seconds of fights, after those of the day.</summary>
    int TicketsWithin(double seconds, int ticketsToday)
    {
        int tickets = ticketsToday;
        while ((seconds -= Delay(tickets, 0)) >= 0) tickets++;
        return tickets - ticketsToday;
    }

    protected abstract double RawDelay(int ticketsToday, double secondsSinceLast);

    public void AddTicket()
    {
        var row = GetEventDataMode();
        row.TicketsOfDay++;
        row.numbKnife++;
        row.timeTicketShow = Clock.Write(PassedTime.Now);
        UpdateEventData();
    }

    public bool TakeTicket()
    {
        if (Tickets < 1) return false;
        GetEventDataMode().numbKnife--;
        UpdateEventData();
        return true;
    }
}
