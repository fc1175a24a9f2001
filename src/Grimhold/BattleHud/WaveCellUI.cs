namespace Grimhold;

/// <summary>The cell of one wave in the strip of waves: it fills until the next one comes. A skull marks the wave of a boss.</summary>
public sealed class WaveCellUI : Component
{
    const float Shortest = 5, Longest = 20;

    public Image imgFill;
    public Node? miniBoss, bigBoss;

    public void StartLevel(float levelTime)
    {
        Show(0);
        imgFill.FillTo(1, Math.Clamp(levelTime, Shortest, Longest)).Ease(Ease.Linear);
    }

    public void EndCounter() => Show(1);
    public void ResetCounter() => Show(0);

    void Show(float fill)
    {
        imgFill.Node.StopTweens();
        imgFill.Fill = fill;
    }

    public void ShowBoss(LevelType boss)
    {
        miniBoss?.IsOn = boss == LevelType.MiniBoss;
        bigBoss?.IsOn = boss == LevelType.bigBoss;
    }
}
