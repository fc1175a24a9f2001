namespace Grimhold;

/// <summary>
/// Tells how the wall fares without a look at its bar: cracks as its health goes, a red edge round the screen for every blow,
/// and an alarm when it will not hold much longer.
/// </summary>
public sealed class DangerSigns : Component
{
    const float Alarming = 0.25f, FlashTime = 0.45f, PulseTime = 1.1f;

    /// <summary>The shares of health below which the cracks show, one after the other.</summary>
    static readonly float[] cracksBelow = [0.66f, 0.4f, Alarming];

    public Image edge;
    public List<SpriteRenderer> cracks;
    public SoundSource alarm;

    float left = 1, flash, pulse;
    bool isAlarmed;

    /// <summary>Shows the signs for the share of health that is left.</summary>
    public void Show(float share)
    {
        left = share;
        for (int i = 0; i < cracks.Count; i++) cracks[i].Node.IsOn = left < cracksBelow[i];
    }

    public void Hit() => flash = 1;

    protected override void OnFrame()
    {
        bool isAlarming = left < Alarming && Battle is { gameStatus: GameStatus.Play };
        if (isAlarming != isAlarmed) SetAlarm(isAlarming);
        if (flash <= 0 && pulse <= 0 && !isAlarmed) return;
        flash = Math.Max(0, flash - GameTime.Delta / FlashTime);
        pulse = isAlarmed ? pulse + GameTime.Delta / PulseTime : 0;
        float beat = isAlarmed ? 0.45f - 0.25f * MathF.Cos(pulse * MathF.Tau) : 0;
        edge.Tint = new(edge.Tint, Math.Max(flash * 0.7f, beat));
    }

    void SetAlarm(bool on)
    {
        isAlarmed = on;
        if (!on) alarm.Stop();
        else alarm.Play();
    }
}
