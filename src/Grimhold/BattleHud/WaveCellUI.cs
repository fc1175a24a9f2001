namespace Grimhold;

/// One wave in the strip of waves.
public class WaveCellUI : Component
{
    public Image imgFill;

    public void StartLevel(float seconds)
    {
        Node.StopTweens();
        imgFill.FillTo(1, Math.Clamp(seconds, 5, 20)).Ease(Ease.Linear);
    }

    public void EndCounter() => Show(1);
    public void ResetCounter() => Show(0);

    void Show(float fill)
    {
        imgFill.Node.StopTweens();
        imgFill.Fill = fill;
    }
}
