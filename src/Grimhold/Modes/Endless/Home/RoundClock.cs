namespace Grimhold;

/// <summary>Tells how long the player's prize round still runs, or that it is over.</summary>
public sealed class RoundClock : Component
{
    public Countdown timeCounter;

    /// <summary>Raised when the time has run out while it was shown.</summary>
    public Signal Ended { get; set; } = new();

    protected override void OnCreated()
    {
        timeCounter.Ended += OnEnded;
        Listen(Days.GetInstance().Begun, OnOtherDate);
    }

    /// <summary>Shows the time, and answers whether prizes wait.</summary>
    public bool CheckCounterTime()
    {
        bool isOver = EndlessRounds.GetInstance().CheckCounterTime();
        timeCounter.To(EndlessRounds.ShownEnd,
            left => left < 1 ? Texts.Get("endless_round_end") : $"{Texts.Get("end_in")} {OstrelHelper.ForMatTimeCounterPVPSeason(left)}");
        return isOver;
    }

    /// <summary>Shows the time anew on another date, which may be an earlier one.</summary>
    void OnOtherDate()
    {
        if (Clock.Now < EndlessRounds.End) CheckCounterTime();
    }

    void OnEnded() => Ended.Raise();
}
