namespace Grimhold;

/// <summary>
/// A label with the time left until a moment of the game's clock. It goes on in a pause, and is right again after being hidden.
/// </summary>
public sealed class Countdown : Component
{
    public Label lblTime;

    /// <summary>Raised once, in the first frame in which the countdown is seen at zero.</summary>
    public Signal Ended { get; set; } = new();

    DateTime? end;
    Func<int, string> format = OstrelHelper.ForMatTimeCounterPVPSeason;
    int shown;

    /// <summary>The seconds that are left, rounded up: 0 is read only when the moment has come.</summary>
    int SecondsLeft => end is { } moment ? (int)Math.Clamp(Math.Ceiling((moment - Clock.Now).TotalSeconds), 0, int.MaxValue) : 0;

    /// <param name="moment">By <c>Clock.Now</c>.</param>
    /// <param name="format">Turns the seconds into the text; "01:05" or "12d 04:31" without one.</param>
    public void To(DateTime moment, Func<int, string>? format = null)
    {
        end = moment;
        this.format = format ?? OstrelHelper.ForMatTimeCounterPVPSeason;
        Show();
    }

    protected override void OnLateFrame()
    {
        if (end is null) return;
        if (SecondsLeft != shown) Show();
        if (shown > 0) return;
        end = null;
        Ended.Raise();
    }

    void Show() => lblTime.Text = format(shown = SecondsLeft);
}
