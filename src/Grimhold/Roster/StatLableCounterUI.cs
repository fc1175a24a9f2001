namespace Grimhold;

/// <summary>A number that counts up, or down, to its new value.</summary>
public sealed class StatLableCounterUI : Component
{
    const int Steps = 10;
    const float StepSeconds = 0.02f;

    public Label lblStat;

    [NotCopied] public double currentValue, nextValue;
    Routine? counting;

    /// <summary>Counts up or down to a value; the first one stands at once.</summary>
    public void SetStatData(double value)
    {
        Stop(counting);
        nextValue = value;
        if (currentValue == 0 || currentValue == value || !Node.IsActive) Show(value);
        else counting = Run(Count());
    }

    void Show(double value) => lblStat.Text = OstrelHelper.FormatGameMoney(currentValue = value);

    IEnumerator<Wait> Count()
    {
        double step = Math.Round((nextValue - currentValue) / Steps);
        for (int i = 0; i < Steps; i++)
        {
            Show(currentValue + step);
            yield return Wait.RealSeconds(StepSeconds);
        }
        Show(nextValue);
    }

    /// <summary>Shows the new number at once: who leaves while it counts finds the right one on return.</summary>
    protected override void OnDisabled() => Show(nextValue);
}
