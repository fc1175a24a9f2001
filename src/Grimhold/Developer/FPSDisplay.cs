namespace Grimhold;

/// <summary>Shows frame time and rate, smoothed: one slow frame moves them by a tenth of its difference.</summary>
public sealed class FPSDisplay : Component
{
    const float Follows = 0.1f;

    public Label lblFrame;

    [NotCopied] public float deltaTime;

    protected override void OnFrame()
    {
        deltaTime += (GameTime.RealDelta - deltaTime) * Follows;
        if (deltaTime > 0) lblFrame.Write($"{deltaTime * 1000:0.0} ms ({1 / deltaTime:0.} fps)");
    }
}
