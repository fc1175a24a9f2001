namespace Grimhold;

/// <summary>The clock that counts down with each wave; what is left when it has fallen becomes points.</summary>
public sealed class EndlessWaveTimeUI : Component
{
    const int Seconds = 20;

    public Label lblTime;

    [NotCopied] public int counterTime { get; private set; }

    protected override void OnCreated() => lblTime.Text = OstrelHelper.ForMatTimeCounterPVPSeason(Seconds);

    public void StartWave()
    {
        StopCounter();
        Run(Count());
    }

    public void StopCounter() => StopRoutines();

    IEnumerator<Wait> Count()
    {
        for (counterTime = Seconds; ; counterTime--)
        {
            lblTime.Text = OstrelHelper.ForMatTimeCounterPVPSeason(counterTime);
            if (counterTime < 1) yield break;
            yield return Wait.Seconds(1);
        }
    }
}
